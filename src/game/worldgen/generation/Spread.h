// Flood fills that dress the inside of a cave. A block that bounds the cave gets the wall too.
#pragma once

namespace sod::WorldGen::Spread {

void Wall(int x, int y, int wallType);
/// Also replaces other walls, and stops after `maxWallOut2` cells.
void Wall2(int x, int y, int wallType);
/// Uses the moss chosen by `setMoss`.
void Moss(int x, int y);
/// Uses the gems chosen by `gemCave`.
void Gem(int x, int y);
void Spider(int x, int y);
/// Follows the walls that are there.
void WallDungeon(int x, int y, int wallType);
bool Gemmable(int type);

} // namespace sod::WorldGen::Spread
