// Moving along floors, walls and ceilings, and around their corners.
#pragma once

#include "game/entities/NPC.h"

namespace sod::inline behaviour {

struct Crawler {
    NPC& npc;

    /// 0 before it has set off, 1 while it moves free, 2 while it touches the surface that it follows.
    float& contact() const { return npc.ai[0]; }
    float& isOnWall() const { return npc.ai[1]; }

    void SetOff() const;
    /// Turns at the end of the surface, and onto another one that is in the way.
    void Follow() const;
};

} // namespace sod::inline behaviour
