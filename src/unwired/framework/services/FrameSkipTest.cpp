/*
 * Paces frames by sleeping and keeps a short history of average frame times. The totals for the
 * current second are shared variables that CheckReset turns into a sample and clears.
 */
#include "unwired/framework/services/FrameSkipTest.h"

#include "framework/services/MultiTimer.h"

namespace sod::FrameSkipTest {

void Update(TimeSpan elapsedGameTime) {
    const float spareMilliseconds = (1.0f / 60 - ToFloat(elapsedGameTime.TotalSeconds())) * 1000;
    // A 10 ms frame leaves 6.67 ms, so 7.67 is converted; a frame that overran gives a negative
    // number, which the clamp makes 0.
    Clock::Sleep(ToInt(Clamp(spareMilliseconds + 1, 0, 1000)));
}

void CheckReset(TimeSpan totalGameTime) {
    if (totalGameTime.Seconds() == LastRecordedSecondNumber) {
        return;
    }
    DeltaSamples.Add(DeltasThisSecond / CallsThisSecond);
    if (DeltaSamples.Count() > SamplesCount) {
        DeltaSamples.RemoveAt(0);
    }
    CallsThisSecond = 0;
    DeltasThisSecond = 0;
    LastRecordedSecondNumber = totalGameTime.Seconds();
}

void UpdateServerTest() {
    static MultiTimer serverFramerateTest(60);
    serverFramerateTest.Record("frame time");
    serverFramerateTest.StopAndPrint();
    serverFramerateTest.Start();
}

} // namespace sod::FrameSkipTest
