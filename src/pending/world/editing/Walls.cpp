/*
 * Calls Pending() in separate functions that do not call one another, so KillWall does not reach
 * the KillWall_ helpers.
 */
#include "world/editing/Walls.h"

namespace sod::WorldGen {

void PlaceWall(int, int, int, bool) {
    Pending();
}

void KillWall(int, int, bool) {
    Pending();
}

bool ReplaceWall(int, int, int) {
    Pending();
    return {};
}

// False comes back for either value of the bool argument.
bool KillWall_CheckFailure(bool, Tile) {
    Pending();
    return {};
}

void KillWall_PlaySounds(int, int, Tile) {
    Pending();
}

void KillWall_MakeWallDust(int, int, Tile) {
    Pending();
}

void KillWall_DropItems(int, int, Tile) {
    Pending();
}

// Gives 0 for every Tile, since `{}` value-initialises the int.
int KillWall_GetItemDrops(Tile) {
    Pending();
    return {};
}

IEntitySource GetItemSource_FromWallBreak(int, int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
