#include "worldgen/biomes/ShimmerLake.h"

namespace sod {

void WorldGen::ShimmerRemoveWater() {
    Pending();
}

} // namespace sod
