#pragma once

#include "interface/core/GUIInputRegionManager.h"

namespace sod {

/// The button that shows which of the three loadouts is worn, and its popup for switching.
class GUIEquipmentLoadout {
public:
    static constexpr int LoadoutCount = 3;

    void DrawToggles();
    void CloseExpandedFilter();
    Rectangle GetRegion() const;
    bool IsOver(Vector2 position) const;

    bool Expanded = false;

private:
    void SetExpanded(bool expanded);
    bool DrawToggleButton();
    void DrawLoadouts();
    void LoadoutOver(int index);
    void LoadoutDraw(int index, Vector2 position, float scale) const;

    GUIInputRegionManager::Interceptor pickingInterceptor;
    float buttonScale = 0;
    int loadoutOver = -1;
};

} // namespace sod
