#pragma once

namespace sod {

class Player;

/// Whether there is a pet of that type, but not where the player stands. Guests cannot exchange it then.
bool IsPetAway(int npcType, const Player& player);

} // namespace sod
