/*
 * Keeps a gamepad cursor on one of two controls of the reforge popup, starts at Reforge on each
 * activation and reports no direction that leads out.
 */
#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIControllerReforgePopup final : public GUIControllerItem {
public:
    void Activate() override { selectedControl = Reforge; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

private:
    enum Control { Reforge, Close };

    int selectedControl = Reforge;
};

} // namespace sod
