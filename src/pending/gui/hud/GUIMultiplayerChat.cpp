/*
 * Returns chat order 0 and treats every point as outside the mini toggle.
 */
#include "gui/hud/GUIMultiplayerChat.h"

namespace sod {

void GUIMultiplayerChat::DrawNotification() {
    Pending();
}

int GUIMultiplayerChat::ChatOrder() const {
    Pending();
    return {};
}

bool GUIMultiplayerChat::IsOverMiniToggle(Vector2) {
    Pending();
    return {};
}

} // namespace sod
