#pragma once

namespace sod {

class Player;

/// The light and dust of the cart that the player rides.
void UpdateCartEffects(Player& player);

} // namespace sod
