#pragma once

#include "game/entities/Item.h"

namespace sod {

class SpriteBatch;
struct ResearchStep;

/// Journey mode's menu for a mouse, and the item that is put up for research there. The pages of the mobile interface
/// stand in for its windows, which nothing draws.
class CreativeUI {
public:
    /// For a new world: empties the slot, and drops the windows.
    void Reset();
    /// Slot 0 holds the item offered for research.
    Item& GetItemByIndex(int itemSlotIndex) { return _itemSlotsForUI[itemSlotIndex]; }
    void SetItembyIndex(const Item& item, int itemSlotIndex) { _itemSlotsForUI[itemSlotIndex] = item; }
    /// Closing gives the item back, as far as there is room.
    void ToggleMenu();
    void CloseMenu();

    bool IsShowingResearchMenu() const;
    void SwapItem(Item& item);
    void SacrificeItemInSacrificeSlot();
    /// Researches what the slot holds, and gives the rest back.
    ResearchStep SacrificeItem();

    void Update();
    /// Makes the windows when it is first called.
    void Draw(SpriteBatch& spriteBatch);

    bool Enabled = false;

private:
    struct Windows;

    void DrawToggleButton(SpriteBatch& spriteBatch, Vector2 position);
    void GiveSlotBack();
    void StopPlayingSacrificeAnimations();

    Array<Item, 1> _itemSlotsForUI{};
    std::shared_ptr<Windows> _windows;
};

namespace Main {

CreativeUI& CreativeMenu();

} // namespace Main

} // namespace sod
