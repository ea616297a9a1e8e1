#pragma once

namespace sod {

class Player;

} // namespace sod

namespace sod {

/// Lets go of a kite or the like when the hotbar is used.
void TryInterruptingItemUsage(Player& player);

} // namespace sod
