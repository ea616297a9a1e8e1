/*
 * Draws the trash slot as an item grid and turns presses on it into clicks on the local player's
 * trashItem. Each Draw clears the two hover flags, lets the grid call back into ItemOver and
 * ItemDraw, and then settles any drag that began on the slot. ItemOver sets the flags that
 * ItemDraw reads for its highlights, while itemDragStart alone carries over from frame to frame.
 */
#include "interface/pages/GUITrashCan.h"

#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/Palette.h"
#include "game/state/requests/InventoryRequests.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/TrashCan_Layout.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {
namespace {

using namespace Page;

// Recipes are looked up again because the click can change which items the player has at hand.
void ClickBin() {
    ItemSlot::LeftClick(Main::LocalPlayer().trashItem, ItemSlot::Context::TrashItem);
    FindRecipes();
}

} // namespace

void GUITrashCan::Draw() {
    overTrashCan = cursorOverTrashCan = false;
    const TrashCan_Layout& layout = TrashCan_Layout::Instance();
    GUIItemGrid::Draw(
        layout.TrashGrid, UniformScale(layout.ItemScale), [this](int) { ItemOver(); },
        [this](const ItemGrid_Layout&, int, Vector2 position, float scale) { ItemDraw(position, scale); });

    // A press only arms the drag. The item is picked up once the pointer has left the slot with
    // the button still down, so press and release on the slot leaves it there. A pad has no such
    // travel and clicks in the same Draw.
    itemDragStart = itemDragStart && Main::mouseLeft() && !HoldingItem();
    if (itemDragStart && (!overTrashCan || PadActive())) {
        itemDragStart = false;
        ClickBin();
    }
}

void GUITrashCan::ItemOver() {
    Item& trashItem = Main::LocalPlayer().trashItem;
    cursorOverTrashCan = true;

    // The finger that has just split a stack is lifted over whatever lay under the popup.
    if (DroppingItem()) {
        overTrashCan = !GUI::WasStackSplit();
        if (overTrashCan) {
            ClickBin();
        }
    } else if (FreshPress() && trashItem.type != ItemID::None) {
        itemDragStart = overTrashCan = true;
    } else {
        overTrashCan = (HoldingItem() || itemDragStart) && !GUI::WasStackSplit();
    }
    ItemSlot::MouseHover(trashItem, ItemSlot::Context::TrashItem);
}

void GUITrashCan::ItemDraw(Vector2 position, float scale) const {
    const TrashCan_Layout& layout = TrashCan_Layout::Instance();
    const bool hasFocus = Gui().GUIInventory->HasFocus();
    if (cursorOverTrashCan) {
        ItemSlot::CursorHighlight = hasFocus;
    }
    if (overTrashCan || (cursorOverTrashCan && PadMode())) {
        ItemSlot::SetSelectHighlight(hasFocus, layout.ItemHighlightScale);
    }

    // Both values are shared by other slots, so they are replaced only until this function
    // returns.
    const ScopedValue tint(Main::inventoryBack, layout.BackingColour);
    const ScopedValue slotScale(Main::inventoryScale(), scale);
    ItemSlot::Draw(*Main::spriteBatch, Main::LocalPlayer().trashItem, ItemSlot::Context::TrashItem, position);
}

} // namespace sod
