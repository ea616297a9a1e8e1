#include "gui/hud/GUIZoom.h"

namespace sod {

float GUIZoom::GetDefaultWorldZoomScale() const {
    Pending();
    return 1;
}

} // namespace sod
