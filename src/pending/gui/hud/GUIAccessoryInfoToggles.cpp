/*
 * Handles closing the expanded filter without changing a toggle or filter field.
 */
#include "gui/hud/GUIAccessoryInfoToggles.h"

namespace sod {

void GUIAccessoryInfoToggles::CloseExpandedFilter() {
    Pending();
}

} // namespace sod
