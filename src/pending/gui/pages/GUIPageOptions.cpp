#include "gui/pages/GUIPageOptions.h"

namespace sod {

void GUIPageOptions::RefreshLangStrings() {
    Pending();
}

void GUIPageOptions::DrawRightThrow() {
    Pending();
}

void GUIPageOptions::DrawRightTrash() {
    Pending();
}

void GUIPageOptions::DrawRightDeposit() {
    Pending();
}

} // namespace sod
