#pragma once

namespace sod {

class Player;

/// Applies the flags and stats that a buff gives whenever it is active.
void ApplyBuffBonus(Player& player, int buffType);

} // namespace sod
