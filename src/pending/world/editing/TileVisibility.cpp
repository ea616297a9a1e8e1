/*
 * Calls Pending(), then gives an empty hitbox result and a false PlayerLOS.
 */
#include "world/editing/TileVisibility.h"

namespace sod::WorldGen {

// `{}` yields an empty optional, not a zero-sized Rectangle, so callers must test it before
// dereferencing.
std::optional<Rectangle> GetTileVisualHitbox(int, int) {
    Pending();
    return {};
}

bool PlayerLOS(int, int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
