/*
 * Keeps a row and column for the CraftingGuide page and declares a scroll refresh; the 4Page type
 * adds no members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerCraftingGuide : public GUIPageContentController {
public:
    GUIControllerCraftingGuide() : GUIPageContentController(sod::PageCategory::CraftingGuide) {}

    void RefreshScrollOffset();

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerCraftingGuide4Page final : public GUIControllerCraftingGuide {};

} // namespace sod
