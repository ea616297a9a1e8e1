/*
 * Finds no tile inside the highlight area and leaves the bool reference at the caller's value.
 */
#include "ui/interface/SmartHighlight.h"

namespace sod {

bool Main::InSmartCursorHighlightArea(int, int, bool&) {
    Pending();
    return false;
}

} // namespace sod
