#pragma once

#include "base/core/Array.h"
#include "base/core/Numbers.h"
#include "game/entities/Item.h"

#include <initializer_list>
#include <span>

namespace sod::Utils {

// Amounts are counted in copper.

inline constexpr int64_t MaxCoins = 999'999'999;

/// The worth of the coins in an inventory. Never capped, so `overFlowing` is always cleared.
int64_t CoinsCount(bool& overFlowing, std::span<const Item> inv, std::initializer_list<int> ignoreSlots = {});

/// The fewest coins for an amount: copper, silver, gold, platinum.
Array<int, 4> CoinsSplit(int64_t count);

/// The sum, capped at `MaxCoins`; reaching the cap counts as overflowing.
int64_t CoinsCombineStacks(bool& overFlowing, std::initializer_list<int64_t> coinCounts);

} // namespace sod::Utils
