/*
 * Passes requests from the rest of the game on to the active user's interface, each going to the
 * page that handles it. With no active instance the actions do nothing and the questions answer
 * false, so callers need no check of their own.
 */
#include "gui/InventoryRequests.h"

#include "game/state/LocalUserGameState.h"
#include "gui/PlayerRequests.h"
#include "gui/core/GUIInstance.h"
#include "gui/hud/GUIMouseItem.h"
#include "gui/navigation/GUIControllerNavigationController.h"
#include "gui/pages/GUIChestSplitStack.h"
#include "gui/pages/GUICrafting.h"
#include "gui/pages/GUIInventorySplitStack.h"
#include "gui/pages/GUIPageIcons.h"

namespace sod {

void GUI::RefreshCraftingGrid() {
    // The grid is refreshed only while the inventory is open; at other times the request is
    // dropped, not kept for later.
    if (GUIInstance::Active != nullptr && Main::playerInventory()) {
        GUIInstance::Active->GUICrafting->RefreshGridNav();
    }
}

void GUI::CloseAllPages() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIPageIcons->Close(true);
    }
}

void GUI::ClearNavigationFocus() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem = nullptr;
    }
}

bool GUI::IsMouseItemHoldDrag() {
    return GUIInstance::Active != nullptr && GUIInstance::Active->GUIMouseItem->BeingDragged();
}

// A split on either the inventory or the chest counts; the chest is asked only when the inventory
// says no.
bool GUI::WasStackSplit() {
    const GUIInstance* gui = GUIInstance::Active;
    return gui != nullptr && (gui->GUIInventorySplitStack->WasSplit() || gui->GUIChestSplitStack->WasSplit());
}

} // namespace sod
