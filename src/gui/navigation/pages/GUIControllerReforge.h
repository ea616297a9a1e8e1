/*
 * Keeps a row and column for navigating the Reforge page; the 4Page type is distinct but adds no
 * members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerReforge : public GUIPageContentController {
public:
    GUIControllerReforge() : GUIPageContentController(sod::PageCategory::Reforge) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerReforge4Page final : public GUIControllerReforge {};

} // namespace sod
