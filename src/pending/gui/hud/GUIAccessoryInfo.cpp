/*
 * Draws no accessory information itself; the drawing step consists of one Pending() call.
 */
#include "gui/hud/GUIAccessoryInfo.h"

namespace sod {

void GUIAccessoryInfo::Draw() {
    Pending();
}

} // namespace sod
