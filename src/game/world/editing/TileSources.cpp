/*
 * Supplies the source for what a tile spawns: the three break forms ignore the position and return
 * an empty one, and the last chooses between wiring and player.
 */
#include "game/world/editing/TileSources.h"

#include "game/entities/Player.h"

namespace sod::WorldGen {

IEntitySource GetProjectileSource_TileBreak(int, int) {
    return {};
}

IEntitySource GetNPCSource_TileBreak(int, int) {
    return {};
}

IEntitySource GetItemSource_FromTileBreak(int, int) {
    return {};
}

IEntitySource GetProjectileSource_PlayerOrWires(int x, int y, bool fromWiring, Player& player) {
    return fromWiring ? EntitySource_Wiring(x, y) : EntitySource_TileInteraction(x, y, player);
}

} // namespace sod::WorldGen
