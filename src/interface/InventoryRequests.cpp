/*
 * Answers questions about the item on the mouse pointer and passes a few inventory requests on to
 * the active interface. Without an interface the refresh and carry requests do nothing.
 * ShouldReturnMouseItem builds on the smaller queries, so a change to one of those also changes
 * when the item goes back.
 */
#include "game/state/requests/InventoryRequests.h"

#include "framework/input/Mouse.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Item.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/PlayerRequests.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/input/cursors/Cursor.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/menus/GUISettings.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIInventorySplitStack.h"

namespace sod {

void GUI::RefreshCraftingGrid() {
    if (GUIInstance::Active != nullptr && Main::playerInventory()) {
        GUIInstance::Active->GUICrafting->RefreshGridNav();
    }
}

bool GUI::IsMouseItemHoldDrag() {
    return GUIInstance::Active != nullptr && GUIInstance::Active->GUIMouseItem->BeingDragged();
}

bool GUI::IsMouseItemHeld() {
    // With the inventory closed no cursor is fetched, and the answer is then false.
    const Cursor* cursor = Main::playerInventory() ? Deref(XNAUIInputLayer::Instance).GetUICursor() : nullptr;
    if (cursor == nullptr) {
        return false;
    }
    constexpr int kRightButton = 1;
    // The release counts as well as the press, just as WasDown does for the cursor below.
    const bool rightButton = GUI::IsKeyboardEnabled() && (XNAEmberRunner::GetMouseButton(kRightButton) ||
                                                          XNAEmberRunner::GetMouseButtonUp(kRightButton));
    // An item that is not being dragged counts as held without any button. For a dragged one, Down
    // false and WasDown true still gives true; once both are false and the right button is idle,
    // the result is false.
    return cursor->Down || cursor->WasDown || rightButton || !IsMouseItemHoldDrag();
}

void GUI::CarryMouseItem() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIMouseItem->BeginDrag(false);
    }
}

bool GUI::IsSettingsOpen() {
    return GUIInstance::Active != nullptr && GUIInstance::Active->GUISettings->Visible();
}

bool GUI::ShouldReturnMouseItem() {
    if (!Main::playerInventory() || IsSettingsOpen() || Main::mouseItem().favorited || WasStackSplit() ||
        Deref(GUIInputRegionManager::Instance).IsPositionOverUI(Mouse::GetUICursorPosition())) {
        return true;
    }
    // An active controller normally sends the item back. If the mode is locked and the item is
    // being dragged, dragsWithController is true and the answer is false even then.
    const bool dragsWithController = XNAEmberRunner::ControllerModeLocked() && IsMouseItemHoldDrag();
    return !dragsWithController && GUI::IsControllerActive();
}

bool GUI::WasStackSplit() {
    const GUIInstance* gui = GUIInstance::Active;
    return gui != nullptr && (gui->GUIInventorySplitStack->WasSplit() || gui->GUIChestSplitStack->WasSplit());
}

} // namespace sod
