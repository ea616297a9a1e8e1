/*
 * Leaves the point and the map unread, calls Pending and returns true.
 */
#include "worldgen/biomes/MiningExplosivesBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool MiningExplosivesBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
