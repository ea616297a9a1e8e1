/*
 * Converts between coin stacks and a single amount in copper, and adds amounts up to a ceiling.
 * The two tables run in parallel. A coin's index in one gives its worth in the other and its place
 * in a split.
 */
#include "game/items/Coins.h"

#include "content/ids/ItemID.h"

namespace sod::Utils {
namespace {

constexpr Array<int, 4> kCoinTypes{ItemID::CopperCoin, ItemID::SilverCoin, ItemID::GoldCoin, ItemID::PlatinumCoin};
constexpr Array<int64_t, 4> kCoinWorths{1, 100, 10'000, 1'000'000};

} // namespace

int64_t CoinsCount(bool& overFlowing, std::span<const Item> inv, std::initializer_list<int> ignoreSlots) {
    overFlowing = false;
    int64_t total = 0;
    for (int slot = 0; slot < std::ssize(inv); slot++) {
        const int coin = kCoinTypes.IndexOf(inv[slot].type);
        if (coin >= 0 && std::ranges::find(ignoreSlots, slot) == ignoreSlots.end()) {
            total += inv[slot].stack * kCoinWorths[coin];
        }
    }
    return total;
}

Array<int, 4> CoinsSplit(int64_t count) {
    Array<int, 4> coins;
    // Works down from platinum and passes on the remainder: 1234567 gives 1 platinum, 23 gold, 45
    // silver and 67 copper.
    for (int coin = coins.Length() - 1; coin >= 0; coin--) {
        coins[coin] = ToInt(count / kCoinWorths[coin]);
        count -= coins[coin] * kCoinWorths[coin];
    }
    return coins;
}

int64_t CoinsCombineStacks(bool& overFlowing, std::initializer_list<int64_t> coinCounts) {
    int64_t total = 0;
    for (const int64_t count : coinCounts) {
        total += count;
        if (total >= MaxCoins) {
            overFlowing = true;
            return MaxCoins;
        }
    }
    overFlowing = false;
    return total;
}

} // namespace sod::Utils
