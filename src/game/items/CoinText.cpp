/*
 * Turns a sum of coins into localized words and picks a colour by its most valuable coin.
 */
#include "game/items/CoinText.h"

#include "base/utils/Strings.h"
#include "content/localization/Language.h"
#include "game/entities/Item.h"

namespace sod {

std::string CoinsInWords(int64_t value) {
    // Must stay ordered from the most valuable coin down, because each step passes only its
    // remainder to the next.
    static constexpr std::pair<int64_t, const char*> kCoins[] = {{Item::platinum, "Currency.Platinum"},
                                                                 {Item::gold, "Currency.Gold"},
                                                                 {Item::silver, "Currency.Silver"},
                                                                 {Item::copper, "Currency.Copper"}};

    std::string text;
    for (const auto& [worth, name] : kCoins) {
        // Coins with a count of zero are left out, so zero and negative sums give an empty text.
        if (value >= worth) {
            text += fmt::format("{}{} {}", text.empty() ? "" : " ", value / worth, Language::GetTextValue(name));
            value %= worth;
        }
    }
    return text;
}

Color CoinColor(int64_t value) {
    if (value >= Item::platinum) {
        return {220, 220, 198};
    }
    if (value >= Item::gold) {
        return {224, 201, 92};
    }
    return value >= Item::silver ? Color(181, 192, 193) : Color(246, 138, 96);
}

std::string Main::ValueToCoins(int64_t value) {
    // Lowers ASCII letters only; other letters of a translated coin name keep their case.
    return Utils::ToLowerAscii(CoinsInWords(value));
}

} // namespace sod
