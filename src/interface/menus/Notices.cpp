/*
 * Draws the notice screens and acts on their few buttons in the same call. Most screens begin by
 * dropping the navigation item, draw their text and then poll their buttons, whose scales are kept
 * between frames. Leaving goes through GoTo, which is given the next menu mode and a sound. The
 * error screen does more on the way out: it retries unsaved files and takes the network session
 * down before the title appears.
 */
#include "interface/menus/Notices.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/UnsavedFiles.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "interface/layouts/ErrorScreen_Layout.h"
#include "interface/layouts/FileSyncInProgress_Layout.h"
#include "interface/layouts/LoadBackup_Layout.h"
#include "interface/layouts/StatusMenu_Layout.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/NoticeText.h"

namespace sod {

using namespace Menus;

namespace {

/// These screens have no navigator, and the last screen's must not hold the cursor over their buttons.
void BeginNotice() {
    Navigation().CurrentNavigationItem = nullptr;
    RestartBatch();
}

void ReturnToTitle() {
    GoTo(MenuModes::Title, SoundID::MenuClose);
    // The title is reached from failed or ended sessions too, so the net mode is put back to
    // single player here for every caller.
    Main::netMode = Main::kSinglePlayer;
}

void LoadBackup() {
    // An empty result means that nothing was restored, and the player returns to the list of
    // worlds. Otherwise the world is played at once, without being chosen again.
    if (WorldFile::RestoreBackup().empty()) {
        GoTo(MenuModes::WorldSelect, SoundID::MenuClose);
        return;
    }
    SoundEngine::PlaySound(SoundID::MenuOpen);
    GUIWorldSelectMenu::PlayWorld();
}

} // namespace

void GUIStatusMenu::Draw() {
    const StatusMenu_Layout& layout = *StatusMenu_Layout::Instance;
    // Unlike the other notices this one leaves the current navigation item alone, and it has no
    // button of its own.
    RestartBatch();
    DrawNoticeText(layout.Status, Main::statusText.Value(), _statusScale);
    DrawGameTips(layout.GameTip);
}

void GUIErrorScreen::Draw() {
    ErrorScreen_Layout& layout = *ErrorScreen_Layout::Instance;
    BeginNotice();
    DrawNoticeText(layout.Status, Main::statusText.Value(), _statusScale);
    if (DrawActionButton(UIAction(LinkedControlType::Action1), layout.Back, Language::GetTextValue(MenuText::Back),
                         _backScale)) {
        // Leaving first tries again to write what could not be saved. If that fails, the new
        // reason replaces the message and the screen stays, with the session untouched, so each
        // press of the button is another attempt.
        if (const std::string failure = UnsavedFiles::WriteAgain(); !failure.empty()) {
            Main::statusText = Language::GetTextValue("Error.SaveFailed", failure);
            return;
        }
        Netplay::DisconnectClientTransport();
        // The flag is set before the signal, so that whatever answers the signal already finds it
        // set. The lost connection is forgotten last, before the title is shown.
        Netplay::Disconnect = true;
        Netplay::SignalDisconnect();
        Netplay::LostConnection = false;
        ReturnToTitle();
    }
}

void GUICredits::Draw() {
    BeginNotice();
    // The button stands first in the condition, so it is drawn in every frame, whether or not
    // Escape was released.
    if (DrawActionButton(UIAction(LinkedControlType::Action2), ErrorScreen_Layout::Instance->Back,
                         Language::GetTextValue(MenuText::Back), _backScale) ||
        EscapeReleased()) {
        ReturnToTitle();
    }
}

void GUIFileSyncInProgress::Draw() {
    const FileSyncInProgress_Layout& layout = *FileSyncInProgress_Layout::Instance;
    // Nothing here reads input or changes the menu mode: the player cannot leave this screen from
    // within it.
    BeginNotice();
    GUIPanel::Draw(layout.Greyout);
    GUIPanel::Draw(layout.Backing);
    GUIStringButton::DrawButton(layout.Status, Language::GetTextValue("Mobile.FileSyncInProgress"), statusScale);
    DrawSpinner(layout.SearchingIcon);
}

void GUIWorldLoadBackup::Open() {
    // Only the mode changes, with no sound; drawing starts when the menus next show that mode.
    Main::menuMode() = MenuModes::LoadBackup;
}

void GUIWorldLoadBackup::Draw() {
    const LoadWorld& layout = LoadBackup_Layout::Instance->LoadWorld;
    BeginNotice();
    GUIStringButton::DrawButton(layout.Status, Language::GetTextValue(MenuText::WorldNotLoaded), statusScale);
    // Neither branch returns, so both buttons are drawn in every frame, even in the one in which a
    // backup is loaded.
    if (DrawButton(layout.Load, Language::GetTextValue(MenuText::LoadBackup), loadScale, false, PadActive())) {
        LoadBackup();
    }
    if (DrawButton(layout.Back, Language::GetTextValue(MenuText::Back), backScale, false, PadActive())) {
        GoTo(MenuModes::WorldSelect, SoundID::MenuClose);
    }
}

void GUIWorldNoBackup::Open() {
    Main::menuMode() = MenuModes::NoBackup;
}

void GUIWorldNoBackup::Draw() {
    WorldNoBackup& layout = LoadBackup_Layout::Instance->WorldNoBackup;
    BeginNotice();
    GUIStringButton::DrawButton(layout.Status, Language::GetTextValue(MenuText::WorldNotLoaded), statusScale);
    GUIStringButton::DrawButton(layout.Description, Language::GetTextValue(MenuText::NoBackup), descriptionScale);
    if (DrawActionButton(UIAction(LinkedControlType::Action2), layout.Back, Language::GetTextValue(MenuText::Back),
                         backScale)) {
        GoTo(MenuModes::WorldSelect, SoundID::MenuClose);
    }
}

} // namespace sod
