/*
 * Tells whether a tile type is within a player's reach.
 */
#pragma once

#include "game/entities/PlayerRecords.h"

namespace sod {

bool IsTileTypeInInteractionRange(const Player& player, int targetTileType, TileReachCheckSettings settings);

} // namespace sod
