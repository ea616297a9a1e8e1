/*
 * Handles loading, saving and resetting the configuration; the preferences are neither read nor
 * written here.
 */
#include "input/touch/VirtualControllerInputState.h"

namespace sod {

void VirtualControllerInputState::LoadConfiguration(const Preferences&) {
    Pending();
}

void VirtualControllerInputState::SaveConfiguration(Preferences&) {
    Pending();
}

void VirtualControllerInputState::ResetConfiguration() {
    Pending();
}

} // namespace sod
