#pragma once

namespace sod {

class Achievement;

class GUIAchievementsMenu {
public:
    enum class BackTo { FrontEnd = 0, FrontEndSettings = 2, World = 3 };

    /// `achievement` is the one to show first, or -1.
    void Open(BackTo backTo, int achievement);
    void Back();
    void Draw();

    void GotoAchievement(Achievement* achievement);
};

} // namespace sod
