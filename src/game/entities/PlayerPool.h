#pragma once

#include "base/collections/SlotPool.h"
#include "game/entities/Player.h"

namespace sod {

namespace Main {

/// The players. Slots 0 to 254 take part in the game; slot 255 stands for nobody, or for the server.
inline SlotPool<Player, 256> player;

/// The player of the current local user.
Player& LocalPlayer();

} // namespace Main

} // namespace sod
