/*
 * Reports the wire panel as closed and the tool mode as Red, both regardless of state.
 */
#include "ui/overlays/WiresUI.h"

namespace sod {

bool WiresUI::Open() {
    Pending();
    return false;
}

MultiToolMode WiresUI::Settings::ToolMode() {
    Pending();
    return MultiToolMode::Red;
}

} // namespace sod
