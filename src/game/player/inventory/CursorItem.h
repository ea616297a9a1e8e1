// The item that a player drags about.
#pragma once

namespace sod {

class Item;
class Player;

/// The slots that the item on the cursor was taken from; none if they are no longer at hand, as when somebody breaks
/// the chest or the mannequin. `Main::mouseItemSource()` may outlive them, so only this tells whether to look into it.
std::span<Item> SourceOfCursorItem(Player& player);
/// Whether the item on the cursor was taken from there. Nothing that is picked up meanwhile takes its place.
bool IsHomeOfCursorItem(const Item& slot);

/// Puts what is on the cursor back into the pack of a player who dies or turns away from the game, and who never meant
/// to let go of it. What has no room there stays on the cursor.
void PutCursorItemAway(Player& player);

} // namespace sod
