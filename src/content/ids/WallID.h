#pragma once

namespace sod {

/// Background wall types.
namespace WallID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Walls.inc"
#undef SOD_ID
/// The length of tables that keep a value for each type. It leaves room for new ones; `Count` is in `AllWalls.h`.
inline constexpr int Room = 384;
} // namespace WallID

/// The looks in which liquid is drawn.
namespace WaterStyleID {
inline constexpr int Purity = 0;
inline constexpr int Lava = 1;
inline constexpr int Corrupt = 2;
inline constexpr int Jungle = 3;
inline constexpr int Hallow = 4;
inline constexpr int Snow = 5;
inline constexpr int Desert = 6;
inline constexpr int Underground = 7;
inline constexpr int Cavern = 8;
inline constexpr int Bloodmoon = 9;
inline constexpr int Crimson = 10;
inline constexpr int Honey = 11;
inline constexpr int UndergroundDesert = 12;
inline constexpr int Count = 13;
} // namespace WaterStyleID

} // namespace sod
