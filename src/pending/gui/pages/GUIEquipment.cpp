/*
 * Reports that no item can be stored and focus is absent.
 */
#include "gui/pages/GUIEquipment.h"

namespace sod {

bool GUIEquipment::CanBeStored(const Item&) {
    Pending();
    return {};
}

bool GUIEquipment::HasFocus() const {
    Pending();
    return {};
}

} // namespace sod
