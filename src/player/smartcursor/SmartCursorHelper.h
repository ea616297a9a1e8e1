#pragma once

namespace sod {

class Player;

namespace SmartCursorHelper {

/// Picks the tile that the held tool or block should act on.
void SmartCursorLookup(Player& player);

} // namespace SmartCursorHelper

} // namespace sod
