#pragma once

namespace sod {

class Item;

/// The currencies other than coins.
namespace CustomCurrencyManager {

bool IsCustomCurrency(const Item& item);

} // namespace CustomCurrencyManager

} // namespace sod
