/*
 * Puts the gamepad cursor on the bin, a single cell that keeps no position of its own: the
 * inventory's navigators hand the focus here, and Navigate() hands it back.
 */
#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

class GUIControllerTrash : public GUIPageContentController {
public:
    GUIControllerTrash() : GUIPageContentController(sod::PageCategory::Inventory) {}

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
};

class GUIControllerTrash4Page final : public GUIControllerTrash {
public:
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    int GetNavigationOutDirs() override { return GUIControllerNavigationDirections::Down; }
};

} // namespace sod
