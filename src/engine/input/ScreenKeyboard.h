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

/// In bytes of UTF-8, where the last `characters` of the text begin; 0 if it has fewer.
std::size_t OffsetFromEnd(std::string_view text, int characters);

/// The device's on-screen keyboard. Nothing of it is drawn here: while it is visible the real keyboard types into it,
/// Enter confirms, Escape cancels, and the arrows, Home and End move the caret. Opening one takes the focus from any
/// other. Main thread only.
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
    /// The device puts keys of its own on the screen, so that nobody else need draw any.
    static inline bool deviceShowsOwn = false;
    /// They are the first player's, also while a guest writes.
    static inline bool leavesRealKeys = false;
    /// The keyboard being typed into, or null.
    static ScreenKeyboard* Visible();
    /// The one that the real keyboard types into, or null.
    static ScreenKeyboard* OnRealKeys() { return leavesRealKeys ? nullptr : Visible(); }

    /// Ends the entry with the given outcome, unless it has ended already.
    void Hide(Status outcome = Status::Done);
    /// Puts what fits where the caret is, without control characters. A pasted line break becomes a space.
    void Type(std::string_view typed);
    void Press(KeyCode key);

    Status status() const { return _status; }
    int charactersAfterCaret() const { return _charactersAfterCaret; }

    std::string text;
    const Options options;

private:
    bool IsFull() const;
    std::size_t CaretOffset() const { return OffsetFromEnd(text, _charactersAfterCaret); }

    Status _status = Status::Visible;
    /// Counted from the end, which is where the text may be replaced or cut.
    int _charactersAfterCaret = 0;
};

/// Removes the last character, however many bytes of UTF-8 it takes.
void EraseLastCharacter(std::string& text);

} // namespace engine
} // namespace sod
