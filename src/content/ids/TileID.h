#pragma once

namespace sod {

/// Tile types. There is no type for an empty cell: that is a flag of the cell.
namespace TileID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Tiles.inc"
#undef SOD_ID
inline constexpr int Count = 693;
} // namespace TileID

} // namespace sod
