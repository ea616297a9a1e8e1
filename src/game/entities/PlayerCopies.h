// Copies of players that are kept beside the real ones.
#pragma once

#include "base/collections/SlotPool.h"
#include "game/entities/Player.h"

namespace sod::Main {

/// The local player as last sent over the network; what differs from it must be sent again.
extern Player clientPlayer;

/// By player slot: a copy that drawing may pose and dress without disturbing the player.
inline SlotPool<Player, 256> playerVisualClone;

} // namespace sod::Main
