#include "gui/pages/GUIAmmo.h"

namespace sod {

Rectangle GUIAmmo::GetRegion() {
    Pending();
    return {};
}

} // namespace sod
