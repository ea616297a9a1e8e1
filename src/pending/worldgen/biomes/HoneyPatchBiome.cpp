#include "worldgen/biomes/HoneyPatchBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

// Ignores the point and the structure map, calls Pending and returns true.
bool HoneyPatchBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
