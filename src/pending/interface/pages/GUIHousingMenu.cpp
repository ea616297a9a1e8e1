/*
 * Both queries answer false after Pending(), so the menu reports itself as neither collapsed nor
 * focused; the other methods return nothing.
 */
#include "interface/pages/GUIHousingMenu.h"

namespace sod {

bool GUIHousingMenu::collapsed() const {
    Pending();
    return {};
}

bool GUIHousingMenu::HasFocus() const {
    Pending();
    return {};
}

void GUIHousingMenu::LoadPageRegion() {
    Pending();
}

void GUIHousingMenu::Draw() {
    Pending();
}

} // namespace sod
