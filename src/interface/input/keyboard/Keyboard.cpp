/*
 * Holds two separate pictures of the keyboard: the key list handed over through SetKeys, from
 * which GetState builds a KeyboardState, and the key codes that Update scans into EmberKeys.
 * Update compares the scan with the previous one to tell whether the keyboard is in use, and it
 * relies on KeyboardInput having been updated earlier in the frame.
 */
#include "framework/input/Keyboard.h"

#include "framework/platform/DeviceKind.h"
#include "framework/platform/QelPlatform.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/overlays/TextInput.h"

namespace sod {

KeyboardState::KeyboardState(std::span<const Keys> keys, bool capsLock, bool numLock)
    : CapsLock(capsLock), NumLock(numLock) {
    for (const Keys key : keys) {
        _keys.set(static_cast<std::size_t>(key));
    }
}

bool KeyboardState::IsKeyDown(Keys key) const {
    // A connected controller silences this query but not GetPressedKeys, which still lists the
    // keys.
    return _keys[static_cast<std::size_t>(key)] && !ControllerActionManager::AnyControllerConnected();
}

List<Keys> KeyboardState::GetPressedKeys() const {
    List<Keys> pressed;
    for (std::size_t code = 0; code < _keys.size(); code++) {
        if (_keys[code]) {
            pressed.Add(static_cast<Keys>(code));
        }
    }
    return pressed;
}

namespace Keyboard {
namespace {

constexpr KeyCode kKeysThatCloseTextEntry[] = {KeyCode::KeypadEnter, KeyCode::Return, KeyCode::Escape};

List<Keys> _keys;

/// Returns whether any key but Escape is held.
bool Scan() {
    LastEmberKeys = EmberKeys;
    EmberKeys.Clear();
    bool otherThanEscape = false;
    for (const KeyCode key : AllKeyCodes()) {
        const bool ignored =
            key >= KeyCode::Mouse0 || (IgnoreEnterUntilClear && std::ranges::count(kKeysThatCloseTextEntry, key) > 0);
        if (!ignored && KeyboardInput::GetKey(key)) {
            EmberKeys.Add(key);
            otherThanEscape |= key != KeyCode::Escape;
        }
    }
    // All three have to be up at once before any of them is reported again. They are asked for
    // directly, as the list above leaves them out.
    if (IgnoreEnterUntilClear && std::ranges::none_of(kKeysThatCloseTextEntry, KeyboardInput::GetKey)) {
        IgnoreEnterUntilClear = false;
    }
    return otherThanEscape;
}

} // namespace

void Update() {
    // While text is being written, the scan is skipped and both key lists stay as they were.
    const bool otherThanEscape = !Main::AreKeysForWriting() && Scan();
    // On a phone, Escape is the device's back button and says nothing of a keyboard.
    const bool backButtonOnly =
        !otherThanEscape && QelPlatform::IsCurrentPlatform(QelPlatformType::Android) && !DeviceKind::IsDesktop();
    // A change in the number of held keys counts as use: going from 1 to 2 does, holding the same
    // 2 does not.
    keyboardActive = !QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) &&
                     EmberKeys.Count() != LastEmberKeys.Count() && !backButtonOnly;
}

KeyboardState GetState() {
    return KeyboardState(_keys);
}

void SetKeys(List<Keys> keys) {
    _keys = std::move(keys);
}

} // namespace Keyboard
} // namespace sod
