#pragma once

namespace sod::WorldGen {

/// The styles of the chests that generation places.
namespace ChestStyle {
inline constexpr int Any = -1;

// Of TileID::Containers.
inline constexpr int Wooden = 0;
inline constexpr int Gold = 1;
inline constexpr int LockedGold = 2;
inline constexpr int LockedShadow = 4;
inline constexpr int Ebonwood = 7;
inline constexpr int Ivy = 10;
inline constexpr int Ice = 11;
inline constexpr int LivingWood = 12;
inline constexpr int Skyware = 13;
inline constexpr int Shadewood = 14;
inline constexpr int Lihzahrd = 16;
inline constexpr int Water = 17;
inline constexpr int LockedJungle = 23;
inline constexpr int LockedCorruption = 24;
inline constexpr int LockedCrimson = 25;
inline constexpr int LockedHallowed = 26;
inline constexpr int LockedFrozen = 27;
inline constexpr int Mushroom = 32;
inline constexpr int Flesh = 43;

// Of TileID::Containers2.
inline constexpr int Lesion = 3;
inline constexpr int DeadMans = 4;
inline constexpr int Desert = 10;
inline constexpr int LockedDesert = 13;
} // namespace ChestStyle

/// Stands a filled chest, by its right column, on the first floor below the cell. The defaults leave its prize and
/// style to the place.
bool AddBuriedChest(int i, int j, int contain = 0, bool notNearOtherChests = false, int style = ChestStyle::Any,
                    bool trySlope = false, int chestTileType = 0);
bool AddBuriedChest(Point point, int contain = 0, bool notNearOtherChests = false, int style = ChestStyle::Any);

/// Whether the walls of the buried desert are within 15 tiles.
bool IsUndergroundDesert(int x, int y);
bool IsDungeon(int x, int y);

} // namespace sod::WorldGen
