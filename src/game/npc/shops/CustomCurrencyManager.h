// The currencies other than coins. Their money is ordinary items, carried or banked.
#pragma once

#include "base/math/Color.h"

namespace sod {

class Item;
class Player;

/// An item that is money; each is worth one.
struct CustomCurrency {
    int coinType;
    /// No more than this is ever counted.
    int64_t cap;
    const char* textKey;
    Color textColor;
};

namespace CustomCurrencyManager {

void Initialize();
int RegisterCurrency(const CustomCurrency& currency);
const CustomCurrency& GetCurrency(int currencyIndex);
bool IsCustomCurrency(const Item& item);

void GetPrices(const Item& item, int64_t& calcForSelling, int64_t& calcForBuying);
bool CanAffordItem(const Player& player, int64_t price, int currencyIndex);
/// Takes nothing unless it can take the whole price.
bool BuyItem(Player& player, int64_t price, int currencyIndex);

/// What the local player has in the four banks.
int64_t GetCurrencyCount(int currencyIndex);
/// Adds the line that a tooltip shows.
void GetPriceText(int currencyIndex, List<std::string>& lines, int64_t price);

} // namespace CustomCurrencyManager

} // namespace sod
