/*
 * Calls Pending(), then answers false from the bool functions, ignoring tile and position.
 */
#include "world/objects/Containers.h"

namespace sod {

// -1 cannot be a valid array index, whereas the 0 from `{}` could be; callers must test for a
// negative result.
int WorldGen::PlaceChest(int, int, int, bool, int) {
    Pending();
    return -1;
}

void WorldGen::PlaceChestDirect(int, int, int, int, int) {
    Pending();
}

void WorldGen::PlaceDresserDirect(int, int, int, int, int) {
    Pending();
}

void WorldGen::CheckChest(int, int, int) {
    Pending();
}

int WorldGen::GetChestItemDrop(int, int, int) {
    Pending();
    return {};
}

bool WorldGen::IsAContainer(Tile) {
    Pending();
    return {};
}

bool WorldGen::CheckBoulderChest(int, int) {
    Pending();
    return {};
}

bool WorldGen::IsChestRigged(int, int) {
    Pending();
    return {};
}

} // namespace sod
