/*
 * Moves the focus over the chest page, by rows and columns when it is a side page and with the
 * help of a static grid navigator when it stands in a group.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerChest : public GUIControllerSidePage {
public:
    GUIControllerChest() : GUIControllerSidePage(sod::PageCategory::Chest) {
        // Both count from 0, so the focus starts in the last cell of the last row.
        itemRow = kPageRows - 1;
        itemColumn = kColumns - 1;
    }

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
};

class GUIControllerChest4Page final : public InPageGroup<GUIControllerChest, GUIControllerStaticGridNavigator> {
public:
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;

private:
    GUIControllerStaticGridNavigator CreateGridNavigator() override;
};

} // namespace sod
