/*
 * Calls Pending() in both methods; Place then answers true without consulting
 * GetPossibleChestsToTrapify.
 */
#include "worldgen/biomes/DeadMansChestBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool DeadMansChestBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

// `{}` hands back a default-constructed List, whatever the map holds.
List<int> DeadMansChestBiome::GetPossibleChestsToTrapify(StructureMap&) {
    Pending();
    return {};
}

} // namespace sod
