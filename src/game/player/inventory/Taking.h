// The steps of `Player::GetItem` and `Player::ItemSpace` that the item slots also use by themselves.
#pragma once

#include "game/entities/Player.h"

namespace sod {

/// Puts what it can into the ammunition slots and returns the rest.
[[nodiscard]] Item FillAmmo(Player& player, int plr, Item newItem, GetItemSettings settings);

// These top up one stack from `returnItem`, which keeps the rest, and say whether all of it went in.
bool GetItem_FillIntoOccupiedSlot(Player& player, int plr, GetItemSettings settings, Item& returnItem, int i);
bool GetItem_FillIntoOccupiedSlot_VoidBag(Player& player, int plr, GetItemSettings settings, Item& returnItem, int i);

bool CanItemSlotAccept(const Item& theSlot, const Item& theItemToAccept);
bool CanGoIntoAmmoOnPickup(const Item& theSlot, const Item& theItemToAccept);
bool CanFillAmmo(const Player& player, const Item& newItem);
bool CanVoidVaultAccept(const Item& item);
/// The void vault takes pickups and has room for this one.
bool ItemSpaceForCofveve(const Player& player, const Item& newItem);

} // namespace sod
