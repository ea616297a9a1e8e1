/*
 * Each method calls Pending(); IsOver answers false for every position, and Close and the toggle
 * set no flag here.
 */
#include "interface/pages/GUIWiresUI.h"

namespace sod {

void GUIWiresUI::Close() {
    Pending();
}

bool GUIWiresUI::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIWiresUI::DrawCursor() {
    Pending();
}

void GUIWiresUI::DrawOverlay() {
    Pending();
}

void GUIWiresUI::PlayerMenuDisplayToggle() {
    Pending();
}

} // namespace sod
