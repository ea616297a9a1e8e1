#pragma once

#include "game/entities/EntitySource.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Puts a wall behind a cell that has none.
void PlaceWall(int i, int j, int type, bool mute = false);
/// Breaks the cell's wall; with `fail` the wall is only struck.
void KillWall(int i, int j, bool fail = false);
/// Swaps the cell's wall for another and drops the old one; true when it did.
bool ReplaceWall(int x, int y, int targetWall);

/// `fail`, or true for the walls of a dungeon or temple whose guardian still lives.
bool KillWall_CheckFailure(bool fail, Tile tileCache);
void KillWall_PlaySounds(int i, int j, Tile tileCache);
void KillWall_MakeWallDust(int i, int j, Tile tileCache);
void KillWall_DropItems(int i, int j, Tile tileCache);
/// The item that the cell's wall gives, or 0.
int KillWall_GetItemDrops(Tile tileCache);
IEntitySource GetItemSource_FromWallBreak(int i, int j);

} // namespace sod::WorldGen
