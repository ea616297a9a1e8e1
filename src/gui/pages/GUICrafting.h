/*
 * Declares the crafting page, which owns its item filter and a hovered material count.
 */
#pragma once

#include "gui/pages/GUIItemFilter.h"

namespace sod {

class GUICrafting {
public:
    bool Collapsed() const;
    void ResetFilters();

    GUIItemFilter Filter;

    int CraftHoverNumMaterials = 0;
    void DrawMaterialsGridTooltip(Vector2 position);
};

} // namespace sod
