#pragma once

namespace sod::Main {

/// Whether a text keyboard is open.
bool HasKeyboard();

/// One frame of a text field: opens the keyboard, then gives the text so far. `inputTextEnter` or `inputTextEscape` is
/// set when the entry ends; a tap outside `region` accepts it with `retainText` and otherwise cancels it.
std::string GetInputText(const std::string& oldString, Rectangle region, int maxCharacters, bool password,
                         bool retainText, bool multiline, bool filterText);
void OpenKeyboard(const std::string& initial, int maxCharacters, bool password, bool multiline, bool filterText);
void clrInput();

inline const void* CurrentInputTextTakerOverride = nullptr;
void CloseKeyboard();
void InputTextSign();
void InputTextChest();

} // namespace sod::Main
