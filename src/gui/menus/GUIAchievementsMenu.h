/*
 * Declares a menu that opens with a return mode or goes to one achievement.
 */
#pragma once

namespace sod {

class Achievement;

class GUIAchievementsMenu {
public:
    void Draw();

    void Open(bool inGame, int returnMenuMode);
    void GotoAchievement(Achievement* achievement);
};

} // namespace sod
