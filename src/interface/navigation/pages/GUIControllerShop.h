/*
 * Moves a gamepad cursor over the shop's item grid, alone on its side of the screen or within a
 * page group, where a static grid navigator takes over.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerShop : public GUIControllerSidePage {
public:
    GUIControllerShop() : GUIControllerSidePage(sod::PageCategory::Shop) {}

    void Activate() override;
    Rectangle GetSelectedItemRegion() override;
};

class GUIControllerShop4Page final : public InPageGroup<GUIControllerShop, GUIControllerStaticGridNavigator> {
    GUIControllerStaticGridNavigator CreateGridNavigator() override;
};

} // namespace sod
