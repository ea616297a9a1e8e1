/*
 * Handles closing the wires UI by calling Pending().
 */
#include "gui/pages/GUIWiresUI.h"

namespace sod {

void GUIWiresUI::Close() {
    Pending();
}

} // namespace sod
