#pragma once

#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/GridNavigators.h"

namespace sod {

/// Moves over the twelve categories of an open item filter.
class GUIControllerItemFilter final : public GUIPageContentController {
public:
    explicit GUIControllerItemFilter(sod::PageCategory page);

    void Activate() override { _accessoryNav.Activate(0); }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;

private:
    GUIControllerPageMenuPopupGridNavigator _accessoryNav;
};

} // namespace sod
