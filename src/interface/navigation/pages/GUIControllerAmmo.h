#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerAmmo : public GUIPageContentController {
public:
    GUIControllerAmmo() : GUIPageContentController(sod::PageCategory::Inventory) {}

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    // Between a row of the inventory and the slot beside it.
    virtual void NavigateFromInventoryRow(int row);
    virtual int GetInventoryRow() const { return itemRow >= 2 ? 4 : 3; }
    int LowestRow() const;

    int itemRow = 0;
    /// In a page group, 1 is the column of buttons.
    int itemColmun = 0;
};

class GUIControllerAmmo4Page final : public GUIControllerAmmo {
public:
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;
    void NavigateFromInventoryRow(int row) override;
    int GetInventoryRow() const override { return itemRow; }
};

} // namespace sod
