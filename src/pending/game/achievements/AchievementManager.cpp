#include "game/achievements/AchievementManager.h"

namespace sod {

Achievement* AchievementManager::GetAchievement(std::string_view) {
    Pending();
    return {};
}

void AchievementManager::Save() {
    Pending();
}

int AchievementManager::GetIconIndex(std::string_view) const {
    Pending();
    return {};
}

} // namespace sod
