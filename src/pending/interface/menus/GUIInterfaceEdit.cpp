#include "interface/menus/GUIInterfaceEdit.h"
#include "pending/interface/menus/UnbuiltScreen.h"

namespace sod {

void GUIInterfaceEdit::RestoreDefaultLayouts() {
    Pending();
}

void GUIInterfaceEdit::EditInterfacePositions() {
    Pending();
    Enabled = true;
}

void GUIInterfaceEdit::EditControls() {
    Pending();
    Enabled = true;
}

void GUIInterfaceEdit::EditSafeRegion() {
    Pending();
    Enabled = true;
}

void GUIInterfaceEdit::Draw() {
    Pending();
    Enabled = !DrawUnbuiltScreen();
}

void GUIInterfaceEdit::Cancel() {
    Pending();
    Enabled = false;
}

} // namespace sod
