// What shows where lava meets another liquid.
#pragma once

#include "content/ids/WorldInteractionIDs.h"

namespace sod {

/// A wisp that rises from somewhere in the box, in pixels.
void RaiseSteam(Rectangle box);
/// What shows where two liquids have met, in the middle of the square of `count` cells whose corner is (x, y).
void ShowLiquidMeeting(TileChangeType meeting, int x, int y, int count = 1);

} // namespace sod
