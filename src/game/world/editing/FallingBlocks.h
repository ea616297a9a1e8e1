#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Turns sand or the like that has lost its support into a projectile; true when it started to fall.
bool SpawnFallingBlockProjectile(int i, int j, Tile tileCache, Tile tileTopCache, int type);
/// So many fall at once as the shots leave room for. The others stand until they are called here, in each tick.
void DropWaitingBlocks();
/// Whether what is under (i, j) gives a falling block no support.
bool BlockBelowMakesSandFall(int i, int j);
/// False when the tile above is one that holds sand in place, such as a chest or a palm.
bool AllowsSandfall(Tile tileTopCache);
void GetSandfallProjData(int type, int& projType, int& dmg);

} // namespace sod::WorldGen
