/*
 * Draws the clothes window through a single Pending() call.
 */
#include "gui/pages/GUIClothesWindow.h"

namespace sod {

void GUIClothesWindow::Draw() {
    Pending();
}

} // namespace sod
