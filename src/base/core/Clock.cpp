/*
 * Serves time from one of two sources, chosen by fixedStep at each call: the system clocks, or a
 * tick counter that moves only through Advance. The fixed calendar is its start plus that same
 * counter, so both readings move together. Stopwatch measures with Clock::Now and follows the
 * source in use.
 */
#include "base/core/Clock.h"

#include <atomic>
#include <chrono>
#include <random>
#include <thread>

namespace sod {
namespace {

namespace chrono = std::chrono;

using Ticks = chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;

std::atomic<bool> fixedStep = false;
std::atomic<std::int64_t> fixedTicks = 0;
std::atomic<std::int64_t> fixedCalendarStart = 0;
std::atomic<std::uint32_t> fixedSeed = 0;
std::atomic<std::uint32_t> fixedSeedGeneration = 0;

/// Each thread counts its own seeds, so that what one gets does not depend on how the others were scheduled.
std::uint32_t NextFixedSeed() {
    thread_local std::uint32_t generation = 0;
    thread_local std::uint32_t seedsTaken = 0;
    // A changed generation means UseFixedStep has run since this thread last took a seed, so its
    // count starts over.
    if (generation != fixedSeedGeneration) {
        generation = fixedSeedGeneration;
        seedsTaken = 0;
    }
    // The first seed is fixedSeed itself; later ones add a constant step and wrap at 32 bits.
    // Threads with equal counts get equal seeds.
    return fixedSeed + 0x9E3779B9u * seedsTaken++;
}

} // namespace

DateTime Clock::UtcNow() {
    if (fixedStep) {
        return DateTime(fixedCalendarStart + fixedTicks, DateTimeKind::Utc);
    }
    const Ticks sinceEpoch = chrono::duration_cast<Ticks>(chrono::system_clock::now().time_since_epoch());
    return DateTime(DateTime::UnixEpochTicks + sinceEpoch.count(), DateTimeKind::Utc);
}

TimeSpan Clock::Now() {
    if (fixedStep) {
        return TimeSpan(fixedTicks);
    }
    // Set once, by the first call to get here, even if several threads arrive together.
    static const auto start = chrono::steady_clock::now();
    return TimeSpan(chrono::duration_cast<Ticks>(chrono::steady_clock::now() - start).count());
}

void Clock::Sleep(int milliseconds) {
    if (milliseconds > 0) {
        std::this_thread::sleep_for(chrono::milliseconds(milliseconds));
    } else {
        std::this_thread::yield();
    }
}

void Clock::SleepUntil(TimeSpan time) {
    // The remainder is measured afresh each round, so a sleep that ends early only costs another
    // pass. A time already reached returns at once.
    for (TimeSpan left = time - Now(); left > TimeSpan::Zero; left = time - Now()) {
        if (fixedStep) {
            Advance(left);
        } else {
            // Sleeps overshoot, so the last fraction of a millisecond is spent yielding.
            Sleep(ToInt(left.TotalMilliseconds()));
        }
    }
}

int Clock::DefaultSeed() {
    const std::uint32_t bits = fixedStep ? NextFixedSeed() : std::random_device()();
    // Dropping the top bit keeps the seed non-negative.
    return static_cast<int>(bits & 0x7FFFFFFFu);
}

void Clock::UseFixedStep(DateTime start, int seed) {
    fixedTicks = 0;
    fixedCalendarStart = start.Ticks;
    fixedSeed = static_cast<std::uint32_t>(seed);
    ++fixedSeedGeneration;
    // Set last, so that a thread which sees the switch from real time also sees the start and seed
    // stored above.
    fixedStep = true;
}

void Clock::UseRealTime() {
    fixedStep = false;
}

bool Clock::IsFixedStep() {
    return fixedStep;
}

void Clock::Advance(TimeSpan span) {
    fixedTicks += span.Ticks;
}

Stopwatch Stopwatch::StartNew() {
    Stopwatch stopwatch;
    stopwatch.Start();
    return stopwatch;
}

void Stopwatch::Start() {
    // Starting a running stopwatch must not move _startedAt, or the time since then would be lost.
    if (!_running) {
        _startedAt = Clock::Now();
        _running = true;
    }
}

void Stopwatch::Stop() {
    // Elapsed has to run while _running is still true, or the current stretch would be left out.
    // On a stopped watch it returns _measured, so a repeated Stop changes nothing.
    _measured = Elapsed();
    _running = false;
}

void Stopwatch::Reset() {
    *this = {};
}

void Stopwatch::Restart() {
    Reset();
    Start();
}

TimeSpan Stopwatch::Elapsed() const {
    return _running ? _measured + (Clock::Now() - _startedAt) : _measured;
}

} // namespace sod
