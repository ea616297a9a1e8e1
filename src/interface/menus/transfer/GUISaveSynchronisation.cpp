/*
 * Opens, draws and closes the transfer of saves, choosing one of three views on each frame. Open
 * creates the manager and Draw does nothing without it. While the manager looks for a connection
 * the device list is shown; while it connects or an operation runs, a status with a cancel button;
 * otherwise the file list.
 */
#include "interface/menus/transfer/GUISaveSynchronisation.h"

#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/state/LocalUserGameState.h"
#include "game/transfer/SaveSynchronisationManager.h"
#include "interface/layouts/SaveSynchronisation_Layouts.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/transfer/TransferLists.h"

namespace sod {

using namespace Menus;

namespace {

struct Screens {
    GUISaveSynchronisation_Lobby devices;
    GUISaveSynchronisation_FileList files;
};

/// Kept between visits, with what was chosen.
std::unique_ptr<Screens> screens;

/// True when the player wants no more of it.
bool DrawStatus(const std::string& text) {
    // Static, so that each button's scale carries over from one frame to the next.
    static float statusScale = 1;
    static float cancelScale = 1;
    SaveSyncStatus_Layout& layout = *SaveSyncStatus_Layout::Instance;
    Navigation().CurrentNavigationItem = nullptr;
    RestartBatch();
    GUIStringButton::DrawButton(layout.Status, text, statusScale);
    return DrawActionButton(UIAction(LinkedControlType::Action2), layout.Cancel,
                            Language::GetTextValue(MenuText::Cancel), cancelScale) ||
           EscapeReleased();
}

} // namespace

void GUISaveSynchronisation::Open() {
    // In a world the saves are in use.
    if (!Main::gameMenu()) {
        return;
    }
    Enabled = true;
    // Made on the first opening and not released by Close, unlike the manager, which is new for
    // each visit.
    if (!screens) {
        screens = std::make_unique<Screens>();
    }
    if (!SaveSynchronisationManager::Instance) {
        SaveSynchronisationManager::Instance = std::make_unique<SaveSynchronisationManager>();
    }
    SaveSynchronisationManager::Instance->Startup();
}

void GUISaveSynchronisation::Close() {
    if (SaveSynchronisationManager::Instance) {
        SaveSynchronisationManager::Instance->Shutdown();
        SaveSynchronisationManager::Instance.reset();
    }
    Enabled = false;
}

void GUISaveSynchronisation::Draw() {
    if (!SaveSynchronisationManager::Instance) {
        return;
    }
    using State = SaveSynchronisationManager::ConnectionState;
    SaveSynchronisationManager& manager = *SaveSynchronisationManager::Instance;
    // Runs before the state is read, so the view chosen below fits what has just arrived.
    manager.Update();
    if (manager.IsLookingForConnection()) {
        screens->devices.Draw();
        // The lobby may have closed the transfer while drawing, which destroys the manager, so the
        // reference must not be used after this.
        return;
    }

    const auto& operation = manager.ActivePeer().CurrentOperation;
    const bool connecting = manager.ClientState == State::Connecting;
    // A missing operation counts as finished. The status below can therefore use operation freely
    // once connecting has been ruled out.
    if (!connecting && (!operation || operation->IsComplete)) {
        screens->files.Draw();
    } else if (DrawStatus(connecting ? Language::GetTextValue("SaveTransfer.Connecting") : operation->GetStatus())) {
        manager.Restart();
    }
}

} // namespace sod
