/*
 * Answers true after Pending(), with no entry added to the StructureMap here.
 */
#include "worldgen/biomes/EnchantedSwordBiome.h"

#include "common/core/Pending.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

bool EnchantedSwordBiome::Place(Point, StructureMap&) {
    Pending();
    return true;
}

} // namespace sod
