/*
 * Answers true once Pending() returns; neither the Point nor the StructureMap is used.
 */
#include "worldgen/biomes/DesertBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool DesertBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
