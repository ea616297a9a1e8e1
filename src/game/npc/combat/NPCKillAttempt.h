#pragma once

namespace sod {

class NPC;

/// Taken just before a hit and asked just after it, within one frame.
struct NPCKillAttempt {
    const NPC* npc;
    int netId;
    bool active;

    explicit NPCKillAttempt(const NPC& target);

    bool DidNPCDie() const;
    bool DidNPCDieOrTransform() const;
};

} // namespace sod
