#include "gui/PlayerRequests.h"

namespace sod {

// Forwards to GUIPageIcons::Close(true).
void GUI::CloseAllPages() {
    Pending();
}

// Sets the navigation controller's CurrentNavigationItem to null.
void GUI::ClearNavigationFocus() {
    Pending();
}

// Forwards to GUIPVPIcons::OnPlayerDisconected.
void GUI::OnPlayerDisconected(int) {
    Pending();
}

// Forwards to GUINPCDialogue::CanDryadPlayFarrowAnimation.
bool GUI::CanDryadPlayFarrowAnimation(const Player&, const NPC&) {
    Pending();
    return false;
}

} // namespace sod
