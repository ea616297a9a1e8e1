/*
 * Returns null as the selected item, so callers must check first.
 */
#include "gui/pages/GUIInventory.h"

namespace sod {

const Item* GUIInventory::GetSelectedItem() const {
    Pending();
    return {};
}

} // namespace sod
