/*
 * Lookups by name find no achievement or condition, and saving and completion only call Pending().
 */
#include "game/achievements/AchievementManager.h"

namespace sod {

Achievement* AchievementManager::GetAchievement(std::string_view) {
    Pending();
    return {};
}

AchievementCondition* AchievementManager::GetCondition(std::string_view, std::string_view) {
    Pending();
    return nullptr;
}

void AchievementCondition::Complete() {
    Pending();
}

void AchievementManager::Save() {
    Pending();
}

// Gives 0 for any name, which cannot be told apart from a real first index.
int AchievementManager::GetIconIndex(std::string_view) const {
    Pending();
    return {};
}

} // namespace sod
