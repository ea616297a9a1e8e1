/*
 * Remembers a creature's net id before a hit, to tell afterwards whether it died or changed its
 * form.
 */
#include "game/npc/combat/NPCKillAttempt.h"

#include "game/entities/NPC.h"

namespace sod {

NPCKillAttempt::NPCKillAttempt(const NPC& target) : npc(&target), netId(target.netID), active(target.active) {}

bool NPCKillAttempt::DidNPCDie() const {
    return !npc->active;
}

bool NPCKillAttempt::DidNPCDieOrTransform() const {
    return DidNPCDie() || npc->netID != netId;
}

} // namespace sod
