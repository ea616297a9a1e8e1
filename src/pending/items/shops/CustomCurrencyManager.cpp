#include "items/shops/CustomCurrencyManager.h"

namespace sod {

bool CustomCurrencyManager::IsCustomCurrency(const Item&) {
    Pending();
    return false;
}

} // namespace sod
