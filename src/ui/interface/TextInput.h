#pragma once

namespace sod::Main {

/// Whether a text keyboard is open.
bool HasKeyboard();

} // namespace sod::Main
