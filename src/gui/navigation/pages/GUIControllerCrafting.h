/*
 * Keeps a row, a column and a scroll offset for navigating the Crafting page; the 4Page type
 * inherits all of it unchanged.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerCrafting : public GUIPageContentController {
public:
    GUIControllerCrafting() : GUIPageContentController(sod::PageCategory::Crafting) {}

    void RefreshScrollOffset();
    int MinColumns() const;

    int scrollOffset = 0;
    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerCrafting4Page final : public GUIControllerCrafting {};

} // namespace sod
