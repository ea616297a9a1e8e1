#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Shakes fruit, acorns or a critter out of the tree that holds the cell, once a day.
void ShakeTree(int i, int j);
/// The wood, and perhaps the acorn, that a tree's cell gives.
void KillTile_GetTreeDrops(int i, int j, Tile tileCache, bool& bonusWood, int& dropItem, int& secondaryItem);
/// The stone or gem, and perhaps the seed, that a gem tree's cell gives.
void SetGemTreeDrops(int gemType, int seedType, Tile tileCache, int& dropItem, int& secondaryItem);
/// Half of the cells of an ornamental tree drop `dropType`.
void SetVanityTreeDrops(int dropType, Tile tileCache, int& dropItem);

} // namespace sod::WorldGen
