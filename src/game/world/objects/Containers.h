#pragma once

#include "content/ids/TileID.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Places a chest by its bottom-left cell, and gives its index in `Main::chest` or -1.
int PlaceChest(int x, int y, int type = TileID::Containers, bool notNearOtherChests = false, int style = 0);
/// Writes a chest by its bottom-left cell, with its record in slot `id`, whatever is there.
void PlaceChestDirect(int x, int y, int type, int style, int id);
/// The same for a dresser, by its bottom-middle cell.
void PlaceDresserDirect(int x, int y, int type, int style, int id);
/// A chest that holds anything survives the loss of its floor.
void CheckChest(int i, int j, int type);
int GetChestItemDrop(int x, int y, int type);

/// A chest, a fake chest, a dresser, a display doll or a hat rack.
bool IsAContainer(Tile t);
/// Whether a container stands on the boulder that has a cell at (i, j).
bool CheckBoulderChest(int i, int j);
/// Whether opening the chest trips its wire.
bool IsChestRigged(int x, int y);

} // namespace sod::WorldGen
