/*
 * Reports crafting as not collapsed; resetting filters and drawing tooltips call Pending().
 */
#include "gui/pages/GUICrafting.h"

namespace sod {

bool GUICrafting::Collapsed() const {
    Pending();
    return {};
}

void GUICrafting::ResetFilters() {
    Pending();
}

void GUICrafting::DrawMaterialsGridTooltip(Vector2) {
    Pending();
}

} // namespace sod
