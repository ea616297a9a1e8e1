#pragma once

namespace sod {

class Player;

/// A ground tile near the player for a summoned creature to appear on: out of everybody's sight if at all possible.
std::optional<Point> FindBossSpot(const Player& player, int type);

} // namespace sod
