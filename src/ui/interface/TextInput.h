#pragma once

namespace sod::Main {

/// Whether a text keyboard is open.
bool HasKeyboard();

void clrInput();

} // namespace sod::Main
