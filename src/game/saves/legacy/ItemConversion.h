// Items of earlier editions that the game no longer has. Each becomes its counterpart, coins, or nothing.
#pragma once

namespace sod {

class Player;

/// A stored item on its way through a conversion.
struct LegacyItem {
    int type = 0;
    int stack = 1;
    int prefix = 0;
};

/// The copper value of the items lost since the character readers last reset it. Each loading thread has its own.
using LostValue = std::int64_t;

namespace ItemConversion_OldConsole {
inline thread_local LostValue CompensatedCurrency = 0;
/// False for an item that is lost. In a chest, coins take the place of an item that had a price.
bool ModifyItem(LegacyItem& item, bool chestConversion);
} // namespace ItemConversion_OldConsole

namespace ItemConversion_OldMobile {
inline thread_local LostValue CompensatedCurrency = 0;
bool ModifyItem(LegacyItem& item, bool chestConversion);
} // namespace ItemConversion_OldMobile

/// The nearest whole number of the largest coins that the value reaches.
void GetCoinItem(LostValue value, LegacyItem& item);
/// Pays into the bag, from its end. What finds no room is lost.
void GivePlayerCoins(Player& player, LostValue value);

} // namespace sod
