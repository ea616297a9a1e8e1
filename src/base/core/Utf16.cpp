/*
 * Converts text between UTF-8, UTF-16 and UTF-32. Whatever starts as UTF-8 goes through
 * ToValidUtf8 first, which is what permits the unchecked library calls after it; the ToUtf8
 * overloads check each unit or code point themselves. Length and substring convert the whole text
 * on each call, so their cost grows with it.
 */
#include "base/core/Utf16.h"

#include "base/core/Numbers.h"

#include <iterator>
#include <utf8.h>

namespace sod {
namespace {

constexpr char32_t kReplacement = 0xFFFD;

bool IsLeadSurrogate(char32_t unit) {
    return unit >= 0xD800 && unit <= 0xDBFF;
}

bool IsTrailSurrogate(char32_t unit) {
    return unit >= 0xDC00 && unit <= 0xDFFF;
}

} // namespace

std::string ToValidUtf8(std::string_view text) {
    if (utf8::is_valid(text.begin(), text.end())) {
        return std::string(text);
    }
    // The library throws on a sequence cut off by the end of the text, so the text gets a harmless ending.
    const std::string padded = std::string(text) + ' ';
    std::string valid;
    utf8::replace_invalid(padded.begin(), padded.end(), std::back_inserter(valid));
    // Takes the added space off again; being valid, it is the last character of the output.
    valid.pop_back();
    return valid;
}

std::u16string ToUtf16(std::string_view text) {
    const std::string valid = ToValidUtf8(text);
    std::u16string units;
    utf8::unchecked::utf8to16(valid.begin(), valid.end(), std::back_inserter(units));
    return units;
}

std::u32string ToUtf32(std::string_view text) {
    const std::string valid = ToValidUtf8(text);
    std::u32string codePoints;
    utf8::unchecked::utf8to32(valid.begin(), valid.end(), std::back_inserter(codePoints));
    return codePoints;
}

std::string ToUtf8(std::u16string_view text) {
    std::string result;
    for (auto unit = text.begin(); unit != text.end();) {
        // The end is tested before the second unit is read. D83D DE00 is taken as one pair and
        // becomes four bytes, while a D83D without a trail unit becomes U+FFFD and only one unit
        // is passed.
        const bool isPair = IsLeadSurrogate(unit[0]) && unit + 1 != text.end() && IsTrailSurrogate(unit[1]);
        const auto next = unit + (isPair ? 2 : 1);
        if (!isPair && (IsLeadSurrogate(*unit) || IsTrailSurrogate(*unit))) {
            utf8::unchecked::append(kReplacement, std::back_inserter(result));
        } else {
            utf8::unchecked::utf16to8(unit, next, std::back_inserter(result));
        }
        unit = next;
    }
    return result;
}

std::string ToUtf8(std::u32string_view text) {
    std::string result;
    for (const char32_t codePoint : text) {
        const bool valid = codePoint <= 0x10FFFF && !IsLeadSurrogate(codePoint) && !IsTrailSurrogate(codePoint);
        utf8::unchecked::append(valid ? codePoint : kReplacement, std::back_inserter(result));
    }
    return result;
}

int Utf16Length(std::string_view text) {
    return ToInt(ToUtf16(text).size());
}

std::string Utf16Substring(std::string_view text, int start, int count) {
    const std::u16string units = ToUtf16(text);
    // Clamping the start keeps substr from throwing, and a negative count gives an empty text. A
    // cut through the middle of a pair leaves half of it, which ToUtf8 turns into U+FFFD.
    return ToUtf8(std::u16string_view(units).substr(Clamp(start, 0, ToInt(units.size())), Max(count, 0)));
}

} // namespace sod
