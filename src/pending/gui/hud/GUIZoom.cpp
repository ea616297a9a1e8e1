/*
 * Supplies a neutral default world zoom of 1; drawing and pinch updates call Pending().
 */
#include "gui/hud/GUIZoom.h"

namespace sod {

float GUIZoom::GetDefaultWorldZoomScale() const {
    Pending();
    return 1;
}

void GUIZoom::Draw() {
    Pending();
}

void GUIZoom::UpdatePinchZoom() {
    Pending();
}

} // namespace sod
