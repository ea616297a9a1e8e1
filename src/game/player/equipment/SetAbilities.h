#pragma once

namespace sod {

class Player;

// The set bonuses that keep state between ticks. Each runs every tick, whether or not its set is worn.
void UpdateBeetleSet(Player& player);
void UpdateSolarSet(Player& player);
void UpdateStardustSet(Player& player);
void UpdateForbiddenSet(Player& player);

} // namespace sod
