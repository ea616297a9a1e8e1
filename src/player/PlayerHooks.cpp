/*
 * Reacts to players who come, go or enter the world. Connecting and disconnecting both reset the
 * pressure plate record of the index, so that nothing is carried over to the next player who gets
 * it.
 */
#include "game/loop/GameplayUpdates.h"
#include "game/state/LocalUserGameState.h"
#include "gui/PlayerRequests.h"
#include "player/PlayerPool.h"
#include "world/wiring/PressurePlateHelper.h"

namespace sod {

void Player::Hooks::PlayerConnect(int playerIndex) {
    PressurePlateHelper::ResetPlayer(playerIndex);
}

void Player::Hooks::PlayerDisconnect(int playerIndex) {
    PressurePlateHelper::ResetPlayer(playerIndex);
    GUI::OnPlayerDisconected(playerIndex);
}

void Player::Hooks::EnterWorld(int playerIndex) {
    if (playerIndex == Main::myPlayer()) {
        GUI::ClearNavigationFocus();
    }
    // Raised for whichever player enters, while the steps around it are for the local one.
    // Gameplay updates are turned on only after the handlers have run.
    OnEnterWorld.Raise(Main::player[playerIndex]);
    if (playerIndex == Main::myPlayer()) {
        Main::ToggleGameplayUpdates(true);
    }
}

} // namespace sod
