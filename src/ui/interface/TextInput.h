#pragma once

namespace sod::Main {

/// Whether a text keyboard is open.
bool HasKeyboard();

void clrInput();

inline const void* CurrentInputTextTakerOverride = nullptr;
void CloseKeyboard();
void InputTextSign();
void InputTextChest();

} // namespace sod::Main
