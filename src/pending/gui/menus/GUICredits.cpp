/*
 * Draws the credits screen through a single Pending() call.
 */
#include "gui/menus/GUICredits.h"

namespace sod {

void GUICredits::Draw() {
    Pending();
}

} // namespace sod
