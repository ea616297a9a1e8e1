#include "gui/pages/GUIPVPIcons.h"

namespace sod {

bool GUIPVPIcons::Collapsed() const {
    Pending();
    return {};
}

} // namespace sod
