// Why an object cannot stand or hang where the player holds it.
#pragma once

namespace sod {

class Player;

/// The key of the reason; empty for an object that fits, and where one like it has just been put.
std::string_view ReasonOfMisfit(const Player& player, int type, int style);
/// The same for cells that somebody's body is in; nothing when they are free. The reason is empty for whoever jumps,
/// as they are about to be out of the way.
std::optional<std::string_view> ReasonOfBodyIn(const Player& player, Rectangle cells);

} // namespace sod
