#pragma once

namespace sod::WorldGen {

// Standing objects of a single cell. Their drops are those of KillTile.

void Place1x1(int x, int y, int type, int style = 0);
void Check1x1(int x, int y, int type);
void PlaceOnTable1x1(int x, int y, int type, int style = 0);
void CheckOnTable1x1(int x, int y, int type);
void PlaceLogicTiles(int x, int y, int type, int style = 0);
void CheckLogicTiles(int x, int y, int type);
void CheckGolf1x1(int x, int y, int type);
void CheckRockGolemHead(int x, int y);
void CheckFoodPlatter(int x, int y, int type);
/// Checks a small pile of one cell or two.
void CheckPile(int i, int y);

int RollRandomSeaShellStyle();

} // namespace sod::WorldGen
