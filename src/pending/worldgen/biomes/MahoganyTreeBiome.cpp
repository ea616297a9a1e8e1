/*
 * Calls Pending and returns true, whatever point and map it is given.
 */
#include "worldgen/biomes/MahoganyTreeBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

// Both parameters are unnamed, since the body reads neither.
bool MahoganyTreeBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
