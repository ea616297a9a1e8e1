/*
 * Generating, which leaves its number unread, and clearing both just call Pending.
 */
#include "worldgen/pipeline/GenerateWorld.h"

namespace sod {

void WorldGen::GenerateWorld(int) {
    Pending();
}

void WorldGen::clearWorld() {
    Pending();
}

} // namespace sod
