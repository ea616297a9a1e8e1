#include "engine/graphics/FlashWatch.h"

namespace sod::engine {
namespace {

/// How far what one looks at reaches around its middle.
constexpr int kReach = 2;

/// Visits the cell and all that are looked at with it.
template <class Visit>
void ForEachAround(int cell, Visit visit) {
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

} // namespace

bool FlashWatch::Course::HasTurned(Cell& cell, float level) {
    // What flashes seldom fills a cell, so this is less than the tenth of full light from which a flash does harm.
    constexpr float kSeen = 0.07f;
    // Where both are brighter, the eye hardly tells them apart.
    constexpr float kGlaring = 0.8f;
    const float change = level - cell.extreme;
    const bool rises = change > 0;
    const bool turns = rises != cell.rises && std::abs(change) > kSeen && std::min(level, cell.extreme) < kGlaring;
    if (turns || rises == cell.rises) {
        cell.extreme = level;
        cell.rises = rises;
    }
    return turns;
}

/// What moves past changes one cell after the other, and makes some brighter while others grow darker. A flash changes
/// a fifth of what lies around in the same way at the same moment, or more than half of it in any way.
bool FlashWatch::Course::TurnsInCompany(int cell, TimeSpan now) const {
    constexpr int kAlike = 5;
    constexpr int kInAnyWay = 13;
    int alike = 0;
    int others = 0;
    ForEachAround(cell, [&](int near) {
        if (IsWithin(0.05, _cells[near].turned, now)) {
            (_cells[near].rises == _cells[cell].rises ? alike : others)++;
        }
    });
    return alike - others >= kAlike || alike + others >= kInAnyWay;
}

void FlashWatch::Course::Add(const Picture& picture, float Look::* property, TimeSpan now) {
    for (int index = 0; index < kCells; index++) {
        if (Cell& cell = _cells[index]; HasTurned(cell, picture[index].*property)) {
            cell.turned = now;
            cell.isCounted = false;
        }
    }
    for (int index = 0; index < kCells; index++) {
        Cell& cell = _cells[index];
        if (!cell.isCounted && IsWithin(0.05, cell.turned, now) && TurnsInCompany(index, now)) {
            cell.isCounted = true;
            std::shift_left(cell.flashes.begin(), cell.flashes.end(), 1);
            cell.flashes.back() = now;
        }
    }
}

bool FlashWatch::Course::IsTooFast(int cell, TimeSpan now) const {
    constexpr double kTimeOfFive = 0.75;
    return IsWithin(kTimeOfFive, _cells[cell].flashes.front(), now);
}

void FlashWatch::Add(const Picture& picture, TimeSpan now) {
    constexpr float kLeastHarmfulShare = 1 / 40.0f;
    _light.Add(picture, &Look::light, now);
    _red.Add(picture, &Look::saturatedRed, now);
    std::vector<int> flashing;
    for (int cell = 0; cell < kCells; cell++) {
        if (_light.IsTooFast(cell, now) || _red.IsTooFast(cell, now)) {
            flashing.push_back(cell);
        }
    }
    const float share = static_cast<float>(flashing.size()) / kCells;
    _harmfulShare = share > kLeastHarmfulShare ? share : 0;
    if (_harmfulShare > 0) {
        for (const int cell : flashing) {
            ForEachAround(cell, [&](int near) { _lastHarm[near] = now; });
        }
    }
}

std::array<float, FlashWatch::kCells> FlashWatch::Restraint(TimeSpan now) const {
    constexpr double kSecondsToEase = 1;
    std::array<float, kCells> restraint{};
    for (int cell = 0; cell < kCells; cell++) {
        if (_lastHarm[cell]) {
            const double calm = (now - *_lastHarm[cell]).TotalSeconds() / kSecondsToEase;
            restraint[cell] = static_cast<float>(std::clamp(1 - calm, 0.0, 1.0));
        }
    }
    return restraint;
}

} // namespace sod::engine
