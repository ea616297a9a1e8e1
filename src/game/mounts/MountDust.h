#pragma once

namespace sod {

class Player;

/// The puff in which a mount appears and vanishes.
void SpawnMountDust(const Player& player, int mountType);

} // namespace sod
