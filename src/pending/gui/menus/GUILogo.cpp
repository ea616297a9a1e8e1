#include "gui/menus/GUILogo.h"

namespace sod {

void GUILogo::Draw() {
    Pending();
}

} // namespace sod
