#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerDresser : public GUIPageContentController {
public:
    GUIControllerDresser() : GUIPageContentController(sod::PageCategory::Dresser) {}

    int Item = 0;
};

} // namespace sod
