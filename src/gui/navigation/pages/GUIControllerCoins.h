/*
 * Keeps the coin navigation position under the Inventory category. GUICoins writes the row when a
 * slot is tapped.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerCoins : public GUIPageContentController {
public:
    GUIControllerCoins() : GUIPageContentController(sod::PageCategory::Inventory) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerCoins4Page final : public GUIControllerCoins {};

} // namespace sod
