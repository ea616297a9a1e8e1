/*
 * Runs the crafting guide as a page group over a dynamic grid navigator; the second class adds a
 * type of its own but no behaviour.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerCraftingGuide : public InPageGroup<GUIControllerSidePage> {
public:
    GUIControllerCraftingGuide() : InPageGroup(sod::PageCategory::CraftingGuide) {}

    void RefreshScrollOffset() { Anchored().RefreshScrollOffset(); }

private:
    GUIControllerDynamicGridNavigator CreateGridNavigator() override;
};

class GUIControllerCraftingGuide4Page final : public GUIControllerCraftingGuide {};

} // namespace sod
