#pragma once

namespace sod {

class Player;

/// Wraps a number of slots into 0 to 9.
int ClampHotbarOffset(int Offset);
/// Moves the selection along the hotbar, unless a page has asked for a slot.
void ScrollHotbar(Player& player, int Offset);

} // namespace sod
