#include "game/player/PlayerRequests.h"

namespace sod {

// Forwards to GUIPVPIcons::OnPlayerDisconected.
void GUI::OnPlayerDisconected(int) {
    Pending();
}

} // namespace sod
