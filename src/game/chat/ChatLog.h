#pragma once

#include <string>

namespace sod::ChatLog {

/// Writes what a guest says into the log of a dedicated server. All from one address together fill it no faster than
/// they could by hand; then a line now and then tells how many were left out.
void Add(int client, const std::string& text);

} // namespace sod::ChatLog
