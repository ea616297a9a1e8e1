/*
 * Three steps that share no state here: each calls Pending, and the middle one also returns true.
 */
#include "worldgen/biomes/ShimmerLake.h"

namespace sod {

void WorldGen::ShimmerRemoveWater() {
    Pending();
}

bool WorldGen::ShimmerMakeBiome(int, int) {
    Pending();
    return true;
}

void WorldGen::ShimmerCleanUp() {
    Pending();
}

} // namespace sod
