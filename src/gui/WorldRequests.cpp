/*
 * Carries requests made around entering and leaving a world to the active user's interface. The
 * two checks take a continuation: with an interface it is handed to a popup, and without one it
 * runs at once, before the call returns. The other requests do nothing when there is no interface.
 */
#include "gui/WorldRequests.h"

#include "gui/core/GUIInstance.h"
#include "gui/menus/GUISettings.h"
#include "gui/menus/GUISettingsPauseMenu.h"
#include "gui/menus/Warnings.h"
#include "gui/pages/GUIPageIcons.h"
#include "input/touch/GUIVirtualInputController.h"

// A server and the world tool have no interface: there is nobody to warn, and nothing to close.

namespace sod::GUIWorldRequests {

void CheckDiskSpace(std::function<void()> continueAction) {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUILowDiskSpacePopup->CheckDiskSpace(std::move(continueAction));
    } else {
        // Without this call the caller's work would never go on when there is no interface. The
        // function must not be empty, as calling an empty std::function throws
        // std::bad_function_call.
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

// Closing the pages is not relied on to hide the settings, so the settings screen and the pause
// menu are each switched off as well.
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

} // namespace sod::GUIWorldRequests
