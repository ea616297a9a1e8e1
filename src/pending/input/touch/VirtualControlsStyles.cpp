/*
 * Handles loading and saving control styles by calling Pending().
 */
#include "input/touch/VirtualControlsStyles.h"

namespace sod {

void VirtualControlsStyles::LoadConfiguration() {
    Pending();
}

void VirtualControlsStyles::SaveConfiguration() {
    Pending();
}

} // namespace sod
