/*
 * Keeps a row and column for navigating ammo, under the Inventory category; the 4Page type adds no
 * members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerAmmo : public GUIPageContentController {
public:
    GUIControllerAmmo() : GUIPageContentController(sod::PageCategory::Inventory) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerAmmo4Page final : public GUIControllerAmmo {};

} // namespace sod
