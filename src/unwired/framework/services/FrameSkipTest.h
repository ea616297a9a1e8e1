#pragma once

#include "base/core/DateTime.h"
#include "base/core/List.h"

namespace sod::FrameSkipTest {

// A diagnostic that paces frames by sleeping and samples how long they take.

inline constexpr int SamplesCount = 5;

inline int LastRecordedSecondNumber = 0;
inline float CallsThisSecond = 0;
inline float DeltasThisSecond = 0;
/// The average frame time of each of the last few seconds.
inline List<float> DeltaSamples;

/// Sleeps away what is left of a sixtieth of a second.
void Update(TimeSpan elapsedGameTime);
/// Takes a sample when a new second has begun.
void CheckReset(TimeSpan totalGameTime);
/// Prints the server's frame time once in 60 calls.
void UpdateServerTest();

} // namespace sod::FrameSkipTest
