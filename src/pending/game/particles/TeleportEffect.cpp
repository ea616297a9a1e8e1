/*
 * Accepts the area and style of a teleport effect and creates no particles itself.
 */
#include "game/particles/TeleportEffect.h"

namespace sod {

void Main::TeleportEffect(Rectangle, int, int, float, TeleportationSide, Vector2) {
    Pending();
}

} // namespace sod
