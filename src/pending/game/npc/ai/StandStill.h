#pragma once

#include "game/npc/NPC.h"

namespace sod {

/// The neutral behaviour: the creature comes to rest where it is, in plain sight, and does not sink through the ground.
inline void StandStill(NPC& npc, std::source_location caller = std::source_location::current()) {
    Pending(caller);
    if (npc.alpha == 255) {
        npc.alpha = 0;
    }
    npc.noGravity |= npc.noTileCollide;
    npc.velocity.X *= 0.9f;
    if (npc.noGravity) {
        npc.velocity.Y *= 0.9f;
    }
}

} // namespace sod
