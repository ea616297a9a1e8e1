/*
 * Runs Pending() first, then gives false from the bool functions, whatever the cell.
 */
#include "world/editing/SlopeTile.h"

namespace sod::WorldGen {

bool CanPoundTile(int, int) {
    Pending();
    return {};
}

bool SlopeTile(int, int, int, bool) {
    Pending();
    return {};
}

bool PoundTile(int, int) {
    Pending();
    return {};
}

void PoundPlatform(int, int) {
    Pending();
}

// `{}` is 0 for an int return, the same for either value of the bool.
int PlatformProperSides(int, int, bool) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
