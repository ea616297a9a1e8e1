// What the two giant skulls and their arms have in common.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/Steering.h"

namespace sod::Skulls {

// A sprite looks up at rotation 0. This rough value of pi is part of how the arms turn.
inline constexpr float kQuarterTurn = 1.57f;

enum class Mode { Hover, Spin, Rage, Leave };

/// Names for the ai slots of a skull. Its arms read its mode.
struct Head {
    NPC& npc;

    float& isArmed() const { return npc.ai[0]; }
    Mode mode() const { return static_cast<Mode>(ToInt(npc.ai[1])); }
    float& timer() const { return npc.ai[2]; }

    void SetMode(Mode next) const { npc.ai[1] = static_cast<float>(next); }
    /// Counts, and goes on to the next mode after so many ticks. Tells whether it did.
    bool SwitchAfter(float ticks, Mode next) const;
    /// Unless somebody is within reach.
    void LeaveIfAlone(float reach) const;
    /// Unless it rages or leaves already. Tells whether it did.
    bool TurnToRage() const;
};

/// Names for the ai slots that every arm shares.
struct Arm {
    NPC& npc;

    /// -1 for an arm on the head's right and 1 for one on its left.
    float side() const { return npc.ai[0]; }
    Head head() const { return {Main::npc[Clamp(ToInt(npc.ai[1]), 0, Main::npc.size() - 1)]}; }
    float& phase() const { return npc.ai[2]; }
    float& timer() const { return npc.ai[3]; }

    void Enter(float next) const {
        phase() = next;
        timer() = 0;
        npc.netUpdate = true;
    }

    /// From the arm's centre to a point so far outwards from the head's centre and so far below its top.
    Vector2 ToPlace(float outwards, float below) const;
    /// Points away from the shoulder.
    void HangFromShoulder(float outwards = 200) const;
    /// An arm at rest goes when its head leaves.
    void LeaveWithHead() const;
};

/// Spawns an arm. `timer` brings its first attack forward.
void GrowArm(NPC& head, int type, float side, float timer);

/// How a part is pushed along both axes.
struct AxisPair {
    AxisPush x;
    AxisPush y;
};

/// In expert worlds a spinning skull is the faster, the farther its target.
float HuntingSpeed(float nearby, float distance);
void SinkAway(NPC& npc);

/// Dies together with its lost head.
void BreakOff(NPC& arm);

} // namespace sod::Skulls
