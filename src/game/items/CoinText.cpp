#include "game/items/CoinText.h"

#include "content/localization/Language.h"
#include "game/entities/Item.h"

namespace sod {

std::string CoinsInWords(int64_t value) {
    static constexpr std::pair<int64_t, std::string_view> kCoins[] = {{Item::platinum, "Currency.Platinum"},
                                                                      {Item::gold, "Currency.Gold"},
                                                                      {Item::silver, "Currency.Silver"},
                                                                      {Item::copper, "Currency.Copper"}};

    std::string text;
    for (const auto& [worth, name] : kCoins) {
        if (value >= worth) {
            text += text.empty() ? "" : " ";
            text += Language::GetTextValue("Currency.Count", value / worth, Language::GetTextValue(name));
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
    std::string text = CoinsInWords(value);
    for (char& letter : text) {
        letter = letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
    }
    return text;
}

} // namespace sod
