#include "interface/menus/saves/NaturalOrder.h"

#include "base/core/Utf16.h"

namespace sod {

namespace {

using Text = std::u32string_view;

/// Western, Arabic, Persian, Devanagari, Bengali, Thai and full-width.
constexpr char32_t kZeros[] = {U'0', 0x660, 0x6F0, 0x966, 0x9E6, 0xE50, 0xFF10};

/// The zero of the script whose digit the text starts with; 0 if it starts with none.
char32_t ZeroOf(Text text) {
    const auto* zero = std::ranges::find_if(kZeros, [=](char32_t first) { return text[0] - first < 10; });
    return zero != std::end(kZeros) ? *zero : 0;
}

/// Lowers the Latin, Greek and Cyrillic capitals.
std::u32string Folded(std::string_view name) {
    std::u32string letters = ToUtf32(name);
    for (char32_t& letter : letters) {
        const auto within = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
        if (within(U'A', U'Z') || within(0xC0, 0xD6) || within(0xD8, 0xDE) || within(0x391, 0x3AB) ||
            within(0x410, 0x42F)) {
            letter += 0x20;
        } else if (within(0x400, 0x40F)) {
            letter += 0x50;
        }
    }
    return letters;
}

int Sign(std::strong_ordering order) {
    return (order > 0) - (order < 0);
}

/// Takes the leading digits off the text, and gives their values.
std::string TakeNumber(Text& text, char32_t zero) {
    std::string digits;
    for (; !text.empty() && text[0] - zero < 10; text.remove_prefix(1)) {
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
    const std::u32string foldedA = Folded(a);
    const std::u32string foldedB = Folded(b);
    Text left = foldedA;
    Text right = foldedB;
    int scriptTie = 0;
    while (!left.empty() && !right.empty()) {
        const char32_t leftZero = ZeroOf(left);
        const char32_t rightZero = ZeroOf(right);
        if (leftZero != 0 && rightZero != 0) {
            if (const int order = CompareNumbers(TakeNumber(left, leftZero), TakeNumber(right, rightZero));
                order != 0) {
                return order;
            }
            scriptTie = scriptTie != 0 ? scriptTie : Sign(leftZero <=> rightZero);
        } else if (left[0] != right[0]) {
            // Every digit ranks as a Western one, or the order would not be transitive.
            return Sign((leftZero != 0 ? U'0' : left[0]) <=> (rightZero != 0 ? U'0' : right[0]));
        } else {
            left.remove_prefix(1);
            right.remove_prefix(1);
        }
    }
    return left.empty() && right.empty() ? scriptTie : left.empty() ? -1 : 1;
}

} // namespace sod
