#include "game/state/requests/WorldRequests.h"

#include "interface/core/GUIInstance.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/Warnings.h"
#include "interface/pages/GUIPageIcons.h"

// A server and the world tool have no interface: there is nobody to warn, and nothing to close.

namespace sod::GUIWorldRequests {

void CheckDiskSpace(std::function<void()> continueAction) {
    if (GUIInstance* gui = GUIInstance::Active) {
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

void ClosePagesForLeaving() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIPageIcons->Close(true);
        gui->GUISettings->SetVisible(false);
        gui->GUISettingsPauseMenu->Enabled = false;
    }
}

void HideVirtualController() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIVirtualInputController->Hide();
    }
}

void ShowInWorldList(const WorldFileData& world) {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIWorldSelectMenu->SelectAndHighlight(world);
    }
}

void ShowStatusInWorldList() {
    GUIWorldSelectMenu::ShowsStatusText = true;
}

} // namespace sod::GUIWorldRequests
