#include "gui/menus/GUISettings.h"

namespace sod {

bool GUISettings::Visible() const {
    Pending();
    return {};
}

} // namespace sod
