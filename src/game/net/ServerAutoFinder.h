#pragma once

namespace sod::ServerAutoFinder {

/// Ends the search for games on the local network.
void StopSearching();

} // namespace sod::ServerAutoFinder
