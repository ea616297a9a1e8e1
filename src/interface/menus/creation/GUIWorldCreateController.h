#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIWorldCreateMenu;

/// The gamepad's way down the fields of a new world, and along the list that one of them has open.
class GUIWorldCreateController final : public GUIControllerItem {
public:
    enum Field { Size, Difficulty, Evil, Name, Seed, Create, Back };

    explicit GUIWorldCreateController(GUIWorldCreateMenu& menu) : _menu(menu) {}

    void Activate() override { selectedItem = Size; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    int selectedItem = Size;
    /// The place of the focused option in the open list.
    int optionIndex = 0;

private:
    void NavigateOptions(Field list, int down);

    GUIWorldCreateMenu& _menu;
};

} // namespace sod
