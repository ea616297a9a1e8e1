/*
 * Draws either the pause menu or the unbuilt screen, and hides the settings when the latter
 * reports true.
 */
#include "gui/menus/GUISettingsOverlay.h"
#include "gui/menus/GUISettings.h"
#include "gui/menus/GUISettingsPauseMenu.h"
#include "gui/menus/MenuControls.h"
#include "pending/gui/menus/UnbuiltScreen.h"

namespace sod {

void GUISettingsOverlay::Init() {
    Pending();
}

void GUISettingsOverlay::SetCategory(Category) {
    Pending();
}

// The batch is restarted before either branch draws. An enabled pause menu takes precedence, so
// the unbuilt screen is neither drawn nor able to trigger Shutdown() in that call.
void GUISettingsOverlay::Draw() {
    Pending();
    Menus::RestartBatch();
    if (Menus::Gui().GUISettingsPauseMenu->Enabled) {
        Menus::Gui().GUISettingsPauseMenu->Draw();
    } else if (DrawUnbuiltScreen()) {
        Shutdown();
    }
}

void GUISettingsOverlay::Close() {
    Pending();
}

void GUISettingsOverlay::Shutdown() {
    Pending();
    Menus::Gui().GUISettings->SetVisible(false);
}

void GUISettingsOverlay::LooseFocus() {
    Pending();
}

} // namespace sod
