/*
 * Calls Pending() once per function, with no loop over cells and no call from one frame function
 * to another.
 */
#include "world/framing/TileFrame.h"

namespace sod::WorldGen {

void TileFrame(int, int, bool, bool) {
    Pending();
}

void SquareTileFrame(int, int, bool) {
    Pending();
}

void SquareWallFrame(int, int, bool) {
    Pending();
}

void RangeFrame(int, int, int, int) {
    Pending();
}

void Reframe(int, int, bool) {
    Pending();
}

void EveryTileFrame() {
    Pending();
}

// Yields 0 for any argument, as `{}` value-initialises the int.
int GetTileMossColor(int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
