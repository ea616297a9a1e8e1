#pragma once

namespace sod {

class GUIAchievementsMenu {
public:
    void Draw();
};

} // namespace sod
