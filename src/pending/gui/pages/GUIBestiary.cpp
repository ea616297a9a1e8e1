/*
 * Opens and closes the bestiary through its Enabled flag and shows the unbuilt screen while
 * drawing.
 */
#include "gui/pages/GUIBestiary.h"
#include "gui/menus/GUISettingsPauseMenu.h"
#include "gui/menus/MenuControls.h"
#include "pending/gui/menus/UnbuiltScreen.h"

namespace sod {

void GUIBestiary::LoadContent() {
    Pending();
}

void GUIBestiary::Open() {
    Pending();
    Enabled = true;
}

void GUIBestiary::Close() {
    Pending();
    Enabled = false;
}

// Leaving closes this page first, then enables the pause menu so the player lands there.
void GUIBestiary::Draw() {
    Pending();
    if (DrawUnbuiltScreen()) {
        Close();
        Menus::Gui().GUISettingsPauseMenu->Enabled = true;
    }
}

} // namespace sod
