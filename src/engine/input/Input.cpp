#include "engine/input/Input.h"

#include <bitset>
#include <deque>
#include <variant>

#include "engine/input/ScreenKeyboard.h"

namespace sod::engine {
namespace {

struct KeyEvent {
    KeyCode key;
    bool down;
};

struct MoveEvent {
    Vector2 position;
};

struct ScrollEvent {
    Vector2 notches;
};

struct TextEvent {
    std::string text;
};

using InputEvent = std::variant<KeyEvent, MoveEvent, ScrollEvent, TextEvent, Touch>;
using KeySet = std::bitset<kKeyCodeCount>;

/// From the key that opens or ends a text to the frame in which the game is ready for the next one.
constexpr int kFramesToTurnToText = 2;

struct Devices {
    std::deque<InputEvent> waiting;
    KeySet held;
    KeySet heldBefore;
    bool mouseButtonChanged = false;
    bool keyTurned = false;
    /// Frames for which keys still wait for a text to open or close.
    int textWait = 0;
    /// Out of sight until the mouse first moves, with the cell that it would point at.
    Vector2 mousePosition{-100, -100};
    Vector2 scroll;
    std::vector<Touch> touches;
    std::string typed;
    Input::MouseCursorMode cursorMode = Input::MouseCursorMode::System;
};

Devices devices;

bool Contains(const KeySet& keys, KeyCode key) {
    const auto index = static_cast<std::size_t>(key);
    return index < keys.size() && keys[index];
}

bool IsMouseButton(KeyCode key) {
    return key >= KeyCode::Mouse0;
}

bool IsOver(const Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
}

// Each Apply returns false if its event has to wait for the next frame.

bool Apply(const KeyEvent& event) {
    if (Contains(devices.held, event.key) != Contains(devices.heldBefore, event.key) &&
        Contains(devices.held, event.key) != event.down) {
        return false;
    }
    // What a click does can depend on the key before it, as on that of a hotbar slot, which the game has yet to see.
    if (event.down && IsMouseButton(event.key) && devices.keyTurned) {
        return false;
    }
    const bool isTyping = ScreenKeyboard::OnRealKeys() != nullptr;
    if (event.down && !IsMouseButton(event.key) && devices.textWait > 0 && !isTyping) {
        return false;
    }
    if (!event.down && Input::OpensText(event.key) && Contains(devices.held, event.key)) {
        devices.textWait = kFramesToTurnToText;
    }
    if (event.down && event.key == KeyCode::Backspace) {
        devices.typed += '\b';
    }
    // Keys typed into the on-screen keyboard are not the game's: a name with a W in it must not walk.
    if (isTyping && event.down && !IsMouseButton(event.key)) {
        ScreenKeyboard::OnRealKeys()->Press(event.key);
        if (ScreenKeyboard::OnRealKeys() == nullptr) {
            devices.textWait = kFramesToTurnToText;
        }
        return true;
    }
    devices.held.set(static_cast<std::size_t>(event.key), event.down);
    devices.mouseButtonChanged |= IsMouseButton(event.key);
    devices.keyTurned |= !IsMouseButton(event.key);
    return true;
}

bool Apply(const MoveEvent& event) {
    // A click belongs where it was made, not where the hand went next.
    if (devices.mouseButtonChanged) {
        return false;
    }
    devices.mousePosition = event.position;
    return true;
}

bool Apply(const ScrollEvent& event) {
    devices.scroll += event.notches;
    return true;
}

bool Apply(const TextEvent& event) {
    devices.typed += event.text;
    if (ScreenKeyboard* keyboard = ScreenKeyboard::OnRealKeys()) {
        keyboard->Type(event.text);
    }
    return true;
}

bool Apply(const Touch& event) {
    const auto known = std::ranges::find(devices.touches, event.fingerId, &Touch::fingerId);
    if (known == devices.touches.end()) {
        if (event.phase != TouchPhase::Began) {
            return true;
        }
        // A second finger may use what the first one chooses.
        if (std::ranges::find(devices.touches, TouchPhase::Began, &Touch::phase) != devices.touches.end()) {
            return false;
        }
        devices.touches.push_back(event);
    } else if (known->phase == TouchPhase::Began || IsOver(*known)) {
        return false;
    } else {
        *known = event;
    }
    if (Input::simulateMouseWithTouches && event.fingerId == devices.touches.front().fingerId) {
        devices.mousePosition = event.position;
        devices.held.set(static_cast<std::size_t>(KeyCode::Mouse0), !IsOver(event));
    }
    return true;
}

void ApplyWaitingEvents() {
    while (!devices.waiting.empty() &&
           std::visit([](const auto& event) { return Apply(event); }, devices.waiting.front())) {
        devices.waiting.pop_front();
    }
}

} // namespace

bool Input::GetKey(KeyCode key) {
    return Contains(devices.held, key);
}

bool Input::GetKeyDown(KeyCode key) {
    return Contains(devices.held, key) && !Contains(devices.heldBefore, key);
}

bool Input::GetKeyUp(KeyCode key) {
    return !Contains(devices.held, key) && Contains(devices.heldBefore, key);
}

bool Input::GetMouseButton(int button) {
    return GetKey(MouseButtonKey(button));
}

bool Input::GetMouseButtonDown(int button) {
    return GetKeyDown(MouseButtonKey(button));
}

bool Input::GetMouseButtonUp(int button) {
    return GetKeyUp(MouseButtonKey(button));
}

Vector2 Input::MousePosition() {
    return devices.mousePosition;
}

Vector2 Input::MouseScrollDelta() {
    return devices.scroll;
}

std::span<const Touch> Input::Touches() {
    return devices.touches;
}

const std::string& Input::TypedText() {
    return devices.typed;
}

bool Input::OpensText(KeyCode key) {
    return key == KeyCode::Mouse0 ? clicksOpenText : key == chatKey && key != KeyCode::None;
}

bool Input::IsTextExpected() {
    const auto isRelease = [](const InputEvent& event) {
        const auto* key = std::get_if<KeyEvent>(&event);
        return key != nullptr && !key->down && OpensText(key->key);
    };
    return devices.textWait > 0 || std::ranges::any_of(devices.waiting, isRelease);
}

void Input::SetMouseCursorMode(MouseCursorMode mode) {
    // The game goes on drawing its own pointer during text entry, and one pointer is enough.
    const bool keepGamePointer = mode == MouseCursorMode::System && ScreenKeyboard::Visible() != nullptr &&
                                 devices.cursorMode == MouseCursorMode::DrawnByGame;
    if (!keepGamePointer) {
        devices.cursorMode = mode;
    }
}

bool Input::IsSystemPointerVisible() {
    return devices.cursorMode == MouseCursorMode::System;
}

void Input::BeginFrame() {
    devices.heldBefore = devices.held;
    devices.mouseButtonChanged = false;
    devices.keyTurned = false;
    devices.textWait = Max(devices.textWait - 1, 0);
    devices.scroll = {};
    devices.typed.clear();
    std::erase_if(devices.touches, IsOver);
    for (Touch& touch : devices.touches) {
        touch.phase = TouchPhase::Stationary;
    }
    ApplyWaitingEvents();
}

void InputFeed::Key(KeyCode key, bool down) {
    if (key != KeyCode::None) {
        devices.waiting.emplace_back(KeyEvent{key, down});
    }
}

void InputFeed::MouseMove(Vector2 position) {
    devices.waiting.emplace_back(MoveEvent{position});
}

void InputFeed::Scroll(Vector2 notches) {
    devices.waiting.emplace_back(ScrollEvent{notches});
}

void InputFeed::Text(std::string text) {
    devices.waiting.emplace_back(TextEvent{std::move(text)});
}

void InputFeed::Finger(Touch touch) {
    devices.waiting.emplace_back(touch);
}

void InputFeed::ReleaseAll() {
    for (const KeyCode key : AllKeyCodes()) {
        Key(key, false);
    }
    for (Touch touch : devices.touches) {
        touch.phase = TouchPhase::Canceled;
        Finger(touch);
    }
}

void InputFeed::Reset() {
    devices = {};
}

} // namespace sod::engine
