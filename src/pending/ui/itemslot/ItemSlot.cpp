/*
 * Draws, lights and moves items in inventory slots. These functions leave the item, colour and
 * scale references they receive untouched, and the two that return a value give a fixed one.
 */
#include "ui/itemslot/ItemSlot.h"

namespace sod {

void ItemSlot::Draw(SpriteBatch&, Item&, int, Vector2, Color) {
    Pending();
}

// The colour and the scale are in-out references; both keep the values the caller set.
void ItemSlot::GetItemLight(Color&, float&, const Item&) {
    Pending();
}

void ItemSlot::UpdateTooltipButton(const TransactionButton_Layout&) {
    Pending();
}

void ItemSlot::UpdateInterface() {
    Pending();
}

bool ItemSlot::IsABuildingItem(const Item&) {
    Pending();
    // False for any item, so none is classed as a building item.
    return false;
}

// A span views the caller's slots, so a write through it would alter the real inventory.
void ItemSlot::PickupItemIntoMouse(std::span<Item>, int, int, Player&) {
    Pending();
}

void ItemSlot::SetGlow(int, float, bool) {
    Pending();
}

float ItemSlot::DrawItemIcon(const Item&, int, SpriteBatch&, Vector2, float, float, Color) {
    Pending();
    // Always 1, regardless of the scale or size limit passed.
    return 1;
}

} // namespace sod
