/*
 * Draws the player and game mode mismatch through one Pending() call.
 */
#include "gui/menus/GUIPlayerAndGameModeMismatch.h"

namespace sod {

void GUIPlayerAndGameModeMismatch::Draw() {
    Pending();
}

} // namespace sod
