#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerChat : public GUIPageContentController {
public:
    GUIControllerChat() : GUIPageContentController(sod::PageCategory::Chat) {}
};

} // namespace sod
