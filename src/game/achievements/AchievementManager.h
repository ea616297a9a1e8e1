#pragma once

#include "base/core/GameEvent.h"

#include "content/localization/LocalizedText.h"

namespace sod {

class Achievement {
public:
    std::string Name;
    LocalizedText FriendlyName;
};

/// One of the things that an achievement asks for.
class AchievementCondition {
public:
    void Complete();
};

class AchievementManager {
public:
    void Save();
    Achievement* GetAchievement(std::string_view achievementName);
    /// Null when either is not registered.
    AchievementCondition* GetCondition(std::string_view achievementName, std::string_view conditionName);

    int GetIconIndex(std::string_view achievementName) const;
    GameEvent<Achievement&> OnAchievementCompleted;
};

} // namespace sod
