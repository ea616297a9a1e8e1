/*
 * Keeps the place among the slots apart from the place among the building aids, so a step in one
 * need not disturb the other; in a group, a popup navigator looks after the aids.
 */
#pragma once

#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/GridNavigators.h"

namespace sod {

/// Moves over the fifty slots or, while they are open, over the building aids.
class GUIControllerInventory : public GUIPageContentController {
public:
    GUIControllerInventory() : GUIPageContentController(sod::PageCategory::Inventory) {}

    // Static, so a caller needs only a row and no inventory controller.
    static GUIControllerItem* NavigateIntoCoinsAmmo(int row);

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    void NavigateToItem(int item);

    int itemRow = 0;
    int itemColumn = 0;

private:
    void NavigateTools(Vector2 step);

    // Counted from the bottom right.
    int toolRow = 0;
    int toolColumn = 0;
};

class GUIControllerInventory4Page final : public GUIControllerInventory {
public:
    GUIControllerInventory4Page();

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;

private:
    // Has a row and column of its own, since the base's `toolRow` and `toolColumn` are private and
    // out of reach here.
    GUIControllerPageMenuPopupGridNavigator BuilderToolNav;
};

} // namespace sod
