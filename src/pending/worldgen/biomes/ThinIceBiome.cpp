/*
 * Calls Pending and returns true; neither the point nor the map is read.
 */
#include "worldgen/biomes/ThinIceBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool ThinIceBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
