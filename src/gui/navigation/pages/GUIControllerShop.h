/*
 * Keeps a row and column for navigating the Shop page; the 4Page type is distinct but adds no
 * members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerShop : public GUIPageContentController {
public:
    GUIControllerShop() : GUIPageContentController(sod::PageCategory::Shop) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerShop4Page final : public GUIControllerShop {};

} // namespace sod
