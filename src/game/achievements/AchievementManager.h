#pragma once

#include "base/core/GameEvent.h"

#include "content/localization/LocalizedText.h"

namespace sod {

class Achievement {
public:
    std::string Name;
    LocalizedText FriendlyName;
};

class AchievementManager {
public:
    void Save();
    Achievement* GetAchievement(std::string_view achievementName);

    int GetIconIndex(std::string_view achievementName) const;
    GameEvent<Achievement&> OnAchievementCompleted;
};

} // namespace sod
