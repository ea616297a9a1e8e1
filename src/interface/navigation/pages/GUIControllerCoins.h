/*
 * Moves down a single line of coins and ties its rows to those of the inventory beside it, through
 * virtual methods that let the page in a group use another offset.
 */
#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerCoins : public GUIPageContentController {
public:
    GUIControllerCoins() : GUIPageContentController(sod::PageCategory::Inventory) {}

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    // Between a row of the inventory and the coin beside it.
    virtual void NavigateFromInventoryRow(int row);
    // Row 3 gives 2, while rows 0 and 1 both give 0, so the result is never negative.
    virtual int GetInventoryRow() const { return Max(itemRow - 1, 0); }

    int itemRow = 0;
};

class GUIControllerCoins4Page final : public GUIControllerCoins {
public:
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    int GetNavigationOutDirs() override;
    void NavigateFromInventoryRow(int row) override;
    // Row 0 gives 1 here, one row further down instead of one up.
    int GetInventoryRow() const override { return itemRow + 1; }
};

} // namespace sod
