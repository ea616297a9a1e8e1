/*
 * Reports the settings as not visible, even after SetVisible(true), because the argument is not
 * stored.
 */
#include "gui/menus/GUISettings.h"

namespace sod {

bool GUISettings::Visible() const {
    Pending();
    return {};
}

void GUISettings::LoadContent(ContentManager&) {
    Pending();
}

void GUISettings::Draw() {
    Pending();
}

void GUISettings::SetVisible(bool) {
    Pending();
}

} // namespace sod
