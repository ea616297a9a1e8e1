#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// Keeps the gamepad's cursor in the middle of the screen while the map fills it.
class GUIControllerFullScreenMap : public GUIControllerItem {
public:
    void Activate() override {}
    GUIControllerItem* Navigate(Vector2) override { return this; }
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }
};

} // namespace sod
