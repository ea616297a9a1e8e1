/*
 * Moves over the housing page from its bottom row up, and shares the cell counts with the page in
 * a group, which passes item steps on to what `Anchored()` gives.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerHousing : public GUIControllerSidePage {
public:
    GUIControllerHousing() : GUIControllerSidePage(sod::PageCategory::Housing) { itemRow = kPageRows - 1; }

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    virtual void NextItem() {}
    virtual void PreviousItem() {}

protected:
    /// The housing query and the townsfolk.
    static int CellCount();
    // Whole division: `kPageRows` cells give 1, and one cell fewer gives 0.
    static int MaxColumns() { return CellCount() / kPageRows; }
};

class GUIControllerHousing4Page final : public InPageGroup<GUIControllerHousing> {
public:
    void NextItem() override { Anchored().NextItem(); }
    void PreviousItem() override { Anchored().PreviousItem(); }

private:
    GUIControllerDynamicGridNavigator CreateGridNavigator() override;
};

} // namespace sod
