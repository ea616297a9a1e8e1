#pragma once

namespace sod {

class SpriteBatch;

class Item;
class Player;

/// The currencies other than coins.
namespace CustomCurrencyManager {

bool IsCustomCurrency(const Item& item);

void GetPrices(const Item& item, int64_t& calcForSelling, int64_t& calcForBuying);
bool CanAffordItem(Player& player, int64_t price, int currencyIndex);
bool BuyItem(Player& player, int64_t price, int currencyIndex);

void Initialize();

void DrawSavings(SpriteBatch& spriteBatch, int currencyIndex, float x, float y, bool horizontal);
int64_t GetCurrencyCount(int currencyIndex);
void GetPriceText(int currencyIndex, List<std::string>& lines, int64_t price);

} // namespace CustomCurrencyManager

} // namespace sod
