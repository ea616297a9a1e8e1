#pragma once

namespace sod {

class Player;

/// Deletes every buff whose type lies from `firstType` to `lastType`.
void ClearBuffRange(Player& player, int firstType, int lastType);
/// Moves hunger one step on when its time is up, and ends it in worlds that have none.
void UpdateHungerBuffs(Player& player);
/// Now and then turns what is left of a meal into blocks.
void TryToPoop(Player& player);

} // namespace sod
