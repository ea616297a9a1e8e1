/*
 * Draws world operation progress through a single Pending() call.
 */
#include "gui/menus/GUIWorldOperationProgress.h"

namespace sod {

void GUIWorldOperationProgress::Draw() {
    Pending();
}

} // namespace sod
