/*
 * Reports debug mode as disabled on every call.
 */
#include "interface/menus/GUIDebug.h"

namespace sod {

bool GUIDebug::IsEnabled() {
    Pending();
    return {};
}

} // namespace sod
