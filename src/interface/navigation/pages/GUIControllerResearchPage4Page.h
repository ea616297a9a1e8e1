#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

/// While the research popup is up, it moves between that popup's two buttons.
class GUIControllerResearchPage4Page final : public InPageGroup<GUIControllerSidePage> {
public:
    GUIControllerResearchPage4Page() : InPageGroup(sod::PageCategory::Research) {}

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;

private:
    GUIControllerDynamicGridNavigator CreateGridNavigator() override;
};

} // namespace sod
