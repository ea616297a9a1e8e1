// In the world of darkness, rain puts out the lights that it reaches and ruins what water ruins.
#pragma once

namespace sod::WorldGen {

void HungerwildTryWateringTile(int x, int y);
/// Whether a block lies within 85 tiles on the rain's way to the cell.
bool IsSafeFromRain(int startX, int startY);
bool HasAnyWireNearby(int sourceX, int sourceY, int boxSpread);

} // namespace sod::WorldGen
