#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// Navigates a yes-or-no prompt, starting on "no". Every such prompt is laid out like the one that resets the settings.
class GUIControllerModalResponse final : public GUIControllerItem {
public:
    enum class Controls { Cancel, Confirm };

    void Activate() override { selectedControl = Controls::Cancel; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    Controls selectedControl = Controls::Cancel;
};

} // namespace sod
