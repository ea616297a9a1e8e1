/*
 * Draws the low memory popup through a single Pending() call.
 */
#include "gui/menus/GUILowMemoryPopup.h"

namespace sod {

void GUILowMemoryPopup::Draw() {
    Pending();
}

} // namespace sod
