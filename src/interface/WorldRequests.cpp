/*
 * Passes world events to the interface: checks before continuing, closing everything, and updates
 * for the world list. The two checks always take a continuation. With an interface it is handed to
 * a popup, and without one it runs at once, so a caller should put its next step in the
 * continuation and not after the call.
 */
#include "game/state/requests/WorldRequests.h"

#include "framework/platform/users/LocalUsers.h"
#include "game/state/CaptureManager.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/Warnings.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUIPageIcons.h"

// A server and the world tool have no interface: there is nobody to warn, and nothing to close.

namespace sod::GUIWorldRequests {

void CheckDiskSpace(std::function<void()> continueAction) {
    if (GUIInstance* gui = GUIInstance::Active) {
        // The action is moved away here, so continueAction must not be used after this call.
        gui->GUILowDiskSpacePopup->CheckDiskSpace(std::move(continueAction));
    } else {
        continueAction();
    }
}

void CheckMemoryForLargeWorld(std::function<void()> continueAction) {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUILowMemoryPopup->CheckMemoryAction(GUILowMemoryPopup::MemoryAction::PlayLarge,
                                                  std::move(continueAction));
    } else {
        continueAction();
    }
}

void CloseDuplication() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIPageIcons->rightUseDuplication = false;
    }
}

void CloseInterface() {
    GUIInstance* const gui = GUIInstance::Active;
    // Returning here skips the whole sequence, including the Main flags at the end.
    if (gui == nullptr) {
        return;
    }
    Main::CloseKeyboard();
    gui->GUISettings->ShutdownUI();
    gui->CloseDialoguesAndPopups();
    gui->CloseNonPageDialogues();
    gui->GUIPageIcons->Close(true);
    gui->GUIVirtualInputController->Hide();
    // Only the primary user puts the capture manager away; when another local user's interface
    // closes, it stays as it is.
    if (Main::IsPrimaryUser()) {
        CaptureManager::Instance().PutAway();
    }
    Main::ingameOptionsWindow() = false;
    Main::mapFullscreen() = false;
    // The press that leaves must not reach the menus.
    Main::mouseLeftRelease() = false;
}

void ShowInWorldList(const WorldFileData& world) {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIWorldSelectMenu->SelectAndHighlight(world);
    }
}

void ShowStatusInWorldList() {
    // The flag is static, so it can be set with no interface active and needs no check.
    GUIWorldSelectMenu::ShowsStatusText = true;
}

} // namespace sod::GUIWorldRequests
