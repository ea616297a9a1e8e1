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

bool IsWithin(double seconds, std::optional<TimeSpan> time, TimeSpan now) {
    return time && now - *time <= TimeSpan::FromSeconds(seconds);
}

/// How many cells are part of something, and how many of these lie in the middle of the picture.
struct Area {
    int cells = 0;
    int cellsInMiddle = 0;

    void Add(int cell) {
        constexpr int kColumns = FlashWatch::kColumns;
        constexpr int kRows = FlashWatch::kRows;
        const bool isInMiddle = cell % kColumns * 3 / kColumns == 1 && cell / kColumns * 3 / kRows == 1;
        cells++;
        cellsInMiddle += isInMiddle ? 1 : 0;
    }

    /// Whether it is a good part of the picture or of its middle, or so many times that.
    bool IsLarge(int times = 1) const {
        constexpr int kGoodPart = FlashWatch::kCells / 40;
        constexpr int kGoodPartOfMiddle = FlashWatch::kCells / 9 / 10;
        return cells >= times * kGoodPart || cellsInMiddle >= times * kGoodPartOfMiddle;
    }
};

void Note(auto& moments, TimeSpan now) {
    std::shift_left(moments.begin(), moments.end(), 1);
    moments.back() = now;
}

} // namespace

bool FlashWatch::Course::Turns(float level) {
    constexpr float kSeen = 0.1f;
    // Where both are brighter, the eye hardly tells them apart.
    constexpr float kGlaring = 0.8f;
    const float change = level - extreme;
    const bool goesOn = change > 0 == rises;
    const bool turns = !goesOn && std::abs(change) > kSeen && std::min(level, extreme) < kGlaring;
    if (turns || goesOn) {
        extreme = level;
        rises = change > 0;
    }
    return turns;
}

void FlashWatch::Cell::Add(const Look& look, TimeSpan now) {
    const bool lightTurns = light.Turns(look.light);
    if (red.Turns(look.saturatedRed) || lightTurns) {
        turned = now;
    }
}

bool FlashWatch::Changes(int cell, const Look& stillLook, Place place, const Look& worldLook, TimeSpan now) {
    Cell& here = _still[cell];
    here.Add(stillLook, now);
    Cell& there = _world[place.cell];
    if (there.screen != place.screen) {
        there = {{worldLook.light}, {worldLook.saturatedRed}, std::nullopt, place.screen};
    }
    there.Add(worldLook, now);
    const bool changes = IsWithin(kMoment, here.turned, now) && IsWithin(kMoment, there.turned, now);
    if (changes) {
        here.turned = there.turned = std::nullopt;
    }
    return changes;
}

void FlashWatch::Add(const Picture& still, const Picture& world, Moved moved, TimeSpan now) {
    constexpr double kTimeOfFive = 0.75;
    // Slow enough to remember the dark between two flashes.
    constexpr float kBrighterPerFrame = 0.002f;
    // Of a cell and its neighbours.
    constexpr int kMany = 7;
    std::array<bool, kCells> changes;
    for (int index = 0; index < kCells; index++) {
        _darkest[index] = std::min(_darkest[index] + kBrighterPerFrame, still[index].light);

        const int column = index % kColumns + moved.columns;
        const int row = index / kColumns + moved.rows;
        const Place place{row % kRows * kColumns + column % kColumns, column / kColumns % 2 + row / kRows % 2 * 2};
        changes[index] = Changes(index, still[index], place, world[index], now);
    }
    Change change;
    for (int index = 0; index < kCells; index++) {
        if (!changes[index]) {
            continue;
        }
        Note(_blinks[index], now);
        int together = 0;
        ForEachAround(index, [&](int near) { together += changes[near] ? 1 : 0; });
        if (together >= kMany) {
            (_still[index].light.rises ? change.brighter : change.darker) += 1.0f / kCells;
        }
        // A small thing that flies past changes a cell twice, which counts once.
        if (together >= kMany || !IsWithin(kMoment, _changes[index].back(), now)) {
            Note(_changes[index], now);
        }
    }
    Count(change, now);

    _harmfulShare = 0;
    const bool hops = IsWithin(kTimeOfFive, _moments.front(), now);
    if (hops || FlashesInPlace(now)) {
        for (int cell = 0; cell < kCells; cell++) {
            // Unless the flashes hop, what has changed but once or twice is none of them.
            if (IsWithin(kTimeOfFive, _changes[cell][_changes[cell].size() - (hops ? 1 : 3)], now)) {
                _harmfulShare += 1.0f / kCells;
                ForEachAround(cell, [&](int near) { _lastHarm[near] = now; });
            }
        }
    }
}

