#pragma once

#include "content/ids/SetFactory.h"
#include "content/ids/WallID.h"

namespace sod::WallID::Sets {

inline constexpr SetFactory<Room> Factory;

extern const Array<bool, Room> CanBeConvertedToGlowingMushroom;
extern const Array<bool, Room> AllowsUndergroundDesertEnemiesToSpawn;
/// Stained glass.
extern const Array<bool, Room> Transparent;
extern const Array<bool, Room> Corrupt;
extern const Array<bool, Room> Crimson;
extern const Array<bool, Room> Hallow;
/// The wind reaches the cell in front of it.
extern const Array<bool, Room> AllowsWind;
extern const Array<bool, Room> AllowsPlantsToGrow;
/// Never overwritten when world generation spreads a wall.
extern const Array<bool, Room> CannotBeReplacedByWallSpread;
/// Its spreading stops at empty cells.
extern const Array<bool, Room> WallSpreadStopsAtAir;
/// The wall that it blends as when framed; -1 for itself.
extern const Array<int, Room> BlendType;

} // namespace sod::WallID::Sets

/// Each group is a plain wall with the variants that biome conversion turns it into.
namespace sod::WallID::Sets::Conversion {

extern const Array<bool, Room> Grass;
extern const Array<bool, Room> Stone;
extern const Array<bool, Room> Dirt;
extern const Array<bool, Room> Snow;
extern const Array<bool, Room> Ice;
extern const Array<bool, Room> Sandstone;
extern const Array<bool, Room> HardenedSand;
extern const Array<bool, Room> PureSand;
extern const Array<bool, Room> NewWall1;
extern const Array<bool, Room> NewWall2;
extern const Array<bool, Room> NewWall3;
extern const Array<bool, Room> NewWall4;

} // namespace sod::WallID::Sets::Conversion
