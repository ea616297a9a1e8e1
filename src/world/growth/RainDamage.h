// In the world of darkness, rain puts out the lights that it reaches and ruins what water ruins.
#pragma once

namespace sod::WorldGen {

void HungerwildTryWateringTile(int x, int y);
/// Whether a block lies within 85 tiles on the rain's way to the cell.
bool IsSafeFromRain(int startX, int startY);
bool HasAnyWireNearby(int sourceX, int sourceY, int boxSpread);
/// Switches the light at the cell, or sets it to a state. False when there is no light.
bool TryToggleLight(int x, int y, std::optional<bool> forcedState, bool skipWires);

} // namespace sod::WorldGen
