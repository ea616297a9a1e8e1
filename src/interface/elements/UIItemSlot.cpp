/*
 * Shows items in the interface, either as a slot the player can use or as a plain icon. The slot
 * works on the caller's item by reference, while the icon keeps an item of its own.
 */
#include "interface/elements/UIItemSlot.h"

#include "framework/graphics/SpriteBatch.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "interface/elements/UIElement.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/SlotRules.h"

namespace sod {

UIItemSlot::UIItemSlot(std::span<Item> itemArray, int itemIndex, int itemSlotContext)
    : _item(ItemSlot::At(itemArray, itemIndex)), _itemSlotContext(itemSlotContext) {
    Width = Height = StyleDimension::FromPixels(48);
}

void UIItemSlot::DrawSelf(SpriteBatch& spriteBatch) {
    // Input is handled during drawing and before the slot is painted, so a change to the item
    // shows in the same draw.
    if (IsMouseHovering) {
        Main::LocalPlayer().mouseInterface = true;
        ItemSlot::Handle({&_item, 1}, _itemSlotContext, 0);
    }
    // The offset follows the inventory scale: at 0.5 the slot starts 13 pixels left of and above
    // the centre.
    ItemSlot::Draw(spriteBatch, _item, _itemSlotContext,
                   GetDimensions().Center() - Vector2(26, 26) * Main::inventoryScale());
}

UIItemIcon::UIItemIcon(Item item, bool blackedOut) : _item(std::move(item)), _blackedOut(blackedOut) {
    Width = Height = StyleDimension::FromPixels(32);
}

void UIItemIcon::DrawSelf(SpriteBatch& spriteBatch) {
    ItemSlot::DrawItemIcon(_item, ItemSlot::Context::InWorld, spriteBatch, GetDimensions().Center(), _item.scale, 32,
                           _blackedOut ? Color::Black : Color::White);
}

} // namespace sod
