#pragma once

#include "content/localization/LocalizedText.h"
#include "game/achievements/AchievementCondition.h"

namespace sod {

/// The groups by which the lists are filtered.
enum class AchievementCategory { Slayer, Collector, Explorer, Challenger };

/// A named goal, reached once each of its conditions is.
class Achievement {
public:
    explicit Achievement(std::string_view name);
    Achievement(const Achievement&) = delete;
    Achievement& operator=(const Achievement&) = delete;

    void AddCondition(std::shared_ptr<AchievementCondition> condition);
    /// Null if there is none of that name.
    AchievementCondition* GetCondition(std::string_view conditionName) const;
    const std::vector<std::shared_ptr<AchievementCondition>>& Conditions() const { return _conditions; }

    /// Shows how many of the conditions are met.
    void UseConditionsCompletedTracker() { _countsConditions = true; }
    /// Shows the named condition's own counter.
    void UseTrackerFromCondition(std::string_view conditionName) { _tracked = GetCondition(conditionName); }
    /// How far it has come, for an achievement that shows it.
    std::optional<AchievementTracker> GetTracker() const;

    bool IsCompleted() const;
    void ClearProgress();

    const std::string Name;
    const LocalizedText FriendlyName;
    const LocalizedText Description;
    /// Its place among all that were made, by which lists are sorted.
    const int Id;
    AchievementCategory Category = AchievementCategory::Slayer;
    GameEvent<Achievement&> OnCompleted;

private:
    void NoteCompletion(AchievementCondition& condition);

    std::vector<std::shared_ptr<AchievementCondition>> _conditions;
    const AchievementCondition* _tracked = nullptr;
    bool _countsConditions = false;
};

} // namespace sod
