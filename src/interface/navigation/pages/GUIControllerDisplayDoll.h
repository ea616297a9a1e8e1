#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerDisplayDoll : public GUIPageContentController {
public:
    GUIControllerDisplayDoll() : GUIPageContentController(sod::PageCategory::DisplayDoll) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerDisplayDoll4Page final : public GUIControllerDisplayDoll {};

} // namespace sod
