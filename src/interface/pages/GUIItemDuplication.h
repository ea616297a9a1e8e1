#pragma once

#include "interface/pages/GUIItemFilter.h"

namespace sod {

class GUIItemDuplication {
public:
    void Draw();
    void LoadPageRegion();
    void DrawCraftButton();
    bool HasFocus() const;
    float craftScrollOffset = 0;
    int FocusItem = 0;
    List<int> FilteredItems;
    bool Collapsed() const;
    void ResetFilters();

    GUIItemFilter Filter{PageCategory::Duplicate};
};

} // namespace sod
