#pragma once

#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/RecipeCells.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

/// Lists what a journey character has researched, and hands out copies of the focused item.
class GUIItemDuplication : public RecipeCells::Scroll {
public:
    void Draw();
    void DrawCraftButton();
    void LoadPageRegion();

    void UpdateFilter(bool force);
    void ResetFilters();
    void Reset() { static_cast<Scroll&>(*this) = {}; }

    bool HasFocus() const;
    bool Collapsed() const;

    GUIItemFilter Filter{PageCategory::Duplicate};
    /// The types that pass the filter, in the catalogue's order.
    List<int> FilteredItems;
    /// A position in that list, or outside it.
    int FocusItem = 0;

private:
    using InputState = GUITransactionButton::InputState;

    void CraftItemOver(int cell);
    void CraftItemDraw(int cell, Vector2 position, float scale) const;
    void FocusCell(int cell);
    InputState ReadHeldItem();
    void TakeOneByPad(Item& item);

    // What the list was built for.
    int LastId = -1;
    GUIItemFilter::CategoryFilter LastCategory = GUIItemFilter::CategoryFilter::All;
    std::string LastSearch;

    int cursorOver = -1;
    bool lastRightDown = false;
    float CraftButtonScale = 1;
    InputState lastState = InputState::None;
    /// Seconds before a press on the item starts duplicating.
    float hoverCraftDelay = -1;
};

} // namespace sod
