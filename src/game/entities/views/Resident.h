// What others read and set of a town resident's behaviour.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/views/TownActivity.h"

namespace sod {

template <class Creature>
struct ResidentView {
    Creature& npc;

    /// `ActivityOf` tells it.
    void SetActivity(TownActivity next) const { npc.ai[0] = static_cast<float>(next); }
    /// Of the activity.
    auto& ticksLeft() const { return npc.ai[1]; }
    /// The other's slot, an item to show or the slant of a shot.
    auto& partner() const { return npc.ai[2]; }
    auto& isVanishing() const { return npc.ai[3]; }
    /// In a game the leader keeps the wins that each is to get, and the partner those they have had.
    auto& firstTally() const { return npc.localAI[2]; }
    auto& secondTally() const { return npc.localAI[3]; }
    auto& counter() const { return npc.localAI[3]; }
};

template <class Creature>
struct MechanicView {
    Creature& npc;

    auto& wrenchIsOut() const { return npc.localAI[0]; }
};

} // namespace sod
