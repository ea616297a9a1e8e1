/*
 * Calls Pending(), then answers true without using the Point or the StructureMap.
 */
#include "worldgen/biomes/HiveBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool HiveBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
