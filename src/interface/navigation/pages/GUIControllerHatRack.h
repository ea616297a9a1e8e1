#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerHatRack : public GUIPageContentController {
public:
    GUIControllerHatRack() : GUIPageContentController(sod::PageCategory::HatRack) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerHatRack4Page final : public GUIControllerHatRack {};

} // namespace sod
