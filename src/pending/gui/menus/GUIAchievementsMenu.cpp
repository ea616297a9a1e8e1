/*
 * Handles drawing, opening and jumping to an achievement, ignoring the arguments passed in.
 */
#include "gui/menus/GUIAchievementsMenu.h"

namespace sod {

void GUIAchievementsMenu::Draw() {
    Pending();
}

void GUIAchievementsMenu::Open(bool, int) {
    Pending();
}

void GUIAchievementsMenu::GotoAchievement(Achievement*) {
    Pending();
}

} // namespace sod
