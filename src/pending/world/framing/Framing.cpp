/*
 * Calls Pending() in each function; WillItBlend then answers false for any cell.
 */
#include "world/framing/Framing.h"

namespace sod::Framing {

void WallFrame(int, int, bool) {
    Pending();
}

bool WillItBlend(int, int) {
    Pending();
    return {};
}

void SelfFrame8Way(int, int, Tile, bool) {
    Pending();
}

} // namespace sod::Framing
