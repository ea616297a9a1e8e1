/*
 * Shows the unbuilt screen for position editing and cancels once it reports true.
 */
#include "interface/menus/GUIInterfaceEdit.h"
#include "pending/interface/menus/UnbuiltScreen.h"

namespace sod {

void GUIInterfaceEdit::DrawPositionsEditor() {
    Pending();
    if (DrawUnbuiltScreen()) {
        Cancel();
    }
}

} // namespace sod
