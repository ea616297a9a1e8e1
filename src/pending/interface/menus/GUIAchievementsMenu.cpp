/*
 * Opens achievements over the world or from the menus, and goes back to where the player came
 * from.
 */
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/MenuControls.h"
#include "pending/interface/menus/UnbuiltScreen.h"

namespace sod {

void GUIAchievementsMenu::Open(BackTo backTo, int) {
    Pending();
    if (backTo == BackTo::World) {
        Main::inFancyUI() = true;
    } else {
        Main::menuMode() = MenuModes::Achievements;
    }
}

void GUIAchievementsMenu::Back() {
    Pending();
    Main::inFancyUI() = false;
    // Only the main menu needs its mode reset; in a world, clearing inFancyUI is enough.
    if (Main::gameMenu()) {
        Main::menuMode() = MenuModes::Title;
    }
}

void GUIAchievementsMenu::Draw() {
    Pending();
    if (DrawUnbuiltScreen()) {
        Back();
        // In a world gameMenu is false, so this enables the pause menu.
        Menus::Gui().GUISettingsPauseMenu->Enabled = !Main::gameMenu();
    }
}

void GUIAchievementsMenu::GotoAchievement(Achievement*) {
    Pending();
}

} // namespace sod
