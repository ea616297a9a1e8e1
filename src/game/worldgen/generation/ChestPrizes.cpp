/*
 * Picks the main item of jungle chests and rerolls the prefixes of what the chests hold. The first
 * job keeps its place in the rotation in GenVars::JungleItemCount. The second goes from chests to
 * items to the prefix lists that suit each item's flags, and changes the items in place, so
 * whatever is put in a chest afterwards isn't improved.
 */
#include "game/worldgen/generation/ChestPrizes.h"

#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "game/entities/Item.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Dice.h"
#include "game/worldgen/GenVars.h"

namespace sod::WorldGen {

int GetNextJungleChestItem() {
    static constexpr int kRotation[] = {ItemID::FeralClaws, ItemID::AnkletoftheWind, ItemID::StaffofRegrowth,
                                        ItemID::Boomstick};
    // The counter moves on even when a rare item is returned below, so that turn's usual item is
    // skipped. A count of 5 gives index 1, the anklet.
    const int usual = kRotation[GenVars::JungleItemCount++ % 4];
    if (GenDice::OneIn(50)) {
        return ItemID::Seaweed;
    }
    if (GenDice::OneIn(15)) {
        return ItemID::FiberglassFishingPole;
    }
    return GenDice::OneIn(20) ? ItemID::FlowerBoots : usual;
}

void ImproveAllChestContents() {
    for (int slot = 0; slot < Main::maxChests; slot++) {
        if (Main::chest[slot]) {
            for (Item& item : Main::chest[slot]->item) {
                if (!item.IsAir()) {
                    GiveItemGoodPrefixes(item);
                }
            }
        }
    }
}

void GiveItemGoodPrefixes(Item& item) {
    // The tests don't exclude each other: an item with two flags is rolled twice, and the later
    // list wins if one of its prefixes sticks.
    if (item.accessory) {
        PrefixItemFromOptions(item, TenthAnniversaryWorldInfo::GoodPrefixIdsForAccessory);
    }
    if (item.melee) {
        PrefixItemFromOptions(item, TenthAnniversaryWorldInfo::GoodPrefixIdsForMeleeWeapon);
    }
    if (item.ranged) {
        PrefixItemFromOptions(item, TenthAnniversaryWorldInfo::GoodPrefixIdsForRangedWeapon);
    }
    if (item.magic) {
        PrefixItemFromOptions(item, TenthAnniversaryWorldInfo::GoodPrefixIdsForMagicWeapon);
    }
    if (item.summon) {
        PrefixItemFromOptions(item, TenthAnniversaryWorldInfo::GoodPrefixIdsForSummonerWeapon);
    }
}

void PrefixItemFromOptions(Item& item, std::span<const int> options) {
    constexpr int kOnlyCheck = -3;
    const int original = item.prefix;
    if (!item.Prefix(kOnlyCheck)) {
        return;
    }
    List<int> untried(options.begin(), options.end());
    while (!untried.empty()) {
        const int index = GenDice::Next(untried.Count());
        item.Prefix(untried[index]);
        if (item.prefix == untried[index]) {
            return;
        }
        // Dropping a refused option keeps the loop finite: three options mean at most three tries.
        untried.RemoveAt(index);
    }
    item.Prefix(original);
}

} // namespace sod::WorldGen
