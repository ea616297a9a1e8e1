#pragma once

namespace sod {

class Item;

class GUIEquipment {
public:
    static bool CanBeStored(const Item& item);
};

} // namespace sod
