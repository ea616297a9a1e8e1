/*
 * Returns a value-initialised IEntitySource from each function after Pending(), so the result
 * carries nothing derived from the coordinates.
 */
#include "world/editing/TileSources.h"

namespace sod::WorldGen {

IEntitySource GetProjectileSource_TileBreak(int, int) {
    Pending();
    return {};
}

IEntitySource GetNPCSource_TileBreak(int, int) {
    Pending();
    return {};
}

IEntitySource GetItemSource_FromTileBreak(int, int) {
    Pending();
    return {};
}

// The Player& is unnamed, so this body neither reads nor changes the player.
IEntitySource GetProjectileSource_PlayerOrWires(int, int, bool, Player&) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
