// Each dropped item is reserved for one player, whose machine alone picks it up and decides what becomes of it.
#pragma once

#include "content/ids/Limits.h"

#include <bitset>

namespace sod {

class Item;
class Player;

inline constexpr int kReservedForNobody = 255;

/// The player nearest to the dropped item in that slot who could take it, or `kReservedForNobody`.
int NearestTaker(int slot);

/// Whose something is that lies there, until they have had the time to take it.
struct Claim {
    /// Empty for nobody. It is a name, for they may even have to join again.
    std::string_view owner;
    /// A guest's copy of the game, so that nobody else takes it by that name.
    std::string_view copy;
    /// Whether the others leave it alone even if its owner is away: it fell from them as they died.
    bool isSole = false;
    /// Whoever else may take it by now, by slot.
    std::bitset<Main::maxPlayers> others = std::bitset<Main::maxPlayers>().set();

    bool IsForSameAs(const Claim& other) const {
        return owner == other.owner && copy == other.copy && isSole == other.isSole;
    }
};

/// On a host: who dug up, slew or lost what is in that slot.
Claim ClaimTo(int slot);
/// Its owner is there, but may have to dig for it: their time begins anew.
void ProlongClaim(int slot);
/// Whether several users share this device, so that even a game without a network has to hand items out.
bool IsSplitScreen();
bool IsReservedForLocalPlayer(const Item& item);
/// The same, and near enough for a host to take a guest's word on what has become of it.
bool IsInLocalHands(const Item& item);
/// The guest who has brought about what lies in that slot, as by throwing it there, or -1.
int GuestBehind(int slot);
/// Whether another player has thrown it there or dug it up. It is no deed of whoever picks it up.
bool IsByOthersDoing(int slot, const Player& player);
/// Tells the other machines what the slot holds now.
void SyncDroppedItem(int slot);
/// Takes a dropped item out of the world.
void RemoveDroppedItem(Item& item);

} // namespace sod
