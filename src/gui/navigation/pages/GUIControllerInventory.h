/*
 * Keeps a row and column for the Inventory page and declares a static step into the coins and
 * ammo.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerInventory : public GUIPageContentController {
public:
    // Virtual, so a derived page can replace it; the 4Page type below does not.
    virtual void NavigateToItem(int item);
    GUIControllerInventory() : GUIPageContentController(sod::PageCategory::Inventory) {}

    static GUIControllerItem* NavigateIntoCoinsAmmo(int row);

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerInventory4Page final : public GUIControllerInventory {};

} // namespace sod
