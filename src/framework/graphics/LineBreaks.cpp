/*
 * Decides where a line may end in text written without spaces. MayBreakBetween judges a pair of
 * neighbouring characters by script and by the two lists of signs, and LastLineBreak walks the
 * text with it and remembers the last place that passed.
 */
#include "framework/graphics/LineBreaks.h"

#include "framework/graphics/TextWalk.h"

namespace sod {
namespace {

constexpr std::u32string_view kNeverFirst = U"、。，．・：；？！）］｝〕〉》」』】〟’”»‐–〜～ーヽヾゝゞ々…‥％℃"
                                            U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"
                                            U"!%),.:;?]}/";
constexpr std::u32string_view kNeverLast = U"（［｛〔〈《「『【〝‘“«￥＄$([{/+-#";

bool IsDigit(char32_t character) {
    return character >= '0' && character <= '9';
}

} // namespace

bool WritesWithoutSpaces(char32_t character) {
    return (character >= 0x3000 && character < 0x3100) || (character >= 0x3400 && character < 0xA000) ||
           (character >= 0xF900 && character < 0xFB00) || (character >= 0xFF00 && character < 0xFFF0);
}

bool MayBreakBetween(char32_t previous, char32_t next) {
    // Control characters and the initial 0 from LastLineBreak count as spaces here, so no break is
    // found before the first character.
    if (previous <= ' ' || next <= ' ' || !(WritesWithoutSpaces(previous) || WritesWithoutSpaces(next))) {
        return false;
    }
    return !IsDigit(previous) && kNeverLast.find(previous) == std::u32string_view::npos &&
           kNeverFirst.find(next) == std::u32string_view::npos;
}

int LastLineBreak(std::string_view text, int limit) {
    int place = 0;
    char32_t previous = 0;
    for (int index = 0; index <= limit && index < std::ssize(text);) {
        // A break is recorded as the byte where the next character starts. With a one-byte letter
        // and two three-byte ideographs, the starts are 0, 1 and 4: a limit of 5 gives 4, a limit
        // of 3 gives 1.
        const int start = index;
        const char32_t character = ReadCharacter(text, index);
        if (MayBreakBetween(previous, character)) {
            place = start;
        }
        previous = character;
    }
    return place;
}

} // namespace sod
