/*
 * Reports item duplication as not collapsed; resetting filters calls Pending().
 */
#include "gui/pages/GUIItemDuplication.h"

namespace sod {

bool GUIItemDuplication::Collapsed() const {
    Pending();
    return {};
}

void GUIItemDuplication::ResetFilters() {
    Pending();
}

} // namespace sod
