#pragma once

#include "interface/pages/SlotTouch.h"

namespace sod {

struct ItemGrid_Layout;

/// The fifty carried slots: the hotbar's grid and the main one.
class GUIInventory : public SlotTouch {
public:
    void Draw();
    void LoadPageRegion();
    /// Of the whole page, with its coins, ammunition and bin.
    bool HasFocus() const;
    /// The item under a gamepad's cursor, or else the one in the player's hand. Never null.
    Item* GetSelectedItem() const;

    /// An option has acted on the held item in this frame, so no other does.
    bool InHandItemActionHappened = false;

private:
    void DrawTitle() const;
    void DrawGrid(const ItemGrid_Layout& grid, int itemOffset);
    void BindHoveredSlot() const;
    void ItemOver(int slot);
    bool HandleInput(SlotRef at);
    void ItemDraw(const ItemGrid_Layout& gridLayout, int slot, Vector2 position, float scale);
};

} // namespace sod
