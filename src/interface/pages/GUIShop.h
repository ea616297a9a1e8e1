#pragma once

#include "interface/widgets/GUITransactionButton.h"

namespace sod {

class Item;
struct ItemGrid_Layout;

/// The wares of whoever is being talked to, what the player has saved, and the button that buys.
class GUIShop {
public:
    void Draw();
    void LoadPageRegion();
    void DrawPurchaseButton();
    bool HasFocus() const;
    Item& SelectedItem() const;

private:
    static const ItemGrid_Layout& Grid();
    /// Buys one, or as many as a held button has earned. Repeats begin after a while.
    void PurchasePressedAndHeld(bool delayed);
    void DrawPrice(int64_t price) const;
    void ItemOver(int slot);
    void ItemDraw(int slot, Vector2 position, float scale) const;
    void Select(int slot);
    GUITransactionButton::InputState ReadBuyButton(bool buyable);
    GUITransactionButton::InputState ReadHeldSlot();

    int _selectedItem = 0;
    int itemOver = -1;
    int cursorOver = -1;
    /// Where the press is that has just bought something, until it leaves the slot.
    int _boughtFrom = -1;
    GUITransactionButton::InputState lastState = GUITransactionButton::InputState::None;
    /// Seconds until a press held on the selected slot buys.
    float hoverCraftDelay = -1;
    int multibuyDelay = 0;
    float buyButtonScale = 1;
};

} // namespace sod
