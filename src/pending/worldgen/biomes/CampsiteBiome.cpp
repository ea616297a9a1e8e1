/*
 * Calls Pending() and answers true without reading the Point or changing the StructureMap.
 */
#include "worldgen/biomes/CampsiteBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool CampsiteBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
