// Finding and spending the things that a use needs.
#pragma once

#include "game/entities/Item.h"
#include "game/entities/Slots.h"

namespace sod {

/// The first stack that `matches`, the ammunition slots before the first `otherSlots`; null when there is none.
template <class Owner, class Test>
auto* FindSupply(Owner& player, Test matches, int otherSlots = kFirstAmmoSlot) {
    constexpr int kAmmoSlots = kCursorSlot - kFirstAmmoSlot;
    decltype(&player.inventory[0]) found = nullptr;
    for (int step = 0; step < kAmmoSlots + otherSlots && found == nullptr; ++step) {
        auto& item = player.inventory[step < kAmmoSlots ? kFirstAmmoSlot + step : step - kAmmoSlots];
        if (item.stack > 0 && matches(item)) {
            found = &item;
        }
    }
    return found;
}

/// The first carried stack of a type, or null.
Item* FindCarried(Player& player, int type);
/// The same, going on into the void vault when the player carries its lens.
Item* FindCarriedOrInVault(Player& player, int type);
/// Takes one from a stack, and empties the slot with the last.
void SpendOne(Item& item);

void Fishing_GetBestFishingPole(const Player& player, int& fishingPolePower, int& fishingPoleType);
void Fishing_GetBait(const Player& player, int& baitPower, int& baitType);
float Fishing_GetPowerMultiplier();

} // namespace sod
