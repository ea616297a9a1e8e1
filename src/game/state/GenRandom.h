// The random stream of world generation and of the routines it shares with play.
#pragma once

#include "base/random/UnifiedRandom.h"

namespace sod::WorldGen {

/// The seed of the current generation. Changing it restarts the stream of every thread.
inline std::atomic<int> _lastSeed = 0;

/// The calling thread's stream. Assign to it to restart it for a pass.
UnifiedRandom& genRand();

} // namespace sod::WorldGen
