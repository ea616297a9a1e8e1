#pragma once

#include <optional>
#include <span>
#include <string_view>

namespace sod {

/// A key of the keyboard, or a button of the mouse.
enum class KeyCode {
#define SOD_KEY(name, code, position) name = code,
#include "engine/input/KeyCodes.inc"
#undef SOD_KEY
};

/// One more than the highest code.
constexpr int kKeyCodeCount = 330;
constexpr int kMouseButtonCount = 7;

/// Button 0 is the left one, 1 the right, 2 the middle.
constexpr KeyCode MouseButtonKey(int button) {
    return static_cast<KeyCode>(static_cast<int>(KeyCode::Mouse0) + button);
}

/// Every key but `None`, in rising order.
std::span<const KeyCode> AllKeyCodes();

/// The enumerator's name; empty for a code without one.
std::string_view KeyCodeName(KeyCode key);
std::optional<KeyCode> ParseKeyCode(std::string_view name);

} // namespace sod
