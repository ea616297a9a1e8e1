#include "game/player/PlayerRequests.h"

namespace sod {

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
