#pragma once

#include <cstdint>

namespace sod {

class Player;

/// Pays the player that much, counted in copper. False if the pack has no room for the coins; then none are there.
bool ReceiveMoney(Player& player, std::int64_t amount);

} // namespace sod
