// Pickaxes, axes, hammers and blades against tiles and walls.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

class Item;
class Player;

/// The cell under the current user's cursor.
Point TargetCell();
Tile TargetTile();
/// The cursor's cell is within the player's reach, lengthened by the item and by `extraRange`.
bool IsTargetTileInItemRange(const Player& player, const Item& sItem, int extraRange = 0);
/// The tick on which a tool strikes.
bool IsSwingMoment(const Player& player);

/// Its axe's, its hammer's or its pickaxe's, whichever such a tile yields to.
int PowerOver(int tileType, const Item& tool);
void ItemCheck_UseMiningTools(Player& player, const Item& sItem);
/// The strongest pickaxe of the main inventory, or null.
const Item* GetBestPickaxe(const Player& player);
/// What one hit takes off the 100 points of a tile; 0 when the pickaxe is too weak.
int GetPickaxeDamage(Player& player, int x, int y, int pickPower, int hitBufferIndex, Tile tileTarget);
/// However long it is hit.
bool IsTooHardFor(int pickPower, Point cell);
void ClearMiningCacheAt(Player& player, int x, int y);

/// True for the tiles that a hammer passes by.
bool IsTilePoundable(Tile targetTile);
void ItemCheck_UseMiningTools_TryFindingWallToHammer(int& wX, int& wY);
void ItemCheck_UseMiningTools_TryHittingWall(Player& player, const Item& sItem, int wX, int wY);
/// Reshapes a block once for each press of the button.
void ItemCheck_UseMiningTools_TryPoundingTile(Player& player, const Item& sItem, int tileHitId, bool& hitWall, int x,
                                              int y);

std::span<const bool> ItemCheck_GetTileCutIgnoreList(const Player& player, const Item& sItem);
void ItemCheck_CutTiles(Player& player, const Item& sItem, Rectangle itemRectangle, std::span<const bool> shouldIgnore);

} // namespace sod
