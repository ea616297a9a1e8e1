/*
 * Draw only calls Pending(), and GetTitle returns an empty string.
 */
#include "interface/pages/GUIClothesWindow.h"

namespace sod {

void GUIClothesWindow::Draw() {
    Pending();
}

std::string GUIClothesWindow::GetTitle() const {
    Pending();
    return {};
}

} // namespace sod
