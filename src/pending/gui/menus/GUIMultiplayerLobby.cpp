#include "gui/menus/GUIMultiplayerLobby.h"

namespace sod {

void GUIMultiplayerLobby::LoadContent(ContentManager&) {
    Pending();
}

void GUIMultiplayerLobby::Start() {
    Pending();
}

void GUIMultiplayerLobby::Draw() {
    Pending();
}

} // namespace sod
