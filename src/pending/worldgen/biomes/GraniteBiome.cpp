/*
 * Calls Pending() and answers true from both methods. Place does not call CanPlace, so a caller
 * that wants the check must make it first.
 */
#include "worldgen/biomes/GraniteBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool GraniteBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

bool GraniteBiome::CanPlace(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
