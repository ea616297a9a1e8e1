/*
 * Treats no item as using a custom currency, refuses purchases and counts zero savings;
 * initialization and drawing only call Pending().
 */
#include "game/items/shops/CustomCurrencyManager.h"

namespace sod {

bool CustomCurrencyManager::IsCustomCurrency(const Item&) {
    Pending();
    return false;
}

// Neither price reference is written, so callers keep whatever values they held before.
void CustomCurrencyManager::GetPrices(const Item&, int64_t&, int64_t&) {
    Pending();
}

bool CustomCurrencyManager::CanAffordItem(Player&, int64_t, int) {
    Pending();
    return false;
}

// False comes back without touching the player, so nothing is charged.
bool CustomCurrencyManager::BuyItem(Player&, int64_t, int) {
    Pending();
    return false;
}

void CustomCurrencyManager::Initialize() {
    Pending();
}

void CustomCurrencyManager::DrawSavings(SpriteBatch&, int, float, float, bool) {
    Pending();
}

int64_t CustomCurrencyManager::GetCurrencyCount(int) {
    Pending();
    return {};
}

void CustomCurrencyManager::GetPriceText(int, List<std::string>&, int64_t) {
    Pending();
}

} // namespace sod