bool FlashWatch::FlashesInPlace(TimeSpan now) {
    constexpr double kSecondsOfCare = 5;
    constexpr double kSecondsOfSix = 0.69;
    constexpr double kSecondsOfEight = 0.955;
    constexpr double kSecondsOfBlinks = 4;
    // In a fight, too, small things blink thirteen times here and there.
    constexpr int kMoreThanInFights = 3;
    const bool isCareful = IsWithin(kSecondsOfCare, _lastFlashes, now);
    Area flashing;
    Area blinking;
    for (int cell = 0; cell < kCells; cell++) {
        const auto changesWithin = [&](double seconds, std::size_t times) {
            return IsWithin(seconds, _changes[cell][_changes[cell].size() - times], now);
        };
        const auto blinks = [&](std::size_t times) {
            return IsWithin(kSecondsOfBlinks, _blinks[cell][_blinks[cell].size() - 2 * times], now);
        };
        if (changesWithin(kSecondsOfEight, 8) || (isCareful && changesWithin(kSecondsOfSix, 6)) || blinks(20)) {
            flashing.Add(cell);
        }
        if (blinks(13)) {
            blinking.Add(cell);
        }
    }
    const bool doFlash = flashing.IsLarge() || blinking.IsLarge(kMoreThanInFights);
    if (doFlash) {
        _lastFlashes = now;
    }
    return doFlash;
}

void FlashWatch::Count(Change change, TimeSpan now) {
    constexpr float kHarmfulShare = 1 / 40.0f;
    const double seconds = (now - std::exchange(_lastTime, now)).TotalSeconds();
    const auto kept = static_cast<float>(std::exp(-seconds / (kMoment / 3)));
    _change = {_change.brighter * kept + change.brighter, _change.darker * kept + change.darker};
    if (_change.brighter + _change.darker < kHarmfulShare) {
        return;
    }
    const int way = _change.brighter > 4 * _change.darker ? 1 : _change.darker > 4 * _change.brighter ? -1 : 0;
    // A fade reaches one part of the picture after the other.
    const bool goesOn = way != 0 && way == _lastWay && IsWithin(kMoment, _lastMoment, now);
    if (!goesOn) {
        Note(_moments, now);
    }
    _lastWay = way;
    _lastMoment = now;
    _change = {};
}

std::vector<FlashWatch::Limit> FlashWatch::Limits(TimeSpan now) const {
    constexpr double kSecondsToEase = 1;
    std::vector<Limit> limits;
    if (std::ranges::none_of(_lastHarm, [&](const auto& harm) { return IsWithin(kSecondsToEase, harm, now); })) {
        return limits;
    }
    for (int cell = 0; cell < kCells; cell++) {
        Limit& limit = limits.emplace_back(0.0f, 1.0f);
        if (IsWithin(kSecondsToEase, _lastHarm[cell], now)) {
            limit.strength = static_cast<float>(1 - (now - *_lastHarm[cell]).TotalSeconds() / kSecondsToEase);
        }
        ForEachAround(cell, [&](int near) { limit.light = std::min(limit.light, _darkest[near]); });
    }
    return limits;
}

} // namespace sod::engine
