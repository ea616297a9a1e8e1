// Whose world it is that we play in.
#pragma once

#include <string>

namespace sod::Netplay {

/// Only its hosts can sign for it, whatever others call theirs. Nothing if it has had no guests yet, or only in games
/// from before.
inline std::string hostSigner;

} // namespace sod::Netplay
