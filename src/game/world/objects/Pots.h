#pragma once

#include "content/ids/TileID.h"

namespace sod::WorldGen {

/// Places a pot by its bottom-left cell.
bool PlacePot(int x, int y, int type = TileID::Pots, int style = 0);
void CheckPot(int i, int j, int type = TileID::Pots);
/// Rolls the loot of a pot that broke at (i, j) and whose top-left cell was (x2, y2).
void SpawnThingsFromPot(int i, int j, int x2, int y2, int style);

} // namespace sod::WorldGen
