// Each dropped item is reserved for one player, whose machine alone picks it up and decides what becomes of it.
#pragma once

namespace sod {

class Item;

inline constexpr int kReservedForNobody = 255;

/// The player nearest to the dropped item in that slot who could take it, or `kReservedForNobody`.
int NearestTaker(int slot);
/// On a host: who alone may take what lies there, since it fell from them as they died, or they have just dug it up.
/// Empty once they have had the time to come for it. It is a name, for they may even have to join again.
std::string_view FirstOwner(int slot);
/// Whether several users share this device, so that even a game without a network has to hand items out.
bool IsSplitScreen();
bool IsReservedForLocalPlayer(const Item& item);
/// Whether a guest has brought about what lies in that slot, as by throwing it there.
bool IsFromGuest(int slot);
/// Tells the other machines what the slot holds now.
void SyncDroppedItem(int slot);
/// Takes a dropped item out of the world.
void RemoveDroppedItem(Item& item);

} // namespace sod
