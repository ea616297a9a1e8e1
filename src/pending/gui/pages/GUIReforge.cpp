/*
 * Reports reforging as not collapsed, with a cost of 0.
 */
#include "gui/pages/GUIReforge.h"

namespace sod {

bool GUIReforge::Collapsed() const {
    Pending();
    return {};
}

int64_t GUIReforge::ReforgeCost() const {
    Pending();
    return {};
}

} // namespace sod
