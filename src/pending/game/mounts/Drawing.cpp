/*
 * Drawing calls Pending() and adds nothing to the draw set.
 */
#include "game/mounts/Mount.h"

namespace sod {

void Mount::Draw(PlayerDrawSet&, int, Player&, Vector2, Color, SpriteEffects, float) {
    Pending();
}

} // namespace sod
