#pragma once

#include "base/core/GameEvent.h"
#include "game/state/requests/SlotRequests.h"

namespace sod {

class Item;

} // namespace sod

namespace sod::ItemSlot {

/// Pays for one of a shop's wares and puts it on the cursor, which must have room for it. False if the player cannot
/// pay. Only the first of a frame makes a sound.
bool BuyOne(Item& offer, bool firstOfFrame);

/// The two ends are values of `Context`.
struct ItemTransferInfo {
    int ItemType = 0;
    int TransferAmount = 0;
    int FromContenxt = 0;
    int ToContext = 0;
};

/// Raised when the player has moved items from one slot to another.
inline GameEvent<const ItemTransferInfo&> OnItemTransferred;

inline void AnnounceTransfer(const ItemTransferInfo& info) {
    OnItemTransferred.Raise(info);
}

} // namespace sod::ItemSlot
