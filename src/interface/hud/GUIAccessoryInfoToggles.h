#pragma once

#include "interface/core/GUIInputRegionManager.h"

namespace sod {

struct ItemGrid_Layout;

/// The equipment page's popup that hides and shows each readout, and the button that opens it.
class GUIAccessoryInfoToggles {
public:
    void DrawToggles();
    /// Of the popup.
    Rectangle GetRegion() const;
    bool IsOver(Vector2 position) const;
    void CloseExpandedFilter();

    bool Expanded = false;

private:
    void SetExpanded(bool expanded);
    void DrawCollapsed(const std::string& label);
    void DrawExpanded(const std::string& label);
    void DrawInfoAccesoriesToggles();
    void InfoAccOver(int index);
    void InfoAccDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale) const;

    GUIInputRegionManager::Interceptor pickingInterceptor;
    float buttonScale = 0;
    int accOver = -1;
    float HideShowButtonScale = 0;
};

} // namespace sod
