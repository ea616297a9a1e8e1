#include "game/items/chests/OpenContainer.h"

#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/messages/Containers.h"

namespace sod {

Chest* OpenContainerOf(Player& player) {
    switch (player.chest) {
    case ContainerID::PiggyBank:
        return &player.bank;
    case ContainerID::Safe:
        return &player.bank2;
    case ContainerID::DefendersForge:
        return &player.bank3;
    case ContainerID::VoidVault:
        return &player.bank4;
    default:
        return player.chest >= 0 && Main::chest[player.chest] ? &*Main::chest[player.chest] : nullptr;
    }
}

const Chest* OpenContainerOf(const Player& player) {
    return OpenContainerOf(const_cast<Player&>(player));
}

void SyncOpenChestSlot(const Player& player, int slot) {
    if (player.chest >= 0 && Main::NetClientOnly()) {
        Send(NetMessage::ChestItem{.chest = player.chest, .slot = slot});
    }
}

} // namespace sod
