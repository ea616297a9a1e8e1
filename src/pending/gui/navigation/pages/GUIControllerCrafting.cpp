/*
 * Reports a minimum of 0 columns, so callers must not divide by it.
 */
#include "gui/navigation/pages/GUIControllerCrafting.h"

namespace sod {

void GUIControllerCrafting::RefreshScrollOffset() {
    Pending();
}

int GUIControllerCrafting::MinColumns() const {
    Pending();
    return {};
}

} // namespace sod
