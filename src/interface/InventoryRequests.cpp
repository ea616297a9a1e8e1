#include "game/player/inventory/InventoryRequests.h"

#include "game/player/PlayerRequests.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

void GUI::RefreshCraftingGrid() {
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

bool GUI::WasStackSplit() {
    const GUIInstance* gui = GUIInstance::Active;
    return gui != nullptr && (gui->GUIInventorySplitStack->WasSplit() || gui->GUIChestSplitStack->WasSplit());
}

} // namespace sod
