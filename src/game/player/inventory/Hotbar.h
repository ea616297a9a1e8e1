#pragma once

namespace sod {

class Player;

/// Wraps a number of slots into 0 to 9.
int ClampHotbarOffset(int Offset);
/// The slot in the hand, or the one that follows when the present use is over.
int NextSlot(const Player& player);
/// Moves the selection along the hotbar, unless a page has asked for a slot.
void ScrollHotbar(Player& player, int Offset);

} // namespace sod
