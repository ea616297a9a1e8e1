#include "game/items/CoinText.h"

#include "content/localization/Language.h"
#include "game/entities/Item.h"

namespace sod {

namespace {

/// By the texts of that group, which has a name for each coin.
std::string InWords(int64_t value, std::string_view names) {
    static constexpr std::pair<int64_t, std::string_view> kCoins[] = {
        {Item::platinum, "Platinum"}, {Item::gold, "Gold"}, {Item::silver, "Silver"}, {Item::copper, "Copper"}};

    std::string text;
    for (const auto& [worth, name] : kCoins) {
        if (value >= worth) {
            text += text.empty() ? "" : " ";
            text += Language::GetTextValue("Currency.Count", value / worth,
                                           Language::GetTextValue(fmt::format("{}.{}", names, name)));
            value %= worth;
        }
    }
    return text;
}

} // namespace

std::string CoinsInWords(int64_t value) {
    return InWords(value, "Currency");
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
    return InWords(value, "CurrencyInSentence");
}

} // namespace sod
