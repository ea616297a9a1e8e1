/*
 * Turns clock time into ticks of fixed length. BeginFrame may sleep, then measures the frame rate;
 * LimitBacklog uses that verdict to keep or drop missed ticks. AccountTick then moves _lastUpdate
 * on by one tick, not to the present, so a remainder carries over.
 */
#include "framework/runner/FramePacer.h"

#include "base/core/Clock.h"

namespace sod {
namespace {

constexpr TimeSpan kMeasuringWindow = TimeSpan::FromSeconds(1);
constexpr TimeSpan kLongestBacklog = TimeSpan::FromSeconds(0.25);

// Frames a second.
constexpr int kLowestSteadyRate = 56;
constexpr int kHighestSteadyRate = 62;
constexpr int kHighFrameRate = 67;

} // namespace

void FramePacer::Restart() {
    _lastUpdate = Clock::Now();
    _totalTime = TimeSpan::Zero;
}

TimeSpan FramePacer::BeginFrame() {
    if (highFrameRate || updateModeVariable) {
        const TimeSpan due = _lastUpdate + kTick;
        // The wait says nothing of how fast the display is.
        updateTimeStart += Max(due - Clock::Now(), TimeSpan::Zero);
        Clock::SleepUntil(due);
    }
    const TimeSpan now = Clock::Now();
    MeasureFrameRate(now);
    return now;
}

void FramePacer::MeasureFrameRate(TimeSpan now) {
    // The first call takes the count from -1 to 0 and only starts the window, as no interval has
    // passed yet.
    if (++updateCount == 0) {
        updateTimeStart = now;
    } else if (now - updateTimeStart >= kMeasuringWindow) {
        const int frameRate = std::exchange(updateCount, 0);
        updateTimeStart = now;
        updateModeVariable = frameRate < kLowestSteadyRate || frameRate > kHighestSteadyRate;
        // Once set this stays set, so BeginFrame goes on sleeping even if a later window measures
        // 60.
        highFrameRate |= frameRate >= kHighFrameRate;
    }
}

void FramePacer::LimitBacklog(TimeSpan now, bool oneTickOnly) {
    if (oneTickOnly || !updateModeVariable || now - _lastUpdate > kLongestBacklog) {
        _lastUpdate = now - kTick;
    }
}

void FramePacer::AccountTick() {
    _lastUpdate += kTick;
    _totalTime += kTick;
}

} // namespace sod
