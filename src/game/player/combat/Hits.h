#pragma once

namespace sod {

class Player;

/// Forgets the counts that `Player::UpdateProjectileCaches` adds to.
void ResetProjectileCaches(Player& player);
bool TeamChangeAllowed(const Player& player);

} // namespace sod
