#pragma once

#include "content/ids/WorldInteractionIDs.h"

#include <cstdint>

namespace sod::WorldGen {

/// Pours liquid into the cell; true when it was placed or merged.
bool PlaceLiquid(int x, int y, std::uint8_t liquidType, std::uint8_t amount);
/// Pours as much as fits into the cells around, from above on.
void PourBeside(Point cell, int type, int amount);
/// False outside the world and for a solid block.
bool EmptyLiquid(int x, int y);
/// The name of a meeting of two liquids, in either order.
TileChangeType GetLiquidChangeType(int liquidType, int otherLiquidType);
/// Plays the meeting's sound in the middle of the square of `count` cells whose corner is (x, y).
void PlayLiquidChangeSound(TileChangeType eventType, int x, int y, int count = 1);
/// Hands the whole world to the liquid simulation: dries solid blocks, drowns objects and wakes what can still flow.
void WaterCheck();

} // namespace sod::WorldGen
