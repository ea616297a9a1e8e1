/*
 * Draw calls Pending() and leaves the window's fields as they were.
 */
#include "interface/pages/GUIHairWindow.h"

namespace sod {

void GUIHairWindow::Draw() {
    Pending();
}

} // namespace sod
