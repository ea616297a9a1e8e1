/*
 * Runs the bestiary page through its Enabled flag: Open sets it, Close clears it, and Draw closes
 * the page once the player leaves the shared screen.
 */
#include "interface/pages/GUIBestiary.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/MenuControls.h"
#include "pending/interface/menus/UnbuiltScreen.h"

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

void GUIBestiary::Draw() {
    Pending();
    if (DrawUnbuiltScreen()) {
        Close();
        // Leaving leads back to the pause settings menu, which has to be enabled here because
        // Close() only clears this page's own flag.
        Menus::Gui().GUISettingsPauseMenu->Enabled = true;
    }
}

} // namespace sod
