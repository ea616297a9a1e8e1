/*
 * Reads and sets the current layout profile through one pointer held by the GUIInstance.
 */
#include "gui/core/InterfaceStyles_Layout.h"

#include "gui/core/GUIInstance.h"

namespace sod {

void InterfaceProfile_Layout::InvalidateMinResolution() {
    Pending();
}

InterfaceProfile_Layout* InterfaceStyles_Layout::Active() {
    Pending();
    // GUIInstance::Active must be set before this call, as it is dereferenced unchecked.
    return GUIInstance::Active->_active;
}

void InterfaceStyles_Layout::SetActiveLayout(InterfaceProfile_Layout& profile) {
    Pending();
    // Stores the address, not a copy, so the profile must outlive its time as the active one.
    GUIInstance::Active->_active = &profile;
}

void InterfaceStyles_Layout::LoadUIResolution() {
    Pending();
}

} // namespace sod
