/*
 * Keeps a row and column for navigating a chest, under its own category; the 4Page type adds no
 * members.
 */
#pragma once

#include "gui/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerChest : public GUIPageContentController {
public:
    GUIControllerChest() : GUIPageContentController(sod::PageCategory::Chest) {}

    int itemRow = 0;
    int itemColumn = 0;
};

class GUIControllerChest4Page final : public GUIControllerChest {};

} // namespace sod
