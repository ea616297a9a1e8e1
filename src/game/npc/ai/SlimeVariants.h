// What sets the kinds of slime apart, beside their way of hopping.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"

namespace sod {

/// Names for a slime's ai slots, which stay floats because they are synchronised as such.
struct Slime : SlimeView<NPC> {
    /// 0 before the first tick, 1 while it may turn to its target, and more while it backs away from an obstacle.
    float& retargetPause() const { return npc.ai[2]; }
    /// Where its last high jump began. Landing there again means that it is stuck.
    float& takeOffX() const { return npc.ai[3]; }
    float& shotCooldown() const { return npc.localAI[0]; }
    float& age() const { return npc.localAI[2]; }

    /// A plain slime that hangs from a balloon does nothing.
    bool IsBallooned() const { return jumpTimer() == -999; }
};

/// Picks the item that a plain slime carries. One that hangs from a balloon carries a kite or a paper plane.
int AI_001_Slimes_GenerateItemInsideBody(bool isBallooned);

/// The light, the dust and the shots of the special slimes.
void RunSlimeVariant(Slime slime);

} // namespace sod
