#include "gui/hud/GUIMultiplayerChat.h"

namespace sod {

void GUIMultiplayerChat::DrawNotification() {
    Pending();
}

} // namespace sod
