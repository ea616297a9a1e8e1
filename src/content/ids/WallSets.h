#pragma once

#include "content/ids/SetFactory.h"
#include "content/ids/WallID.h"

namespace sod::WallID::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> CanBeConvertedToGlowingMushroom;
extern const Array<bool, Count> AllowsUndergroundDesertEnemiesToSpawn;
/// Stained glass.
extern const Array<bool, Count> Transparent;
extern const Array<bool, Count> Corrupt;
extern const Array<bool, Count> Crimson;
extern const Array<bool, Count> Hallow;
/// The wind reaches the cell in front of it.
extern const Array<bool, Count> AllowsWind;
extern const Array<bool, Count> AllowsPlantsToGrow;
/// Never overwritten when world generation spreads a wall.
extern const Array<bool, Count> CannotBeReplacedByWallSpread;
/// Its spreading stops at empty cells.
extern const Array<bool, Count> WallSpreadStopsAtAir;
/// The wall that it blends as when framed; -1 for itself.
extern const Array<int, Count> BlendType;

} // namespace sod::WallID::Sets

/// Each group is a plain wall with the variants that biome conversion turns it into.
namespace sod::WallID::Sets::Conversion {

extern const Array<bool, Count> Grass;
extern const Array<bool, Count> Stone;
extern const Array<bool, Count> Dirt;
extern const Array<bool, Count> Snow;
extern const Array<bool, Count> Ice;
extern const Array<bool, Count> Sandstone;
extern const Array<bool, Count> HardenedSand;
extern const Array<bool, Count> PureSand;
extern const Array<bool, Count> NewWall1;
extern const Array<bool, Count> NewWall2;
extern const Array<bool, Count> NewWall3;
extern const Array<bool, Count> NewWall4;

} // namespace sod::WallID::Sets::Conversion
