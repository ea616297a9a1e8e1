// Every tile: those of `TileID.h`, those that came after them, and how many there are. With each new tile only
// what includes this is compiled anew.
#pragma once

#include "content/ids/TileID.h"

namespace sod::TileID {

#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/NewTiles.inc"
#undef SOD_ID

// clang-format off
/// One more than the last type.
inline constexpr int Count = RainbowMossBlock + 1
#define SOD_ID(name, value) + 1
#include "content/ids/lists/NewTiles.inc"
#undef SOD_ID
;
// clang-format on

} // namespace sod::TileID
