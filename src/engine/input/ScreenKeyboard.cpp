/*
 * Edits a UTF-8 text for the one keyboard that is visible, which a pointer shared by all instances
 * names. Construction takes that pointer over, and hiding clears it; an instance never becomes
 * visible again, so its first outcome stays. The caret is stored as a number of characters behind
 * it and turned into a byte offset when needed, so edits in front of it do not disturb it.
 */
#include "engine/input/ScreenKeyboard.h"

#include <algorithm>

namespace sod::engine {
namespace {

ScreenKeyboard* visibleKeyboard = nullptr;

bool StartsCharacter(char byte) {
    // Bytes of the form 10xxxxxx continue a character. Of é, which is C3 A9, only C3 counts.
    return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

bool IsControl(char byte) {
    return static_cast<unsigned char>(byte) < ' ' || byte == '\x7F';
}

} // namespace

ScreenKeyboard::ScreenKeyboard(std::string initialText, Options options)
    : text(std::move(initialText)), options(options) {
    // The old keyboard has to go first, because hiding it clears the pointer that is set below.
    if (visibleKeyboard != nullptr) {
        visibleKeyboard->Hide(Status::LostFocus);
    }
    visibleKeyboard = this;
}

ScreenKeyboard::~ScreenKeyboard() {
    // Keeps the shared pointer from outliving the object; an outcome already set is kept.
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
    std::size_t caret = CaretOffset();
    for (std::size_t i = 0; i < typed.size(); i++) {
        // The limit is checked only where a character starts, so none is cut in the middle.
        if (StartsCharacter(typed[i]) && IsFull()) {
            return;
        }
        // A line break of "\r\n" gives one space: the '\r' is dropped as a control character, and
        // the '\n' counts.
        const bool endsLine = typed[i] == '\n' || (typed[i] == '\r' && !typed.substr(i + 1).starts_with('\n'));
        if (endsLine || !IsControl(typed[i])) {
            text.insert(caret++, 1, endsLine ? ' ' : typed[i]);
        }
    }
}

void ScreenKeyboard::Press(KeyCode key) {
    const std::size_t caret = CaretOffset();
    const int length = ToInt(std::ranges::count_if(text, StartsCharacter));
    if (key == KeyCode::Backspace) {
        std::string before = text.substr(0, caret);
        EraseLastCharacter(before);
        text.replace(0, caret, before);
    } else if (key == KeyCode::Delete && _charactersAfterCaret > 0) {
        // Counting down first moves the caret offset behind the character to erase. In "aéb" with
        // two characters behind the caret, it goes from 1 to 3, and both bytes of é are erased.
        _charactersAfterCaret--;
        text.erase(caret, CaretOffset() - caret);
    } else if (key == KeyCode::LeftArrow) {
        _charactersAfterCaret = Min(_charactersAfterCaret + 1, length);
    } else if (key == KeyCode::RightArrow) {
        _charactersAfterCaret = Max(_charactersAfterCaret - 1, 0);
    } else if (key == KeyCode::Home) {
        _charactersAfterCaret = length;
    } else if (key == KeyCode::End) {
        _charactersAfterCaret = 0;
    } else if (key == KeyCode::Escape) {
        Hide(Status::Canceled);
    } else if (key == KeyCode::Return || key == KeyCode::KeypadEnter) {
        if (!options.multiline) {
            Hide(Status::Done);
        } else if (!IsFull()) {
            text.insert(caret, 1, '\n');
        }
    }
}

bool ScreenKeyboard::IsFull() const {
    return options.characterLimit > 0 && std::ranges::count_if(text, StartsCharacter) >= options.characterLimit;
}

std::size_t OffsetFromEnd(std::string_view text, int characters) {
    std::size_t offset = text.size();
    while (offset > 0 && characters > 0) {
        characters -= StartsCharacter(text[--offset]) ? 1 : 0;
    }
    return offset;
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
