/*
 * Shows the unbuilt screen as the lobby and returns to the title when it reports true; starting
 * and shutting down only call Pending().
 */
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/MenuControls.h"
#include "pending/interface/menus/UnbuiltScreen.h"

namespace sod {

void GUIMultiplayerLobby::LoadContent(ContentManager&) {
    Pending();
}

void GUIMultiplayerLobby::Start() {
    Pending();
}

void GUIMultiplayerLobby::Draw() {
    Pending();
    if (DrawUnbuiltScreen()) {
        Main::menuMode() = MenuModes::Title;
    }
}

void GUIMultiplayerLobby::Shutdown() {
    Pending();
}

void GUIMultiplayerLobby::StartNewServer() {
    Pending();
}

} // namespace sod
