#pragma once

#include <string>

namespace sod::ChatLog {

/// Writes what a guest says into the log of a dedicated server. Nobody fills the disk with it: whoever says more than
/// many could by hand is left out, and a line now and then tells how much.
void Add(int client, const std::string& text);

} // namespace sod::ChatLog
