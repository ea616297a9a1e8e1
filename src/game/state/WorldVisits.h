#pragma once

#include <atomic>

namespace sod::Main {

/// Somebody has been in the world since it was last loaded or saved. What it does while it is alone is no reason for a
/// server to save it, since each save pushes an older backup out.
inline std::atomic<bool> wasWorldVisited = false;

} // namespace sod::Main
