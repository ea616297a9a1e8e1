#pragma once

#include "interface/pages/RecipeCells.h"

namespace sod {

/// Lists the materials that the player carries, for the guide to say what can be made of one.
class GUICraftGuide : public RecipeCells::Scroll {
public:
    void Draw();
    /// The button that opens the popup of recipes.
    void DrawGuideList();
    void LoadPageRegion();
    void RefreshItems();
    void Reset() { static_cast<Scroll&>(*this) = {}; }
    bool HasFocus() const;
    bool Collapsed() const;
    /// Air when the player carries no material.
    const Item& guideItem() const;

    /// Slots of the inventory.
    List<int> _materialItems;

private:
    void GuideItemOver(int cell);
    void GuideItemDraw(int cell, Vector2 position, float scale) const;

    int _selectedItem = 0;
    int cursorOver = -1;
};

} // namespace sod
