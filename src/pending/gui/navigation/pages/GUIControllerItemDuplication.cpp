/*
 * Reports a minimum of 0 columns, so it must not be a divisor.
 */
#include "gui/navigation/pages/GUIControllerItemDuplication.h"

namespace sod {

void GUIControllerItemDuplication::RefreshScrollOffset() {
    Pending();
}

int GUIControllerItemDuplication::MinColumns() const {
    Pending();
    return {};
}

} // namespace sod
