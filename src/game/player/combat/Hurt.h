#pragma once

namespace sod {

class Player;

/// One speck of blood, or of whatever the player is made of or wears.
void SpillWoundDust(const Player& player, float speedX);

} // namespace sod
