#pragma once

namespace sod {

/// The side of a tile in the world, in pixels.
inline constexpr int kTileSize = 16;
/// The distance between neighbouring frames on a tile's sheet, which a cell's `frameX` and `frameY` count in.
inline constexpr int kFramePitch = 18;

} // namespace sod
