#pragma once

namespace sod {

/// Tile types. There is no type for an empty cell: that is a flag of the cell.
namespace TileID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Tiles.inc"
#undef SOD_ID
/// The length of tables that keep a value for each type. It leaves room for new ones; `Count` is in `AllTiles.h`.
inline constexpr int Room = 768;
} // namespace TileID

} // namespace sod
