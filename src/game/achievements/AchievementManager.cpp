/*
 * Owns the registered achievements, finds them by name and passes game reports on to their
 * conditions. A report completes matching conditions; once an achievement has all of its own, its
 * event leads to AchievementCompleted, which saves and then tells the outside listeners. Saving
 * and loading go through AchievementStore, together with the user's own data.
 */
#include "game/achievements/AchievementManager.h"

#include "framework/platform/users/LocalUser.h"
#include "game/achievements/AchievementStore.h"

namespace sod {

Achievement& AchievementManager::Register(std::unique_ptr<Achievement> achievement, int iconIndex) {
    if (Find(achievement->Name) != nullptr) {
        throw ArgumentException("There are two achievements named " + achievement->Name);
    }
    // Subscribed only after the duplicate check, so a rejected achievement is never listened to.
    achievement->OnCompleted.Add<&AchievementManager::AchievementCompleted>(*this);
    return *_achievements.emplace_back(std::move(achievement), iconIndex).achievement;
}

const AchievementManager::Entry* AchievementManager::Find(std::string_view achievementName) const {
    const auto found = std::ranges::find(
        _achievements, achievementName, [](const Entry& entry) -> std::string_view { return entry.achievement->Name; });
    return found != _achievements.end() ? &*found : nullptr;
}

Achievement* AchievementManager::GetAchievement(std::string_view achievementName) const {
    const Entry* entry = Find(achievementName);
    return entry != nullptr ? entry->achievement.get() : nullptr;
}

AchievementCondition* AchievementManager::GetCondition(std::string_view achievementName,
                                                       std::string_view conditionName) const {
    const Achievement* achievement = GetAchievement(achievementName);
    return achievement != nullptr ? achievement->GetCondition(conditionName) : nullptr;
}

int AchievementManager::GetIconIndex(std::string_view achievementName) const {
    const Entry* entry = Find(achievementName);
    // An unknown name gives 0, which is also a real icon index.
    return entry != nullptr ? entry->iconIndex : 0;
}

List<Achievement*> AchievementManager::CreateAchievementsList() const {
    List<Achievement*> all;
    for (const Entry& entry : _achievements) {
        all.Add(entry.achievement.get());
    }
    return all;
}

void AchievementManager::Report(AchievementReport report, int id) {
    for (const Entry& entry : _achievements) {
        for (const auto& condition : entry.achievement->Conditions()) {
            // One report may complete conditions in several achievements. Listeners run inside
            // these loops, so they must not add conditions, which could invalidate the iteration.
            if (!condition->IsCompleted() && condition->WaitsFor(report, id)) {
                condition->Complete();
            }
        }
    }
}

void AchievementManager::Save() {
    if (_achievements.empty()) {
        return;
    }
    // Users with an index above 0 are handed to KeepForGuest with their controller; neither the
    // store's Write nor SavePersistantData runs for them.
    if (User != nullptr && User->UserIndex > 0) {
        AchievementStore::KeepForGuest(User->ActiveController.get(), CreateAchievementsList());
        return;
    }
    AchievementStore::Write(CreateAchievementsList());
    if (User != nullptr) {
        User->SavePersistantData();
    }
}

void AchievementManager::Load() {
    AchievementStore::Read(*this);
    if (User != nullptr) {
        User->LoadPersistantData();
    }
}

void AchievementManager::ClearAll() {
    for (const Entry& entry : _achievements) {
        entry.achievement->ClearProgress();
    }
    // Clearing raises no event, so the emptied state has to be saved explicitly.
    Save();
}

void AchievementManager::AchievementCompleted(Achievement& achievement) {
    // Saved first, so the progress is handed over before any listener runs.
    Save();
    OnAchievementCompleted.Raise(achievement);
}

} // namespace sod
