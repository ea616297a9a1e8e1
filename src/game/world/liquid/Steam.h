// What shows where lava meets another liquid.
#pragma once

#include "content/ids/WorldInteractionIDs.h"

namespace sod {

/// What shows where two liquids have met, in the middle of the square of `count` cells whose corner is (x, y).
void ShowLiquidMeeting(TileChangeType meeting, int x, int y, int count = 1);

} // namespace sod
