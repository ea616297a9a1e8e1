#include "game/creative/CreativePowerManager.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/wiring/PressurePlateHelper.h"

namespace sod {

void Player::Hooks::PlayerConnect(int playerIndex) {
    PressurePlateHelper::ResetPlayer(playerIndex);
}

void Player::Hooks::PlayerDisconnect(int playerIndex) {
    PressurePlateHelper::ResetPlayer(playerIndex);
    CreativePowerManager::ForgetPlayer(playerIndex);
    GUI::OnPlayerDisconected(playerIndex);
}

void Player::Hooks::EnterWorld(int playerIndex) {
    if (playerIndex == Main::myPlayer()) {
        GUI::ClearNavigationFocus();
    }
    OnEnterWorld.Raise(Main::player[playerIndex]);
    if (playerIndex == Main::myPlayer()) {
        Main::ToggleGameplayUpdates(true);
    }
}

} // namespace sod
