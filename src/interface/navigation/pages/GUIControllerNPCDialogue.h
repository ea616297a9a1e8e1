#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// Moves over the dialogue's buttons, which run from right to left.
class GUIControllerNPCDialogue final : public GUIControllerItem {
public:
    void Activate() override { _selected = 0; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

private:
    int _selected = 0;
};

} // namespace sod
