/*
 * Connects the duplication page to the scrolling side page through three private overrides, and to
 * a dynamic grid navigator when it stands in a group.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerItemDuplication : public GUIControllerScrollingSidePage {
public:
    GUIControllerItemDuplication() : GUIControllerScrollingSidePage(sod::PageCategory::Duplicate) {}

private:
    int EntryCount() const override;
    int FocusedEntry() const override;
    float& PixelScroll() const override;
};

class GUIControllerItemDuplication4Page final : public InPageGroup<GUIControllerItemDuplication> {
public:
    // The grid navigator handles the scroll here, so the refresh goes to it and not to
    // `Anchored()`.
    void RefreshScrollOffset() override { GridNav().RefreshScrollOffset(); }

private:
    GUIControllerDynamicGridNavigator CreateGridNavigator() override;
};

} // namespace sod
