#pragma once

#include "interface/core/PageCategory.h"
#include "interface/pages/SplitStackPopup.h"

namespace sod {

class ContentManager;

class GUIInventorySplitStack final : public SplitStackPopup {
public:
    GUIInventorySplitStack() : SplitStackPopup(PageCategory::Inventory) {}

    static void LoadContent(ContentManager& content);

    Controls CurrentControls() const override;
    /// The button; the panel is drawn later, over all pages.
    void Draw();
    void DrawOverlay();

private:
    Item& SelectedItem() const override;
};

} // namespace sod
