/*
 * Moves a gamepad cursor over the reforge list, either alone with its columns counted from the
 * right, or within a page group through a dynamic grid navigator.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerReforge : public GUIControllerSidePage {
public:
    GUIControllerReforge() : GUIControllerSidePage(sod::PageCategory::Reforge) {}

    Rectangle GetSelectedItemRegion() override;
    int MinColumns() const override;
};

class GUIControllerReforge4Page final : public InPageGroup<GUIControllerReforge> {
    GUIControllerDynamicGridNavigator CreateGridNavigator() override;
};

} // namespace sod
