#include "gui/InventoryRequests.h"

#include "game/state/LocalUserGameState.h"
#include "gui/core/GUIInstance.h"
#include "gui/pages/GUIChestSplitStack.h"
#include "gui/pages/GUICrafting.h"
#include "gui/pages/GUIInventorySplitStack.h"

namespace sod {

void GUI::RefreshCraftingGrid() {
    if (GUIInstance::Active != nullptr && Main::playerInventory()) {
        GUIInstance::Active->GUICrafting->RefreshGridNav();
    }
}

bool GUI::WasStackSplit() {
    const GUIInstance* gui = GUIInstance::Active;
    return gui != nullptr && (gui->GUIInventorySplitStack->WasSplit() || gui->GUIChestSplitStack->WasSplit());
}

} // namespace sod
