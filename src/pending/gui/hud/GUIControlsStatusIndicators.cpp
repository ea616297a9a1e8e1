/*
 * Draws the controls status indicators through a single Pending() call.
 */
#include "gui/hud/GUIControlsStatusIndicators.h"

namespace sod {

void GUIControlsStatusIndicators::Draw() {
    Pending();
}

} // namespace sod
