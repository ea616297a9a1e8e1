#pragma once

#include <string>
#include <string_view>

#include "engine/input/KeyCode.h"

namespace sod {

enum class TouchScreenKeyboardType {
    Default,
    ASCIICapable,
    NumbersAndPunctuation,
    URL,
    NumberPad,
    PhonePad,
    NamePhonePad,
    EmailAddress,
    NintendoNetworkAccount,
    Social,
    Search,
    DecimalPad,
};

namespace engine {

/// The device's on-screen keyboard. Nothing of it is drawn: while it is visible the real keyboard types into it, Enter
/// confirms and Escape cancels. Opening one takes the focus from any other. Main thread only.
class ScreenKeyboard {
public:
    enum class Status { Visible, Done, Canceled, LostFocus };

    struct Options {
        TouchScreenKeyboardType type = TouchScreenKeyboardType::Default;
        /// Enter starts a new line and does not confirm.
        bool multiline = false;
        bool secure = false;
        /// Zero is no limit.
        int characterLimit = 0;
    };

    ScreenKeyboard(std::string initialText, Options options);
    ScreenKeyboard(const ScreenKeyboard&) = delete;
    ScreenKeyboard& operator=(const ScreenKeyboard&) = delete;
    ~ScreenKeyboard();

    static bool IsSupported() { return true; }
    /// The keyboard being typed into, or null.
    static ScreenKeyboard* Visible();

    /// Ends the entry with the given outcome, unless it has ended already.
    void Hide(Status outcome = Status::Done);
    /// Appends what fits, without control characters.
    void Type(std::string_view typed);
    void Press(KeyCode key);

    Status status() const { return _status; }

    std::string text;
    const Options options;

private:
    bool IsFull() const;

    Status _status = Status::Visible;
};

/// Removes the last character, however many bytes of UTF-8 it takes.
void EraseLastCharacter(std::string& text);

} // namespace engine
} // namespace sod
