/*
 * Ties the shared split-stack popup to the chest page, supplying the controls and selected item
 * its base asks for.
 */
#pragma once

#include "interface/core/PageCategory.h"
#include "interface/pages/SplitStackPopup.h"

namespace sod {

class GUIChestSplitStack final : public SplitStackPopup {
public:
    GUIChestSplitStack() : SplitStackPopup(PageCategory::Chest) {}

    Controls CurrentControls() const override;
    void Open() override;
    void Draw();

private:
    Item& SelectedItem() const override;

    int SelectedItemInitial = 0;
};

} // namespace sod
