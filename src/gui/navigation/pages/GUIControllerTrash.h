/*
 * Keeps a row and column for the trash, filed under Inventory like the coins and ammo controllers.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerTrash : public GUIPageContentController {
public:
    GUIControllerTrash() : GUIPageContentController(sod::PageCategory::Inventory) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerTrash4Page final : public GUIControllerTrash {};

} // namespace sod
