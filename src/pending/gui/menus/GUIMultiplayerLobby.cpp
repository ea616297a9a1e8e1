/*
 * Shows the unbuilt screen in place of a lobby, and returns the menu to the title once
 * DrawUnbuiltScreen() reports true.
 */
#include "gui/menus/GUIMultiplayerLobby.h"
#include "gui/menus/MenuControls.h"
#include "pending/gui/menus/UnbuiltScreen.h"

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

} // namespace sod
