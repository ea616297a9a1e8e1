/*
 * Turns reports and counts into completed conditions, which raise their event once until they are
 * cleared. Add completes a counter when it is full, while WaitsFor only answers whether a report
 * matches and leaves completing to the caller.
 */
#include "game/achievements/AchievementCondition.h"

namespace sod {
namespace {

/// Crafts share the name of pickups, which is what the stored files hold.
std::string_view Prefix(AchievementReport report) {
    switch (report) {
    case AchievementReport::ItemPickup:
    case AchievementReport::ItemCraft:
        return "ITEM_PICKUP_";
    case AchievementReport::NPCKilled:
        return "NPC_KILLED_";
    case AchievementReport::TileDestroyed:
        return "TILE_DESTROYED_";
    case AchievementReport::ProgressionEvent:
        return "PROGRESSION_EVENT_";
    }
    return {};
}

} // namespace

void AchievementCondition::Complete() {
    if (!_isCompleted.exchange(true)) {
        OnComplete.Raise(*this);
    }
}

void AchievementCondition::Load(bool completed, float) {
    _isCompleted = completed;
}

void CountingCondition::Add(float amount) {
    // Clamping yields exactly _maxValue, so the equality test holds: 24 plus 3 with a maximum of
    // 25 gives 25.
    _value = Clamp(_value + amount, 0.0f, _maxValue);
    if (_value == _maxValue) {
        Complete();
    }
}

void CountingCondition::Complete() {
    // Filled before the event, so that listeners see a full counter.
    _value = _maxValue;
    AchievementCondition::Complete();
}

void CountingCondition::Clear() {
    _value = 0;
    AchievementCondition::Clear();
}

void CountingCondition::Load(bool completed, float value) {
    _value = Clamp(value, 0.0f, _maxValue);
    AchievementCondition::Load(completed, value);
}

// Needs at least one id. Putting another id first changes the stored name.
ReportedCondition::ReportedCondition(AchievementReport report, std::span<const int> ids)
    : AchievementCondition(fmt::format("{}{}", Prefix(report), ids.front())), _report(report),
      _ids(ids.begin(), ids.end()) {}

bool ReportedCondition::WaitsFor(AchievementReport report, int id) const {
    return report == _report && std::ranges::find(_ids, id) != _ids.end();
}

} // namespace sod
