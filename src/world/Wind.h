#pragma once

namespace sod {

namespace WorldGen {

/// Whether the wind reaches every cell under a box given in pixels.
bool InAPlaceWithWind(Vector2 position, int width, int height);
/// The same for a box of cells.
bool InAPlaceWithWind(int x, int y, int width, int height);

} // namespace WorldGen

} // namespace sod
