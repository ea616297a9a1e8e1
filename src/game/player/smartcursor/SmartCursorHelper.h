#pragma once

namespace sod {

class Player;

namespace SmartCursorHelper {

/// Both ends are included.
struct CellRange {
    Point first;
    Point last;
};

/// The cells that the player can work on, kept clear of the world's edges.
CellRange ReachOf(const Player& player, int tileBoost);

/// Picks the tile that the held tool or block should act on.
void SmartCursorLookup(Player& player);

} // namespace SmartCursorHelper

} // namespace sod
