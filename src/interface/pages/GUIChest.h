#pragma once

#include "interface/pages/SlotTouch.h"

namespace sod {

/// The forty slots of the container that the player has open.
class GUIChest : public SlotTouch {
public:
    /// The values of `Player::chest` that are not chests of the world.
    enum Container { Closed = -1, PiggyBank = -2, Safe = -3, DefendersForge = -4, VoidVault = -5 };

    /// The piggy bank's while nothing is open.
    static std::span<Item> OpenItems();
    static std::string GetTitle();
    /// Closes a chest whose tile is no more.
    static void CloseIfGone();

    void Draw();
    void LoadPageRegion();
    bool HasFocus() const;
    Item& GetSelectedItem() const;
    void EquipChestItem();
    /// Tells the server about the selected slot.
    void UpdateSelectedItem() const;

    int itemSelected = 0;

private:
    void DrawSlots();
    SlotRef At(int slot);
    void Select(SlotRef at);
    void ItemOver(int slot);
    void ItemDraw(int slot, Vector2 position, float scale);

    /// What the interface editor shows.
    List<Item> dummySlots;
};

} // namespace sod
