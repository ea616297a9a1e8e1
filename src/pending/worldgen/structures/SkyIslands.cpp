/*
 * Five functions that return nothing, leave their numbers unread and call Pending. No state passes
 * between them here.
 */
#include "worldgen/structures/SkyIslands.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

void CloudIsland(int, int) {
    Pending();
}

void DesertCloudIsland(int, int) {
    Pending();
}

void SnowCloudIsland(int, int) {
    Pending();
}

void CloudLake(int, int) {
    Pending();
}

void IslandHouse(int, int, int) {
    Pending();
}

} // namespace sod::WorldGen
