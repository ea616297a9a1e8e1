// The game's random streams.
#pragma once

#include "base/random/UnifiedRandom.h"

namespace sod::Main {

/// The calling thread's generator, made with a default seed on first use. Assign to it to reseed.
UnifiedRandom& rand();

/// A scratch generator for effects that reseed it to repeat themselves from frame to frame.
UnifiedRandom& _tempSeededRandom();

/// Drawn once per run, and mixed with a tile's position into the jitter of its flame.
inline std::uint64_t TileFrameSeed = 0;
/// Advanced once per unpaused update.
inline std::uint64_t UnpausedUpdateSeed = 0;
/// A number from 0 to 5 picked once per run.
inline int lo = 0;

} // namespace sod::Main
