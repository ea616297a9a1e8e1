// The container that a player has open.
#pragma once

namespace sod {

class Chest;
class Player;

/// The values of `Player::chest` that are not an index of `Main::chest`.
namespace ContainerID {
inline constexpr int None = -1;
inline constexpr int PiggyBank = -2;
inline constexpr int Safe = -3;
inline constexpr int DefendersForge = -4;
inline constexpr int VoidVault = -5;
} // namespace ContainerID

/// Null when none is open, or when the chest has gone.
Chest* OpenContainerOf(Player& player);
const Chest* OpenContainerOf(const Player& player);

/// On a client, tells the server about a slot of the open world chest. Banks are not its concern.
void SyncOpenChestSlot(const Player& player, int slot);

} // namespace sod
