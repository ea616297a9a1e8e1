/*
 * Reports the icons as not collapsed and every point as outside.
 */
#include "gui/pages/GUIPVPIcons.h"

namespace sod {

bool GUIPVPIcons::Collapsed() const {
    Pending();
    return {};
}

bool GUIPVPIcons::IsOver(Vector2) {
    Pending();
    return {};
}

} // namespace sod
