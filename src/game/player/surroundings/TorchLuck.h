#pragma once

namespace sod {

class Player;

/// Looks through one more row of the torches around the player, or runs the torch trial while it is on.
void TryRecalculatingTorchLuck(Player& player);
void EndOngoingTorchGodEvent(Player& player);

} // namespace sod
