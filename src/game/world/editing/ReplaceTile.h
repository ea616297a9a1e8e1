#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

// A tile can be swapped only for one of its own class; blocks and platforms also for each other.
bool ReplaceTile_IsValidSolid(int type);
bool ReplaceTile_IsValidPlatform(int type);
bool ReplaceTile_IsValidTorch(int type);
bool ReplaceTile_IsValidCampfire(int type);
bool ReplaceTile_IsValidChest(int type);
bool ReplaceTile_IsValidDresser(int type);

/// Whether the type could take the place of the cell's tile.
bool WouldTileReplacementWork(int attemptingToReplaceWith, int x, int y);
/// Whether nothing that stands on the cell forbids swapping it.
bool IsTileReplacable(int x, int y);
/// Whether liquid of the type lies beside or above the cell.
bool WouldTileReplacementBeBlockedByLiquid(int x, int y, int liquidType);
/// Swaps the tile or object for another and drops the old one; true when it did.
bool ReplaceTile(int x, int y, int targetType, int targetStyle);
/// Moves (x, y) to the top-left cell of the object that `t` belongs to.
void MoveReplaceTileAnchor(int& x, int& y, int targetType, Tile t);

/// Breaks a plant or the like to make room for the type; true when one was broken.
bool TryKillingReplaceableTile(int x, int y, int tileType);

} // namespace sod::WorldGen
