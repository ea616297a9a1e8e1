// Every wall: those of `WallID.h`, those that came after them, and how many there are. With each new wall only
// what includes this is compiled anew.
#pragma once

#include "content/ids/WallID.h"

namespace sod::WallID {

#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/NewWalls.inc"
#undef SOD_ID

// clang-format off
/// One more than the last type.
inline constexpr int Count = RainbowMossBlockWall + 1
#define SOD_ID(name, value) + 1
#include "content/ids/lists/NewWalls.inc"
#undef SOD_ID
;
// clang-format on

} // namespace sod::WallID
