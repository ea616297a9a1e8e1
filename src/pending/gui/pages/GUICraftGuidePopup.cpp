/*
 * Reports every point as outside the popup; closing calls Pending().
 */
#include "gui/pages/GUICraftGuidePopup.h"

namespace sod {

void GUICraftGuidePopup::ClosePopup() {
    Pending();
}

bool GUICraftGuidePopup::IsOver(Vector2) {
    Pending();
    return {};
}

} // namespace sod
