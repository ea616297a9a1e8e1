#pragma once

namespace sod::WorldGen {

// The placers take the bottom-left cell.

void Place2x1(int x, int y, int type, int style = 0);
void Check2x1(int i, int y, int type);
/// Statues, clocks, fountains and the like. The kinds that hang are placed by their top-left cell.
void Place2xX(int x, int y, int type, int style = 0);
void Check2xX(int i, int j, int type);

void PlaceMan(int i, int j, int dir);
void PlaceWoman(int i, int j, int dir);
void CheckMan(int i, int j);
void CheckWoman(int i, int j);

} // namespace sod::WorldGen
