/*
 * Judges, picture by picture, which cells flash fast enough to do harm, and from that how far each
 * may brighten. Add feeds both eyes, which smooth every cell's levels and note its turns;
 * CountMoments then reduces the quick eye's changes to moments at which much of the picture
 * changed. Add weighs those moments and the slow eye's turns to stamp the harmful cells with the
 * time, and Limits turns the stamps and the darkest recent levels into limits. Elapsed time is
 * taken between calls of Add, so pictures must come in order of time.
 */
#include "engine/graphics/FlashWatch.h"

namespace sod::engine {
namespace {

/// Changes that are less than this apart are one.
constexpr double kMoment = 0.05;

/// Visits the cell and its neighbours.
template <class Visit>
void ForEachAround(int cell, Visit visit) {
    constexpr int kReach = 1;
    const int column = cell % FlashWatch::kColumns;
    const int row = cell / FlashWatch::kColumns;
    for (int y = std::max(row - kReach, 0); y <= std::min(row + kReach, FlashWatch::kRows - 1); y++) {
        for (int x = std::max(column - kReach, 0); x <= std::min(column + kReach, FlashWatch::kColumns - 1); x++) {
            visit(y * FlashWatch::kColumns + x);
        }
    }
}

// The middle ninth: columns 27 to 53 and rows 15 to 29, for example 27 * 3 / 80 = 1 but 54 * 3 /
// 80 = 2.
bool IsInMiddle(int cell) {
    constexpr int kColumns = FlashWatch::kColumns;
    constexpr int kRows = FlashWatch::kRows;
    return cell % kColumns * 3 / kColumns == 1 && cell / kColumns * 3 / kRows == 1;
}

/// Whether those cells are so many in the picture or in its middle that their flashing does harm.
bool AreGoodPart(auto isOne) {
    // 90 of the 3600 cells, or 40 within the middle, where fewer are enough.
    constexpr int kGoodPart = FlashWatch::kCells / 40;
    constexpr int kGoodPartOfMiddle = FlashWatch::kCells / 9 / 10;
    int cells = 0;
    int cellsInMiddle = 0;
    for (int cell = 0; cell < FlashWatch::kCells; cell++) {
        if (isOne(cell)) {
            cells++;
            cellsInMiddle += IsInMiddle(cell) ? 1 : 0;
        }
    }
    return cells >= kGoodPart || cellsInMiddle >= kGoodPartOfMiddle;
}

// A time that was never set is not within any span, so histories that are not yet full count as
// calm.
bool IsWithin(double seconds, std::optional<TimeSpan> time, TimeSpan now) {
    return time && now - *time <= TimeSpan::FromSeconds(seconds);
}

// Drops the oldest time, so the front of a full array tells how long the last Count events took.
void Note(auto& moments, TimeSpan now) {
    std::shift_left(moments.begin(), moments.end(), 1);
    moments.back() = now;
}

} // namespace

// Smooths the level, then compares it with the last extreme. A step back that is too small leaves
// the extreme alone, so that slow changes add up: with 0.1 as the least, rising to 0.5 and falling
// to 0.45 is no turn, but going on to 0.38 is one.
bool FlashWatch::Course::Turns(float level, float kept, float leastSeen) {
    // Where both are brighter, the eye hardly tells them apart.
    constexpr float kGlaring = 0.8f;
    seen = level + (seen - level) * kept;
    const float change = seen - extreme;
    const bool goesOn = change > 0 == rises;
    const bool turns = !goesOn && std::abs(change) > leastSeen && std::min(seen, extreme) < kGlaring;
    if (turns || goesOn) {
        extreme = seen;
        rises = change > 0;
    }
    return turns;
}

void FlashWatch::Eye::Watch(const Picture& still, const Picture& world, Moved moved, double seconds, TimeSpan now) {
    const auto kept = static_cast<float>(std::exp(-seconds / _inertia));
    const auto add = [&](Cell& cell, const Look& spot) {
        // Kept apart from the condition below, so that both courses take in every picture; a short
        // circuit would leave one behind.
        const bool lightTurns = cell.light.Turns(spot.light, kept, _leastSeen);
        if (cell.red.Turns(spot.saturatedRed, kept, _leastSeen) || lightTurns) {
            cell.turned = now;
        }
    };
    for (int index = 0; index < kCells; index++) {
        const int column = index % kColumns + moved.columns;
        const int row = index / kColumns + moved.rows;
        const int screen = column / kColumns % 2 + row / kRows % 2 * 2;
        Cell& here = _still[index];
        Cell& there = _world[row % kRows * kColumns + column % kColumns];
        const auto& [light, red] = world[index];
        // The world's cells are stored modulo one picture, so a slot is reused once the view has
        // moved on. With 10 columns moved, column 75 becomes 85, which is slot 5 of screen 1. A
        // slot that last held another screen starts afresh, or the new place would seem to have
        // changed.
        if (there.screen != screen) {
            there = {{light, light}, {red, red}, std::nullopt, screen};
        }
        add(here, still[index]);
        add(there, world[index]);
        // Both may turn in different pictures as long as these are close together. Clearing the
        // two times afterwards keeps one change from being noted twice.
        _changes[index] = IsWithin(kMoment, here.turned, now) && IsWithin(kMoment, there.turned, now);
        if (_changes[index]) {
            here.turned = there.turned = std::nullopt;
            Note(_turns[index], now);
        }
    }
}

bool FlashWatch::Eye::HasSeen(std::size_t turns, int cell, double seconds, TimeSpan now) const {
    // Turns must be from 1 to 7: 7 looks at the oldest time kept, 1 at the latest.
    return IsWithin(seconds, _turns[cell][_turns[cell].size() - turns], now);
}

void FlashWatch::Add(const Picture& still, const Picture& world, Moved moved, TimeSpan now) {
    constexpr double kTimeOfFive = 0.75;
    // Slow enough to remember the dark between two flashes.
    constexpr float kBrighterPerFrame = 0.002f;
    for (int cell = 0; cell < kCells; cell++) {
        // Falls at once but rises by only 0.002 a picture, so going from 0 to 1 takes 500 of them.
        _darkest[cell] = std::min(_darkest[cell] + kBrighterPerFrame, still[cell].light);
    }
    // Must run once per picture, before the eyes, as it also stores the time for the next call.
    const double seconds = (now - std::exchange(_lastTime, now)).TotalSeconds();
    _slowEye.Watch(still, world, moved, seconds, now);
    _quickEye.Watch(still, world, moved, seconds, now);
    CountMoments(seconds, now);

    // The front is the fifth last moment, so this holds when five lie within 0.75 seconds.
    const bool hops = IsWithin(kTimeOfFive, _moments.front(), now);
    // Up and down more than three times a second.
    const bool doFlash = AreGoodPart([&](int cell) { return _slowEye.HasSeen(7, cell, 1, now); });
    _harmfulShare = 0;
    for (int cell = 0; cell < kCells; cell++) {
        // Unless the flashes hop, what has changed but once or twice is none of them.
        if ((hops && _quickEye.HasSeen(1, cell, kTimeOfFive, now)) ||
            (doFlash && _slowEye.HasSeen(3, cell, kTimeOfFive, now))) {
            _harmfulShare += 1.0f / kCells;
            // The neighbours are held back too, but do not add to the harmful share.
            ForEachAround(cell, [&](int near) { _harmUntil[near] = now; });
        }
    }
}

void FlashWatch::CountMoments(double seconds, TimeSpan now) {
    constexpr float kHarmfulShare = 1 / 40.0f;
    // Of a cell and its neighbours.
    constexpr int kMany = 7;
    // What was left over from earlier pictures fades to about a third in 17 milliseconds, so a
    // change spread over a few pictures can still add up.
    const auto kept = static_cast<float>(std::exp(-seconds / (kMoment / 3)));
    _change = {_change.brighter * kept, _change.darker * kept};
    for (int cell = 0; cell < kCells; cell++) {
        if (!_quickEye.Changes(cell)) {
            continue;
        }
        int together = 0;
        ForEachAround(cell, [&](int near) { together += _quickEye.Changes(near) ? 1 : 0; });
        // Seven of the nine cells must change together, which leaves out scattered specks.
        if (together >= kMany) {
            (_quickEye.Rises(cell) ? _change.brighter : _change.darker) += 1.0f / kCells;
        }
    }
    // Too little so far; the sum is kept for the next picture.
    if (_change.brighter + _change.darker < kHarmfulShare) {
        return;
    }
    // One way must outweigh the other fourfold; otherwise the change is mixed, and counts as a new
    // moment each time.
    const int way = _change.brighter > 4 * _change.darker ? 1 : _change.darker > 4 * _change.brighter ? -1 : 0;
    // A fade reaches one part of the picture after the other.
    const bool goesOn = way != 0 && way == _lastWay && IsWithin(kMoment, _lastMoment, now);
    if (!goesOn) {
        Note(_moments, now);
    }
    _lastWay = way;
    // Renewed even when the change goes on, so that a long fade stays a single moment.
    _lastMoment = now;
    _change = {};
}

std::vector<FlashWatch::Limit> FlashWatch::Limits(TimeSpan now) const {
    constexpr double kSecondsToEase = 1;
    std::vector<Limit> limits;
    if (std::ranges::none_of(_harmUntil, [&](const auto& harm) { return IsWithin(kSecondsToEase, harm, now); })) {
        return limits;
    }
    for (int cell = 0; cell < kCells; cell++) {
        Limit& limit = limits.emplace_back(0.0f, 1.0f);
        // Full strength at the last harm, then down evenly: 0.25 seconds later it is 0.75.
        if (IsWithin(kSecondsToEase, _harmUntil[cell], now)) {
            const double calm = (now - *_harmUntil[cell]).TotalSeconds();
            limit.strength = static_cast<float>(1 - std::max(calm, 0.0) / kSecondsToEase);
        }
        // Set for calm cells as well, since FlashGuard blends neighbouring limits when it
        // stretches them over the frame.
        ForEachAround(cell, [&](int near) { limit.light = std::min(limit.light, _darkest[near]); });
    }
    return limits;
}

} // namespace sod::engine
