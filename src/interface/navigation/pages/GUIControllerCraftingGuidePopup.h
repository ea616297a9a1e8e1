#pragma once

#include "interface/navigation/GUIControllerItem.h"
#include "interface/navigation/GridNavigators.h"

namespace sod {

/// Moves over the guide popup's recipes or ingredients, and down to its close button.
class GUIControllerCraftingGuidePopup final : public GUIControllerItem {
public:
    GUIControllerCraftingGuidePopup();

    void Activate() override { _gridNav.Activate(0); }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }
    GUIControllerDynamicGridNavigator& GridNav() { return _gridNav; }

private:
    GUIControllerDynamicGridNavigator _gridNav;
    bool _onCloseButton = false;
};

} // namespace sod
