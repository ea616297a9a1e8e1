#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerHairStylist : public GUIPageContentController {
public:
    GUIControllerHairStylist() : GUIPageContentController(sod::PageCategory::HairStylist) {}

    int itemSlider = 0;
    int itemRow = 0;
    int itemColumn = 0;
};

} // namespace sod
