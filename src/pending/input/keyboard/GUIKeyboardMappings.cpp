#include "input/keyboard/GUIKeyboardMappings.h"

namespace sod {

void GUIKeyboardMappings::SetKeyboardEnabled(bool enabled) {
    Pending();
    _keyboardEnabled = enabled;
}

void GUIKeyboardMappings::DisableEscapeKeyUsage() {
    Pending();
}

} // namespace sod
