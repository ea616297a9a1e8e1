/*
 * Draws the low memory settings through a single Pending() call.
 */
#include "gui/menus/GUILowMemorySetttings.h"

namespace sod {

void GUILowMemorySetttings::Draw() {
    Pending();
}

} // namespace sod
