/*
 * Answers false to tile queries, whether the caller passes coordinates, a Point or a Tile. The
 * overloads do not forward to each other, so a change to one SolidTile form leaves the others as
 * they are.
 */
#include "world/editing/TilePredicates.h"

namespace sod::WorldGen {

bool SolidTile(int, int, bool) {
    Pending();
    return {};
}

bool SolidTile(Point) {
    Pending();
    return {};
}

bool SolidTile(Tile, bool) {
    Pending();
    return {};
}

// Separate from the (Tile, bool) form: giving that bool a default argument would make a
// one-argument call with a Tile ambiguous.
bool SolidTile(Tile) {
    Pending();
    return {};
}

bool SolidTile2(Tile) {
    Pending();
    return {};
}

bool SolidTile2(int, int) {
    Pending();
    return {};
}

bool SolidTileAllowBottomSlope(int, int) {
    Pending();
    return {};
}

bool SolidTileAllowTopSlope(int, int) {
    Pending();
    return {};
}

bool SolidTileAllowLeftSlope(int, int) {
    Pending();
    return {};
}

bool SolidTileAllowRightSlope(int, int) {
    Pending();
    return {};
}

bool SolidTileNoAttach(int, int) {
    Pending();
    return {};
}

bool ActiveAndWalkableTile(int, int) {
    Pending();
    return {};
}

bool IsRope(int, int) {
    Pending();
    return {};
}

bool PlatformProperTopFrame(int) {
    Pending();
    return {};
}

bool IsLockedDoor(Tile) {
    Pending();
    return {};
}

bool IsLockedDoor(int, int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
