#pragma once

#include "interface/pages/RecipeCells.h"

namespace sod {

class Item;

/// Lists whatever the player carries or wears that can take a prefix, and leads to the popup that rolls a new one.
class GUIReforge {
public:
    static bool IsReforgeable(const Item& item);

    void Draw();
    void DrawReforge();
    void LoadPageRegion();
    void RefreshItems();
    bool Collapsed() const;
    bool HasFocus() const;

    /// The selected item, or an empty one.
    Item& ReforgeItem();
    /// In copper.
    int64_t ReforgeCost();

    /// Slots, counted on through the inventory, the armour and the tools worn.
    List<int> _reforgeItems;
    RecipeCells::Scroll Scroll;

private:
    static Item& ItemAt(int slot);
    void ReforgeItemOver(int cell);
    void ReforgeItemDraw(int cell, Vector2 position, float scale) const;

    /// A slot and not a place in the list, which changes with every item that is picked up.
    int _selectedSlot = -1;
    int cursorOver = -1;
    float reforgeActionScale = 1;
};

} // namespace sod
