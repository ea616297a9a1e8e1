#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

class Player;

namespace WorldGen {

/// Decides what a tile gives when it breaks; item 0 is nothing. Furniture gives nothing here: its object drops it.
void KillTile_GetItemDrops(int x, int y, Tile tileCache, int& dropItem, int& dropItemStack, int& secondaryItem,
                           int& secondaryItemStack, bool includeLargeObjectDrops = false);
/// Cut grass gives seeds half of the time, to a player who has something to shoot them with.
bool KillTile_ShouldDropSeeds(int x, int y);
/// The player closest to the cell.
Player& GetPlayerForTile(int x, int y);
void DropDoorItem(int x, int y, int doorStyle);
/// Potions that stand on a table are placed by items of their own, but give back those that one drinks.
int BottleOfStyle(int style);

} // namespace WorldGen
} // namespace sod
