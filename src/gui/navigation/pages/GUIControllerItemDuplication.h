/*
 * Keeps a row, a column and a scroll offset for the Duplicate page, the same state as the crafting
 * controller; the 4Page type adds no members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerItemDuplication : public GUIPageContentController {
public:
    GUIControllerItemDuplication() : GUIPageContentController(sod::PageCategory::Duplicate) {}

    void RefreshScrollOffset();
    int MinColumns() const;

    int scrollOffset = 0;
    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerItemDuplication4Page final : public GUIControllerItemDuplication {};

} // namespace sod
