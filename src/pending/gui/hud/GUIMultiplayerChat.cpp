#include "gui/hud/GUIMultiplayerChat.h"

namespace sod {

void GUIMultiplayerChat::DrawNotification() {
    Pending();
}

int GUIMultiplayerChat::ChatOrder() const {
    Pending();
    return {};
}

} // namespace sod
