#pragma once

#include "game/achievements/Achievement.h"

namespace sod {

class LocalUser;

/// One user's achievements and the file that keeps them, "achievements.dat" in the save folder.
class AchievementManager {
public:
    Achievement& Register(std::unique_ptr<Achievement> achievement, int iconIndex);

    /// Null if there is none of that name.
    Achievement* GetAchievement(std::string_view achievementName) const;
    /// Null when either is not registered.
    AchievementCondition* GetCondition(std::string_view achievementName, std::string_view conditionName) const;
    /// The picture's place in the sheet of icons.
    int GetIconIndex(std::string_view achievementName) const;
    /// In the order in which they were registered.
    List<Achievement*> CreateAchievementsList() const;

    /// Meets every condition that waits for this.
    void Report(AchievementReport report, int id);

    /// Writes the user's statistics too. Any thread; a failure is logged, and the next save tries again.
    void Save();
    void Load();
    void ClearAll();

    /// Whose they are. Guests on a split screen have none, since they share the first user's folder: they play for the
    /// session only, and find theirs again when they return with the same gamepad.
    LocalUser* User = nullptr;
    /// Raised once the achievement is saved.
    GameEvent<Achievement&> OnAchievementCompleted;

private:
    struct Entry {
        std::unique_ptr<Achievement> achievement;
        int iconIndex;
    };

    const Entry* Find(std::string_view achievementName) const;
    void AchievementCompleted(Achievement& achievement);

    std::vector<Entry> _achievements;
};

} // namespace sod
