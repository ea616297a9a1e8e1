/*
 * Draws the multiplayer join screen through a single Pending() call.
 */
#include "interface/menus/GUIMultiplayerJoin.h"

namespace sod {

void GUIMultiplayerJoin::Draw() {
    Pending();
}

} // namespace sod
