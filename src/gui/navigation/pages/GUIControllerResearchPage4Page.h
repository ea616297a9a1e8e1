/*
 * Keeps a row and column for the Research page, deriving straight from the page content
 * controller.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerResearchPage4Page : public GUIPageContentController {
public:
    GUIControllerResearchPage4Page() : GUIPageContentController(sod::PageCategory::Research) {}

    int itemRow = 0;
    int itemColumn = 0;
};

} // namespace sod
