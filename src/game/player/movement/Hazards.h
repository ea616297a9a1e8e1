#pragma once

// What tiles, liquids and creatures do to a player who touches them, and the other way round.

#include "game/world/collision/TileContact.h"
#include "game/world/tiles/Tile.h"

namespace sod {
class NPC;
class Player;
} // namespace sod

namespace sod::Motion {

/// The solid tile at (x, y), or else the one to its left or right.
std::optional<Tile> GetFloorTile(int x, int y);
/// -1 when there is no floor.
int GetFloorTileType(int x, int y);
/// Hurts a player who has just landed from too high. Falls through thin air do not count.
void UpdateFallDamage(Player& player, float airDensity);

void CheckDrowning(Player& player);
/// Lava, and entering and leaving liquids.
void UpdateLiquids(Player& player);
void TryToShimmerUnstuck(Player& player);

void CheckIceBreak(Player& player);
void CheckCrackedBrickBreak(Player& player);
Collision::HurtTile GetHurtTile(const Player& player);
void ApplyTouchDamage(Player& player, int tileType, int x, int y);

/// An enemy that the player may hurt at all.
bool IsFairGame(const Player& player, const NPC& npc);
void Update_NPCCollision(Player& player);
void RamWithMinecart(Player& player);
/// The wall boss's mouth, horror and tongue.
void WOFTongue(Player& player);
void PullByTongue(Player& player);

} // namespace sod::Motion
