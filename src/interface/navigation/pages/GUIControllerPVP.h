#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerPVP : public GUIPageContentController {
public:
    GUIControllerPVP() : GUIPageContentController(sod::PageCategory::PVP) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerPVP4Page final : public GUIControllerPVP {};

} // namespace sod
