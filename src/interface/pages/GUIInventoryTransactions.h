#pragma once

namespace sod {

class Item;

/// What the buttons beside the inventory do to the player's selected slot. Each first closes the small popups.
class GUIInventoryTransactions {
public:
    static Item& SelectedItem();

    void SellItem();
    /// Also opens a bag or turns an item into its other form.
    void EquipItem();
    void PlaceItemDoll();
    void PlaceItemHat();
    void DepositItem();
};

} // namespace sod
