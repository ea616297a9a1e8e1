// What the creatures that dive at their target and blow up share.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// Turns a creature into a blast 12 cells wide, which hurts whoever is in it.
void BecomeBlast(NPC& npc);

/// Whether `way` is steep enough for a dive: no flatter than 22.5 degrees.
bool LeadsDown(Vector2 way);

} // namespace sod
