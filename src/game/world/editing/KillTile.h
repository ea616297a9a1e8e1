#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Breaks the tile at (i, j). With `fail` the tile is only struck, and with `effectOnly` only its dust and sound show.
void KillTile(int i, int j, bool fail = false, bool effectOnly = false, bool noItem = false);

/// How many particles one hit on the tile throws.
int KillTile_GetTileDustAmount(bool fail, Tile tileCache);
/// Throws one particle and returns its slot, which is the spare one for a tile that makes no dust.
int KillTile_MakeTileDust(int i, int j, Tile tileCache);
void KillTile_PlaySounds(int i, int j, bool fail, Tile tileCache);
/// Now and then lets a critter out of a broken plant or pile.
void KillTile_DropBait(int i, int j, Tile tileCache);
/// Spawns what the tile gives. Chests, dressers and campfires give their item only with `includeLargeObjectDrops`.
void KillTile_DropItems(int x, int y, Tile tileCache, bool includeLargeObjectDrops = false);
/// A hit on a desert fossil may shatter the fossils around it.
void AttemptFossilShattering(int i, int j, Tile tileCache, bool fail);

} // namespace sod::WorldGen
