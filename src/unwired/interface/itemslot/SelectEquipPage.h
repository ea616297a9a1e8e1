#pragma once

namespace sod {

class Item;

} // namespace sod

namespace sod::ItemSlot {

void SelectEquipPage(const Item& item);

} // namespace sod::ItemSlot
