#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// Two rows of three switches. The last one is there only for the tool that places actuators.
class GUIControllerWiresUI final : public GUIControllerItem {
public:
    void Activate() override {}
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

private:
    int LastColumn() const;

    int _selectedRow = 0;
    int _selectedColumn = 0;
};

} // namespace sod
