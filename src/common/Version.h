#pragma once

#include <string_view>

namespace sod {

/// The game's name, as the window title and the tools show it.
std::string_view ProductName();

} // namespace sod
