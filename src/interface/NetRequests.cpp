/*
 * Carries what the network code reports to the interface, and hands a few settings back. Traffic
 * counts go to the active diagnostics display, while page requests go through GUIInstance::Active
 * and are dropped when it is null. Sky entities take a different path: they are queued and spawned
 * later on the main thread.
 */
#include "content/ids/MenuID.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/BackgroundChangeFlashInfo.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/InterfaceRequests.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/NetDiagnostics.h"
#include "interface/menus/GUINetPlayStatusMenu.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/sky/ambience/AmbientSky.h"

namespace sod::NetRequests {
namespace {

// Holds the null check for the three page requests below, so they can be called with no interface.
void OpenPages(PageCategory left, PageCategory right) {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIPageIcons->OpenUI(left, right);
    }
}

} // namespace

void CountReadMessage(int message, int length) {
    Main::ActiveNetDiagnosticsUI().CountReadMessage(message, length);
}

void CountSentMessage(int message, int length) {
    Main::ActiveNetDiagnosticsUI().CountSentMessage(message, length);
}

void CountReadModuleMessage(int module, int length) {
    Main::ActiveNetDiagnosticsUI().CountReadModuleMessage(module, length);
}

void CountSentModuleMessage(int module, int length) {
    Main::ActiveNetDiagnosticsUI().CountSentModuleMessage(module, length);
}

void ResetTraffic() {
    Main::ActiveNetDiagnosticsUI().Reset();
}

void AskForPassword() {
    // The menu mode and the input are set whether or not an interface is active; only the editing
    // flag depends on one.
    Main::menuMode() = MenuID::ServerPasswordRequested;
    Main::clrInput();
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIMultiplayerServerRequestedPassword->editingServerPassword = true;
    }
}

void OpenChestPage() {
    OpenPages(PageCategory::Inventory, PageCategory::Chest);
}

void OpenDisplayDollPage() {
    OpenPages(PageCategory::Inventory, PageCategory::DisplayDoll);
}

void OpenHatRackPage() {
    OpenPages(PageCategory::Inventory, PageCategory::HatRack);
}

void OpenSignPage() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIPageIcons->Close(false);
    }
    // Stands outside the check, so the keyboard is closed even when there are no pages to close.
    Main::CloseKeyboard();
}

void ReleasePageFocus() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIPageIcons->excludeFocus = false;
    }
}

void OnFinishedConnecting() {
    Main::FixUIScale();
    Main::TrySetPreparationState(Main::WorldPreparationState::ProcessingData);
}

bool HighlightsNewItems() {
    return LocalUserGameState::Current().HighlightNewItems;
}

int WireToolMode() {
    return static_cast<int>(WiresUI::Settings::ToolMode());
}

// The mode crosses as a plain int and is cast straight back, so pass only a value that
// MultiToolMode has, such as one obtained from WireToolMode().
void SetWireToolMode(int mode) {
    WiresUI::Settings::ToolMode() = static_cast<MultiToolMode>(mode);
}

void SpawnSkyEntity(int player, SkyEntityType type, int seed) {
    // Captures by value because the parameters are gone once this function returns, and the action
    // may run after that. The player slot is looked up when the action runs, not when it is
    // queued.
    Main::QueueMainThreadAction([=] {
        const SkyManager* skies = SkyManager::Instance;
        // The result is null if there is no sky manager or if the entry is not an AmbientSky, and
        // the spawn is then skipped.
        if (auto* sky = skies ? dynamic_cast<AmbientSky*>((*skies)["Ambience"]) : nullptr) {
            sky->Spawn(Main::player[player], type, seed);
        }
    });
}

void OnBackdropsChanged() {
    WorldGen::BackgroundsCache.UpdateCache();
}

} // namespace sod::NetRequests
