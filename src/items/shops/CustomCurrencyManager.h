#pragma once

namespace sod {

class Item;
class Player;

/// The currencies other than coins.
namespace CustomCurrencyManager {

bool IsCustomCurrency(const Item& item);

void GetPrices(const Item& item, int64_t& calcForSelling, int64_t& calcForBuying);
bool CanAffordItem(Player& player, int64_t price, int currencyIndex);
bool BuyItem(Player& player, int64_t price, int currencyIndex);

void Initialize();

} // namespace CustomCurrencyManager

} // namespace sod
