// The conversions and finishing touches of the worlds that special seeds give.
#pragma once

namespace sod::WorldGen {

/// Turns the world so far into jungle, hive and honey. Like its finish, it does nothing outside the bee world.
void FedBigOwls();
void FinishFedBigOwls();

void FinishGoFlint();
void FinishTenthAnniversaryWorld();
void FinishDrunkGen();
void FinishGetGoodWorld();
void FinishRemixWorld();

/// Converts a spot to the evil of its half of the world.
void ConvertToLocalEvil(int x, int y);
void ConvertSkyIslands(int convertType, bool growTrees);
/// Turns the object whose top-left cell is given, if it is of that type, into a boulder that looks like a crystal.
void DisguiseAsCrystal(int x, int y, int type);
/// Gives one stocked chest in `odds` each of the items.
void SlipIntoChests(std::initializer_list<std::pair<int, int>> itemsAndOdds);

} // namespace sod::WorldGen
