/*
 * Answers true after a call to Pending, without reading its arguments.
 */
#include "worldgen/biomes/MarbleBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool MarbleBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
