/*
 * Supplies the scrolling side page with its entry count, focused entry and scroll position, while
 * the page in a group passes scroll refreshes to what `Anchored()` gives.
 */
#pragma once

#include "interface/navigation/pages/GridPageNavigators.h"

namespace sod {

class GUIControllerCrafting : public GUIControllerScrollingSidePage {
public:
    GUIControllerCrafting() : GUIControllerScrollingSidePage(sod::PageCategory::Crafting) {}

private:
    int EntryCount() const override;
    int FocusedEntry() const override;
    // Returned by reference, so the caller can write the scroll as well as read it.
    float& PixelScroll() const override;
};

class GUIControllerCrafting4Page final : public InPageGroup<GUIControllerCrafting> {
public:
    void RefreshScrollOffset() override { Anchored().RefreshScrollOffset(); }

private:
    GUIControllerDynamicGridNavigator CreateGridNavigator() override;
};

} // namespace sod
