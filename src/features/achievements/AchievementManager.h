/*
 * Pairs an achievement's plain name with a localized one, and declares lookup by name and saving.
 */
#pragma once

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
};

} // namespace sod
