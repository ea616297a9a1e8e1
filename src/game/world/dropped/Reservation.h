// Each dropped item is reserved for one player, whose machine alone picks it up and decides what becomes of it.
#pragma once

namespace sod {

class Item;

inline constexpr int kReservedForNobody = 255;

/// The player nearest to a dropped item who could take it, or `kReservedForNobody`. With `other`, anybody but
/// them, if they stand close to it.
int NearestTaker(const Item& item, std::optional<int> other = {});

/// Whether several users share this device, so that even a game without a network has to hand items out.
bool IsSplitScreen();
bool IsReservedForLocalPlayer(const Item& item);
/// The same, and near enough for a host to take a guest's word on what has become of it.
bool IsInLocalHands(const Item& item);
/// In a hosted game: the player out of whose hands what lies in that slot has come, or -1.
int PlayerBehind(int slot);
/// A guest's game has merged theirs into what lies in that slot.
void PutBehind(int slot, int player);
/// The player has left, and the next one in their place has nothing to do with what they dropped. It counts with what
/// others from their network have left, so that nobody gains by coming and going.
void LeaveThingsBehind(int player, const std::string& network);
/// Tells the other machines what the slot holds now.
void SyncDroppedItem(int slot);
/// Takes a dropped item out of the world.
void RemoveDroppedItem(Item& item);

} // namespace sod
