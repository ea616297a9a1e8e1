/*
 * Keeps a row and column for the Equipment page, plus a flag for being in the accessories; the
 * 4Page type adds nothing.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerEquipment : public GUIPageContentController {
public:
    GUIControllerEquipment() : GUIPageContentController(sod::PageCategory::Equipment) {}

    bool inAccessories = false;
    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerEquipment4Page final : public GUIControllerEquipment {};

} // namespace sod
