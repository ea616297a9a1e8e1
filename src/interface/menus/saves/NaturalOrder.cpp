#include "interface/menus/saves/NaturalOrder.h"

#include "base/utils/CaseFolding.h"

namespace sod {

namespace {

using Text = std::u16string_view;

/// Western, Arabic, Persian, Devanagari, Bengali, Thai and full-width.
constexpr char16_t kZeros[] = {u'0', 0x660, 0x6F0, 0x966, 0x9E6, 0xE50, 0xFF10};

bool IsDigit(char16_t letter, char16_t zero) {
    return letter >= zero && letter - zero < 10;
}

/// The zero of the script whose digit the text starts with; 0 if it starts with none.
char16_t ZeroOf(Text text) {
    const auto* zero = std::ranges::find_if(kZeros, [=](char16_t first) { return IsDigit(text[0], first); });
    return zero != std::end(kZeros) ? *zero : 0;
}

int Sign(std::strong_ordering order) {
    return (order > 0) - (order < 0);
}

/// Takes the leading digits off the text, and gives their values.
std::string TakeNumber(Text& text, char16_t zero) {
    std::string digits;
    for (; !text.empty() && IsDigit(text[0], zero); text.remove_prefix(1)) {
        digits += static_cast<char>('0' + (text[0] - zero));
    }
    return digits;
}

int CompareNumbers(std::string_view a, std::string_view b) {
    const auto rank = [](std::string_view digits) {
        const std::string_view significant = digits.substr(std::min(digits.find_first_not_of('0'), digits.size()));
        return std::tuple(significant.size(), significant, -std::ssize(digits));
    };
    return Sign(rank(a) <=> rank(b));
}

} // namespace

int CompareNatural(std::string_view a, std::string_view b) {
    const std::u16string foldedA = Utils::AlphabeticKey(a);
    const std::u16string foldedB = Utils::AlphabeticKey(b);
    Text left = foldedA;
    Text right = foldedB;
    int scriptTie = 0;
    while (!left.empty() && !right.empty()) {
        const char16_t leftZero = ZeroOf(left);
        const char16_t rightZero = ZeroOf(right);
        if (leftZero != 0 && rightZero != 0) {
            if (const int order = CompareNumbers(TakeNumber(left, leftZero), TakeNumber(right, rightZero));
                order != 0) {
                return order;
            }
            scriptTie = scriptTie != 0 ? scriptTie : Sign(leftZero <=> rightZero);
        } else if (left[0] != right[0]) {
            // Every digit ranks as a Western one, or the order would not be transitive.
            return Sign((leftZero != 0 ? u'0' : left[0]) <=> (rightZero != 0 ? u'0' : right[0]));
        } else {
            left.remove_prefix(1);
            right.remove_prefix(1);
        }
    }
    return left.empty() && right.empty() ? scriptTie : left.empty() ? -1 : 1;
}

} // namespace sod
