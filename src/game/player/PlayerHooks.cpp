#include "game/creative/CreativePowerManager.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/wiring/PressurePlateHelper.h"

namespace sod {
namespace {

/// Creatures that the player has let go stay, but not as those of whoever has the slot next.
void DisownReleased(int playerIndex) {
    // There are never so many connections.
    constexpr int kSlotOfNobody = 254;
    for (NPC& npc : ActiveNPCs()) {
        if (npc.releaseOwner == playerIndex) {
            npc.releaseOwner = kSlotOfNobody;
        }
    }
}

} // namespace

void Player::Hooks::PlayerConnect(int playerIndex) {
    PressurePlateHelper::ResetPlayer(playerIndex);
}

void Player::Hooks::PlayerDisconnect(int playerIndex) {
    PressurePlateHelper::ResetPlayer(playerIndex);
    CreativePowerManager::ForgetPlayer(playerIndex);
    DisownReleased(playerIndex);
    // Whatever hunts them has to look for others, as after a death.
    Main::player[playerIndex].dead = true;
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
