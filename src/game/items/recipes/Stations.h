#pragma once

namespace sod {

class Player;

/// Notes the crafting stations and liquids within the player's reach. While the inventory is open, a change rebuilds
/// the list of craftable recipes.
void AdjTiles(Player& player);

} // namespace sod
