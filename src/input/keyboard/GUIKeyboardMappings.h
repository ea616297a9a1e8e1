#pragma once

namespace sod {

class GUIKeyboardMappings {
public:
    /// Whether the user plays with keyboard and mouse.
    bool KeyboardEnabled() const { return _keyboardEnabled; }
    /// Also switches the cursor manager's mouse mode.
    void SetKeyboardEnabled(bool enabled);
    /// Keeps this press of Escape from closing a page as well.
    void DisableEscapeKeyUsage();

private:
    bool _keyboardEnabled = false;
};

} // namespace sod
