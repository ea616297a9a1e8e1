/*
 * Declares the inventory page, exposing its selected item as read-only.
 */
#pragma once

namespace sod {

class Item;

class GUIInventory {
public:
    const Item* GetSelectedItem() const;
};

} // namespace sod
