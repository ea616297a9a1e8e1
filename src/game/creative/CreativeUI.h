#pragma once

#include "game/items/Item.h"

namespace sod {

/// Journey mode's menu.
class CreativeUI {
public:
    void Reset();
    /// Slot 0 holds the item offered for research.
    Item& GetItemByIndex(int itemSlotIndex) { return _itemSlotsForUI[itemSlotIndex]; }
    void SetItembyIndex(const Item& item, int itemSlotIndex) { _itemSlotsForUI[itemSlotIndex] = item; }
    void ToggleMenu();
    void CloseMenu();

    bool IsShowingResearchMenu() const;
    void SwapItem(Item& item);
    void SacrificeItemInSacrificeSlot();

private:
    Array<Item, 1> _itemSlotsForUI{};
};

namespace Main {

/// The current user's.
CreativeUI& CreativeMenu();

} // namespace Main

} // namespace sod
