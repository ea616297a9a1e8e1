#pragma once

#include <bitset>
#include <span>

#include "engine/input/KeyCode.h"
#include "framework/input/Keys.h"

namespace sod {

enum class KeyState { Up, Down };

class KeyboardState {
public:
    KeyboardState() = default;
    explicit KeyboardState(std::span<const Keys> keys, bool capsLock = false, bool numLock = false);

    /// While any controller is connected every key reads as up.
    bool IsKeyDown(Keys key) const;
    bool IsKeyUp(Keys key) const { return !IsKeyDown(key); }
    KeyState operator[](Keys key) const { return IsKeyDown(key) ? KeyState::Down : KeyState::Up; }

    /// In rising order, controller or not.
    List<Keys> GetPressedKeys() const;

    /// The lock lights are not compared.
    bool operator==(const KeyboardState& other) const { return _keys == other._keys; }

    bool CapsLock = false;
    bool NumLock = false;

private:
    std::bitset<256> _keys;
};

/// Notices that a physical keyboard is in use. The keys themselves are read through `KeyboardInput`.
namespace Keyboard {

/// The keys held at the last scan, and at the one before.
inline List<KeyCode> EmberKeys;
inline List<KeyCode> LastEmberKeys;
/// The last scan found more or fewer keys held than the one before.
inline bool keyboardActive = false;
/// Keeps the Return or Escape that closed a text keyboard out of the scan until it is let go.
inline bool IgnoreEnterUntilClear = false;

/// Scans the keyboard, once a frame.
void Update();
/// Holds only the keys given to `SetKeys`, not those scanned.
KeyboardState GetState();
void SetKeys(List<Keys> keys);

} // namespace Keyboard
} // namespace sod
