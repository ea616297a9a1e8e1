/*
 * Registers a popup controller under the same CraftingGuide category as the guide page's
 * controller.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerCraftingGuidePopup : public GUIPageContentController {
public:
    GUIControllerCraftingGuidePopup() : GUIPageContentController(sod::PageCategory::CraftingGuide) {}
};

} // namespace sod
