#pragma once

#include <string>

namespace sod::engine {

/// Shows a text beside the game's name, until the player closes it. Needs no window, and does nothing without a
/// display.
void ShowMessageBox(const std::string& text);

} // namespace sod::engine
