/*
 * Handles closing the expanded loadout filter by calling Pending().
 */
#include "gui/pages/GUIEquipmentLoadout.h"

namespace sod {

void GUIEquipmentLoadout::CloseExpandedFilter() {
    Pending();
}

} // namespace sod
