/*
 * Switches the input method on and off and passes typed characters to the listeners while it is
 * on. Repeated Enable or Disable calls do not run the hooks again.
 */
#include "unwired/framework/services/PlatformIme.h"

namespace sod {

void PlatformIme::Enable() {
    if (!_isEnabled) {
        // The hook runs before the flag changes, so IsEnabled still gives the old state inside it.
        OnEnable();
        _isEnabled = true;
    }
}

void PlatformIme::Disable() {
    if (_isEnabled) {
        OnDisable();
        _isEnabled = false;
    }
}

void PlatformIme::OnCharCallback(char16_t key) {
    if (_isEnabled) {
        OnKeyPress(key);
    }
}

void PlatformIme::OnKeyPress(char16_t character) {
    // A listener may remove itself.
    const List<KeyListener> listeners = _keyPressCallbacks;
    for (const KeyListener& listener : listeners) {
        (*listener)(character);
    }
}

} // namespace sod
