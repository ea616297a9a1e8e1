// Whose world it is that we have joined.
#pragma once

#include <string>

namespace sod::Netplay {

/// Only its hosts can sign for it, whatever others call theirs. Nothing if they don't yet, as in games from before.
inline std::string hostSigner;

} // namespace sod::Netplay
