/*
 * Draws the talker list through a single Pending() call.
 */
#include "gui/hud/GUITalkerList.h"

namespace sod {

void GUITalkerList::Draw() {
    Pending();
}

} // namespace sod
