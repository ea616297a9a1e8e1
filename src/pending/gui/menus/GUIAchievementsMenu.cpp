#include "gui/menus/GUIAchievementsMenu.h"

namespace sod {

void GUIAchievementsMenu::Draw() {
    Pending();
}

} // namespace sod
