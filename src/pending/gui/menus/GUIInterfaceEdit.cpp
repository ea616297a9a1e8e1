/*
 * Handles a request to restore default layouts by calling Pending().
 */
#include "gui/menus/GUIInterfaceEdit.h"

namespace sod {

void GUIInterfaceEdit::RestoreDefaultLayouts() {
    Pending();
}

} // namespace sod
