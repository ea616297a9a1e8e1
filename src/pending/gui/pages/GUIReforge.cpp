#include "gui/pages/GUIReforge.h"

namespace sod {

bool GUIReforge::Collapsed() const {
    Pending();
    return {};
}

} // namespace sod
