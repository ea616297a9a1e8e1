// What the great creatures of the two moons share.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// How many quarters of its life a creature has lost, from 0 to 3.
int LifeQuartersLost(const NPC& npc);

/// Walks toward its target through whatever is in the way, with its feet on the ground. With the target right below it
/// sinks through the ground.
void GlideOverGround(NPC& npc, float speed, bool standsStill);

/// One of the three pots of fire, chosen at random.
int AnyFirePot();

} // namespace sod
