/*
 * Samples the keys and mouse buttons into one array on each Update and keeps the previous sample
 * in another, so that the queries can tell a held key from one that has just gone down or come up.
 * The key queries go through Seen, which hides every key from any user but the first.
 */
#include "interface/input/keyboard/KeyboardInput.h"

#include "engine/input/Input.h"
#include "framework/platform/users/LocalUser.h"

namespace sod::KeyboardInput {
namespace {

using KeyFlags = Array<bool, kKeyCodeCount>;
using enum KeyCode;

KeyFlags KeyStates{};
KeyFlags KeyStatesOld{};
bool altEnterHeld = false;

/// The keys that the game reads, as first and last of each run. The keypad's three are the map's zoom keys.
constexpr std::pair<KeyCode, KeyCode> kReadKeys[] = {
    {A, Z},
    {Alpha0, Alpha9},
    {F1, F12},
    {Backspace, Tab},
    {Return, Return},
    {Escape, Escape},
    {Space, Space},
    {Quote, Quote},
    {Comma, Slash},
    {Semicolon, Semicolon},
    {Equals, Equals},
    {LeftBracket, RightBracket},
    {BackQuote, BackQuote},
    {Delete, Delete},
    {UpArrow, LeftArrow},
    {CapsLock, CapsLock},
    {RightShift, LeftAlt},
    {KeypadMinus, KeypadEnter},
};

bool Seen(const KeyFlags& states, KeyCode key) {
    const int code = static_cast<int>(key);
    // Having no active user counts as being the first one.
    const bool firstUser = LocalUser::Active == nullptr || LocalUser::Active->UserIndex == 0;
    return firstUser && code >= 0 && code < kKeyCodeCount && states[code];
}

} // namespace

void Update() {
    // The new array starts all false, so keys outside the runs below read as up.
    KeyStatesOld = std::exchange(KeyStates, {});
    for (const auto& [first, last] : kReadKeys) {
        for (int code = static_cast<int>(first); code <= static_cast<int>(last); code++) {
            KeyStates[code] = engine::Input::GetKey(static_cast<KeyCode>(code));
        }
    }
    for (int button = 0; button < kMouseButtonCount; button++) {
        KeyStates[static_cast<int>(MouseButtonKey(button))] = engine::Input::GetMouseButton(button);
    }
    bool& enter = KeyStates[static_cast<int>(Return)];
    const bool alt = KeyStates[static_cast<int>(LeftAlt)] || KeyStates[static_cast<int>(RightAlt)];
    // Enter must go down while Alt is held; Alt added to an Enter already held changes nothing.
    // Once set, this lasts until Enter is up, even if Alt goes first. As Enter is hidden below,
    // its release is not reported either.
    altEnterHeld = enter && (altEnterHeld || (alt && !KeyStatesOld[static_cast<int>(Return)]));
    enter = enter && !altEnterHeld;
}

bool IsAltEnterHeld() {
    return altEnterHeld;
}

bool GetKey(KeyCode key) {
    return Seen(KeyStates, key);
}

bool GetKeyDown(KeyCode key) {
    return Seen(KeyStates, key) && !Seen(KeyStatesOld, key);
}

bool GetKeyUp(KeyCode key) {
    return !Seen(KeyStates, key) && Seen(KeyStatesOld, key);
}

} // namespace sod::KeyboardInput
