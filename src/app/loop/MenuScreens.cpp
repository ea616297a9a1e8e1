/*
 * Chooses what a menu frame shows, one thing at most. A question from GUIReturnToTouch keeps
 * everything else away, then come warnings and the state of the connection, and only then the page
 * that a table gives for menuMode. A page that fails with a file error sends the primary user to
 * the error page. The sprite batch must be open on entry and is left open for the caller to end.
 */
#include "app/loop/MenuScreens.h"

#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/NetMode.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Netplay.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/menus/Confirmations.h"
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUIMainMenu.h"
#include "interface/menus/GUIMultiplayerHost.h"
#include "interface/menus/GUIMultiplayerJoin.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/GUINetPlayStatusMenu.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUIWorldCreateMenu.h"
#include "interface/menus/GUIWorldGenerateMenu.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/Notices.h"
#include "interface/menus/Warnings.h"

namespace sod::Main {
namespace {

// Hands the condition back, so that a chain of calls joined by "or" ends at the first one that
// draws.
template <class Screen>
bool DrawIf(bool shown, const Screen& screen) {
    if (shown) {
        screen->Draw();
    }
    return shown;
}

bool DrawWarningOrConnection(GUIInstance& gui) {
    const int mode = menuMode();
    // A pure client matches in every mode, so the pages of kScreens are not reached while the game
    // is one.
    const bool connecting =
        NetClientOnly() || mode == MenuModes::NetStatus || (mode == MenuModes::Status && Netplay::LostConnection);
    // The order is the priority. The password prompt stands before the connection status, because
    // a pure client also counts as connecting and would otherwise see the status instead of the
    // prompt.
    return DrawIf(gui.GUILowDiskSpacePopup->WarningDisplayed, gui.GUILowDiskSpacePopup) ||
           DrawIf(gui.GUILowMemoryPopup->WarningDisplayed, gui.GUILowMemoryPopup) ||
           DrawIf(gui.GUILowMemorySetttings->WarningDisplayed, gui.GUILowMemorySetttings) ||
           DrawIf(gui.GUIPlayerAndGameModeMismatch->WarningDisplayed, gui.GUIPlayerAndGameModeMismatch) ||
           DrawIf(!UserFilesReadable(), gui.GUIFileSyncInProgress) ||
           DrawIf(mode == MenuModes::RequestedPassword, gui.GUIMultiplayerServerRequestedPassword) ||
           DrawIf(connecting, gui.GUINetPlayStatusMenu);
}

void RestartBatch() {
    // What has been drawn so far goes out with the old batch, and later sprites use UIScaleMatrix.
    // End and Begin stay paired, which leaves one batch open for DrawMenu to end.
    spriteBatch->End();
    spriteBatch->Begin(SpriteSortMode::Deferred, nullptr, nullptr, nullptr, nullptr, nullptr, UIScaleMatrix);
}

void DrawTitle(GUIInstance& gui) {
    if (gui.GUISettings->Visible()) {
        RestartBatch();
        gui.GUISettings->Draw();
    } else {
        // The main menu uses the batch that is already open; the new one then serves what follows,
        // such as the button's name and the fade.
        gui.GUIMainMenu->Draw();
        RestartBatch();
    }
}

template <auto Screen>
void DrawScreen(GUIInstance& gui) {
    (gui.*Screen)->Draw();
}

// A mode without a row draws nothing. The title has a function of its own because it picks between
// two pages and restarts the batch.
constexpr std::pair<int, void (*)(GUIInstance&)> kScreens[] = {
    {MenuModes::Title, DrawTitle},
    {MenuModes::PlayerSelect, DrawScreen<&GUIInstance::GUIPlayerSelectMenu>},
    {MenuModes::PlayerCreate, DrawScreen<&GUIInstance::GUIPlayerCreateMenu>},
    {MenuModes::PlayerName, DrawScreen<&GUIInstance::GUIPlayerNameMenu>},
    {MenuModes::DeletePlayer, DrawScreen<&GUIInstance::GUIDeletePlayer>},
    {MenuModes::WorldSelect, DrawScreen<&GUIInstance::GUIWorldSelectMenu>},
    {MenuModes::WorldName, DrawScreen<&GUIInstance::GUIWorldNameMenu>},
    {MenuModes::DeleteWorld, DrawScreen<&GUIInstance::GUIDeleteWorld>},
    {MenuModes::Status, DrawScreen<&GUIInstance::GUIStatusMenu>},
    {MenuModes::DeleteServer, DrawScreen<&GUIInstance::GUIDeleteDedicatedServer>},
    {MenuModes::Error, DrawScreen<&GUIInstance::GUIErrorScreen>},
    {MenuModes::WorldCreate, DrawScreen<&GUIInstance::GUIWorldCreateMenu>},
    {MenuModes::LoadBackup, DrawScreen<&GUIInstance::GUIWorldLoadBackup>},
    {MenuModes::NoBackup, DrawScreen<&GUIInstance::GUIWorldNoBackup>},
    {MenuModes::QuitConfirm, DrawScreen<&GUIInstance::GUIQuitConfirm>},
    {MenuModes::WorldGenerate, DrawScreen<&GUIInstance::GUIWorldGenerateMenu>},
    {MenuModes::Achievements, DrawScreen<&GUIInstance::GUIAchievementsMenu>},
    {MenuModes::Lobby, DrawScreen<&GUIInstance::GUIMultiplayerLobby>},
    {MenuModes::Host, DrawScreen<&GUIInstance::GUIMultiplayerHost>},
    {MenuModes::Join, DrawScreen<&GUIInstance::GUIMultiplayerJoin>},
    {MenuModes::ResetSettings, DrawScreen<&GUIInstance::GUIResetSettings>},
    {MenuModes::WaitingForHost, DrawScreen<&GUIInstance::GUIMultiplayerWaitingHost>},
    {MenuModes::Credits, DrawScreen<&GUIInstance::GUICredits>},
};

/// Whatever a page could not write must not look as if it had been; the lists are read again on the way back.
void DrawOrReport(void (*draw)(GUIInstance&), GUIInstance& gui) {
    try {
        draw(gui);
    } catch (const IOException& failure) {
        // The way back from the report would end the others' game.
        if (!IsPrimaryUser()) {
            throw;
        }
        Log::Error("{}", failure.what());
        statusText = Language::GetTextValue("Error.SaveFailed", failure.what());
        // Shows on the next draw, since the page for this frame has been picked already.
        menuMode() = MenuModes::Error;
    }
}

} // namespace

void DrawMenuScreen() {
    GUIInstance& gui = Deref(GUIInstance::Active);
    if (gui.GUIReturnToTouch->Asks() || DrawWarningOrConnection(gui)) {
        return;
    }
    for (const auto& [mode, draw] : kScreens) {
        // The return matters: DrawOrReport may have set menuMode to Error, and a loop that went on
        // could match that later row and draw a second page in the same frame.
        if (mode == menuMode()) {
            return DrawOrReport(draw, gui);
        }
    }
}

} // namespace sod::Main
