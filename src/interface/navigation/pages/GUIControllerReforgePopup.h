#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerReforgePopup : public GUIPageContentController {
public:
    GUIControllerReforgePopup() : GUIPageContentController(sod::PageCategory::Reforge) {}
};

} // namespace sod
