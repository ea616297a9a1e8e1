/*
 * Calls Pending() and answers true, so the result does not depend on the Point.
 */
#include "worldgen/biomes/DunesBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool DunesBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
