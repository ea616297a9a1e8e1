#include "input/keyboard/GUIKeyboardMappings.h"

namespace sod {

void GUIKeyboardMappings::SetKeyboardEnabled(bool enabled) {
    Pending();
    _keyboardEnabled = enabled;
}

void GUIKeyboardMappings::DisableEscapeKeyUsage() {
    Pending();
}

void GUIKeyboardMappings::LoadConfiguration(const Preferences&) {
    Pending();
}

void GUIKeyboardMappings::SaveConfiguration(Preferences&) {
    Pending();
}

} // namespace sod
