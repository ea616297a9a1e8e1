/*
 * Declares equipment focus and a static test for storing an item.
 */
#pragma once

namespace sod {

class Item;

class GUIEquipment {
public:
    bool HasFocus() const;
    static bool CanBeStored(const Item& item);
};

} // namespace sod
