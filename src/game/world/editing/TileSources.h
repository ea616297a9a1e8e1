// What is named as the cause when a tile spawns something.
#pragma once

#include "game/entities/EntitySource.h"

namespace sod {

class Player;

namespace WorldGen {

IEntitySource GetProjectileSource_TileBreak(int x, int y);
IEntitySource GetNPCSource_TileBreak(int x, int y);
IEntitySource GetItemSource_FromTileBreak(int x, int y);
IEntitySource GetProjectileSource_PlayerOrWires(int x, int y, bool fromWiring, Player& player);

} // namespace WorldGen
} // namespace sod
