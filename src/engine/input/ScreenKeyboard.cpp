#include "engine/input/ScreenKeyboard.h"

#include <algorithm>

namespace sod::engine {
namespace {

ScreenKeyboard* visibleKeyboard = nullptr;

bool StartsCharacter(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

bool IsControl(char byte) {
    return static_cast<unsigned char>(byte) < ' ' || byte == '\x7F';
}

} // namespace

ScreenKeyboard::ScreenKeyboard(std::string initialText, Options options)
    : text(std::move(initialText)), options(options) {
    if (visibleKeyboard != nullptr) {
        visibleKeyboard->Hide(Status::LostFocus);
    }
    visibleKeyboard = this;
}

ScreenKeyboard::~ScreenKeyboard() {
    Hide();
}

ScreenKeyboard* ScreenKeyboard::Visible() {
    return visibleKeyboard;
}

void ScreenKeyboard::Hide(Status outcome) {
    if (_status == Status::Visible) {
        _status = outcome;
        visibleKeyboard = nullptr;
    }
}

void ScreenKeyboard::Type(std::string_view typed) {
    for (const char byte : typed) {
        if (StartsCharacter(byte) && IsFull()) {
            return;
        }
        if (!IsControl(byte)) {
            text += byte;
        }
    }
}

void ScreenKeyboard::Press(KeyCode key) {
    if (key == KeyCode::Backspace) {
        EraseLastCharacter(text);
    } else if (key == KeyCode::Escape) {
        Hide(Status::Canceled);
    } else if (key == KeyCode::Return || key == KeyCode::KeypadEnter) {
        if (!options.multiline) {
            Hide(Status::Done);
        } else if (!IsFull()) {
            text += '\n';
        }
    }
}

bool ScreenKeyboard::IsFull() const {
    return options.characterLimit > 0 && std::ranges::count_if(text, StartsCharacter) >= options.characterLimit;
}

void EraseLastCharacter(std::string& text) {
    while (!text.empty()) {
        const char erased = text.back();
        text.pop_back();
        if (StartsCharacter(erased)) {
            return;
        }
    }
}

} // namespace sod::engine
