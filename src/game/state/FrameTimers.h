// The frame loop's clocks.
#pragma once

#include "base/core/Clock.h"
#include "framework/runner/GameTime.h"

namespace sod::Main {

/// The time of the update that is running.
inline GameTime gameTimeCache;

/// Measures the second over which frames are counted.
inline Stopwatch fpsTimer;
inline Stopwatch splashTimer;

} // namespace sod::Main
