#pragma once

namespace sod {

class Player;

/// Copies the worn and the stored armour and dyes, but not what is hidden.
void CloneLoadouts(const Player& player, Player& clonePlayer);

} // namespace sod
