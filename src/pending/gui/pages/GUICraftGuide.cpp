/*
 * Reports the crafting guide as not collapsed on every call.
 */
#include "gui/pages/GUICraftGuide.h"

namespace sod {

bool GUICraftGuide::Collapsed() const {
    Pending();
    return {};
}

} // namespace sod
