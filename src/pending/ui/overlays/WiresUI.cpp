/*
 * Wire display settings, all false. DrawWires() and HideWires() are separate answers, not
 * opposites of each other.
 */
#include "ui/overlays/WiresUI.h"

namespace sod {

bool WiresUI::Settings::DrawToolModeUI() {
    Pending();
    return {};
}

bool WiresUI::Settings::DrawWires() {
    Pending();
    return {};
}

bool WiresUI::Settings::HideWires() {
    Pending();
    return false;
}

} // namespace sod
