/*
 * Closes the active user's pages and clears their navigation focus on request, and does nothing
 * when no interface is active.
 */
#include "gui/PlayerRequests.h"

#include "gui/core/GUIInstance.h"
#include "gui/navigation/GUIControllerNavigationController.h"
#include "gui/pages/GUIPageIcons.h"

namespace sod {

void GUI::CloseAllPages() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIPageIcons->Close(true);
    }
}

void GUI::ClearNavigationFocus() {
    if (GUIInstance* gui = GUIInstance::Active) {
        gui->GUIControllerNavigationController->CurrentNavigationItem = nullptr;
    }
}

} // namespace sod
