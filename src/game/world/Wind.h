#pragma once

namespace sod::WorldGen {

/// Whether the wind reaches every cell under a box given in pixels.
bool InAPlaceWithWind(Vector2 position, int width, int height);
/// The same for a box of cells.
bool InAPlaceWithWind(int x, int y, int width, int height);
/// Wind blows above the surface, or below it in an upside-down world.
bool DoesWindBlowAtThisHeight(int tileY);

} // namespace sod::WorldGen
