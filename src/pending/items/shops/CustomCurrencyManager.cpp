/*
 * Currency functions that call Pending() and treat no item as having a custom currency. Affording
 * and buying both answer false, and the player is not changed.
 */
#include "items/shops/CustomCurrencyManager.h"

namespace sod {

bool CustomCurrencyManager::IsCustomCurrency(const Item&) {
    Pending();
    return false;
}

// Neither price reference is written, so the caller's starting values remain.
void CustomCurrencyManager::GetPrices(const Item&, int64_t&, int64_t&) {
    Pending();
}

bool CustomCurrencyManager::CanAffordItem(Player&, int64_t, int) {
    Pending();
    return false;
}

bool CustomCurrencyManager::BuyItem(Player&, int64_t, int) {
    Pending();
    return false;
}

void CustomCurrencyManager::Initialize() {
    Pending();
}

} // namespace sod
