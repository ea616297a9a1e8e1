/*
 * Draws the popup; CheckDiskSpace does not invoke the callback it receives.
 */
#include "gui/menus/GUILowDiskSpacePopup.h"

namespace sod {

void GUILowDiskSpacePopup::Draw() {
    Pending();
}

void GUILowDiskSpacePopup::CheckDiskSpace(std::function<void()>) {
    Pending();
}

} // namespace sod
