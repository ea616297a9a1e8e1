/*
 * Draws the player deletion screen through a single Pending() call.
 */
#include "gui/menus/GUIDeletePlayer.h"

namespace sod {

void GUIDeletePlayer::Draw() {
    Pending();
}

} // namespace sod
