/*
 * Tile breakability checks, all with zero-like answers: false from the yes-or-no ones and 0 from
 * the int one.
 */
#include "world/editing/Breakability.h"

namespace sod::WorldGen {

bool CanKillTile(int, int) {
    Pending();
    return {};
}

bool CanKillTile(int, int, SpecialKillTileContext) {
    Pending();
    return {};
}

// The bool reference is left unwritten. It binds only to a bool variable, so a literal true cannot
// select this overload.
bool CanKillTile(int, int, bool&) {
    Pending();
    return {};
}

int CheckTileBreakability(int, int) {
    Pending();
    return {};
}

bool CheckTileBreakability2_ShouldTileSurvive(int, int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
