#pragma once

#include "interface/pages/RecipeCells.h"

namespace sod {

class Item;

/// Lists what a journey character carries and has not fully researched, and leads to the popup that researches it.
class GUIResearchPage {
public:
    void Draw();
    void DrawResearch();
    void LoadPageRegion();
    void RefreshItems();
    bool Collapsed() const;
    bool HasFocus() const;
    /// Selects the slot, if the page lists it.
    void FocusSlot(int slot);

    /// Slots of the inventory.
    List<int> _researchItems;
    RecipeCells::Scroll Scroll;

private:
    void ResearchItemOver(int cell);
    void ResearchItemDraw(int cell, Vector2 position, float scale) const;
    /// The selected item, or an empty one.
    const Item& ResearchItem() const;

    /// A slot and not a place in the list, which changes with every item that is picked up.
    int _selectedSlot = -1;
    int cursorOver = -1;
    float reforgeActionScale = 1;
};

} // namespace sod
