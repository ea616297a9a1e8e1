#pragma once

// One text field at a time is edited, on the platform's keyboard. Whoever shares the screen with a writer has to wait.

namespace sod::Main {

inline const void* CurrentInputTextTakerOverride = nullptr;

/// Call once a frame with the last result, then test `inputTextEnter` and `inputTextEscape`. A tap outside `region`
/// ends the entry: accepted with `retainText`, else cancelled. A limit below 1 is none.
std::string GetInputText(const std::string& oldString, Rectangle region, int maxCharacters = -1, bool password = false,
                         bool retainText = false, bool multiline = false, bool filterText = false);

/// A text that is being written, with `mark` where the next letter goes. `shorten` keeps the end of what is too long.
std::string WithCaret(const std::string& text, std::string_view mark,
                      const std::function<std::string(const std::string&)>& shorten = {});

void OpenKeyboard(const std::string& initial, int maxCharacters, bool password, bool multiline, bool filterText);
/// Ends the current user's entry with neither result.
void CloseKeyboard();
/// Somebody is writing.
bool HasKeyboard();
/// On the real keyboard, so that no key does anything else.
bool AreKeysForWriting();
/// The current user is.
bool IsWriting();
/// Forgets how the last entry ended.
void clrInput();
void ClosePlayerChat();

void SubmitSignText();
void InputTextSignCancel();

} // namespace sod::Main
