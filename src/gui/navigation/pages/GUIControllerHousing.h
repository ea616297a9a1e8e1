/*
 * Keeps a row and column for navigating the Housing page; the 4Page type is distinct but adds no
 * members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerHousing : public GUIPageContentController {
public:
    GUIControllerHousing() : GUIPageContentController(sod::PageCategory::Housing) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerHousing4Page final : public GUIControllerHousing {};

} // namespace sod
