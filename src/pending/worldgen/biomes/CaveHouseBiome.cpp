/*
 * Calls Pending(), then answers true for any Point, leaving the StructureMap untouched.
 */
#include "worldgen/biomes/CaveHouseBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool CaveHouseBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
