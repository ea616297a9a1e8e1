/*
 * Splits, replaces, trims and formats text. Most functions work byte by byte and change or compare
 * only ASCII, which leaves multi-byte UTF-8 characters whole. Trimmed returns a view into the
 * caller's text, so that text must outlive the result; the others build their own strings.
 */
#include "base/utils/Strings.h"

#include "base/core/Numbers.h"
#include "base/core/Utf16.h"

#include <charconv>
#include <fmt/format.h>
#include <re2/re2.h>

namespace sod::Utils {

List<std::string> Split(std::string_view text, char separator) {
    // One piece exists from the start, so an empty text gives one empty piece.
    List<std::string> pieces(1);
    for (const char character : text) {
        if (character == separator) {
            pieces.Emplace();
        } else {
            pieces.Last() += character;
        }
    }
    return pieces;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
    std::string result;
    // An empty pattern would be found at 0 for ever, so it ends the loop at once. Only the unread
    // rest is searched, never the inserted text: "aaa" with "aa" replaced by "b" gives "ba".
    for (size_t found = text.find(from); !from.empty() && found != text.npos; found = text.find(from)) {
        result.append(text.substr(0, found)).append(to);
        text.remove_prefix(found + from.size());
    }
    return result.append(text);
}

std::string ToLowerAscii(std::string_view text) {
    std::string lowered(text);
    for (char& character : lowered) {
        if (character >= 'A' && character <= 'Z') {
            character += 'a' - 'A';
        }
    }
    return lowered;
}

std::string WithoutByteOrderMark(std::string text) {
    constexpr std::string_view kMark = "\xEF\xBB\xBF";
    if (text.starts_with(kMark)) {
        text.erase(0, kMark.size());
    }
    return text;
}

bool IsBlank(std::string_view text) {
    // Also counts the no-break and the ideographic space, which Trimmed leaves in place; in UTF-16
    // each is a single unit.
    return ToUtf16(text).find_first_not_of(u" \t\n\v\f\r\u00A0\u3000") == std::u16string::npos;
}

std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view kWhiteSpace = " \t\n\v\f\r";
    // In a text of nothing but white space the search gives npos, so the whole length is removed.
    // The npos + 1 below then wraps to 0 and yields an empty view.
    text.remove_prefix(std::min(text.find_first_not_of(kWhiteSpace), text.size()));
    return text.substr(0, text.find_last_not_of(kWhiteSpace) + 1);
}

std::string PrettifyPercentDisplay(float percent, std::string_view originalFormat) {
    if (!originalFormat.starts_with('P')) {
        throw FormatException(fmt::format("\"{}\" is not a percent format.", originalFormat));
    }
    int decimals = 2;
    // Leaves the 2 in place when no digits follow the "P".
    std::from_chars(originalFormat.data() + 1, originalFormat.data() + originalFormat.size(), decimals);

    // The "#" keeps the point even without decimals. Otherwise "100" under "P0" would lose its
    // zeros below and become "1".
    std::string text = fmt::format("{:#.{}f}", ToDouble(percent) * 100, decimals);
    text.erase(text.find_last_not_of('0') + 1);
    text.erase(text.find_last_not_of('.') + 1);
    // Turns "0.5" into ".5", and a lone "0" into nothing, which the next line shows as "0%".
    text.erase(0, text.find_first_not_of('0'));
    return text.empty() ? "0%" : text + "%";
}

std::string FormatWith(std::string_view original, const OrderedMap<std::string, std::string>& properties) {
    // Captures the text before the nearest placeholder, its condition mark and its name. Built
    // once, as compiling a pattern is costly; Latin1 makes RE2 match single bytes, whatever their
    // encoding.
    static const RE2 nextPlaceholder(R"((?s)(.*?){(\?(?:!)?)?([a-zA-Z][\w\.]*)})", RE2::Latin1);
    re2::StringPiece rest(original.data(), original.size());
    std::string result;
    std::string before;
    std::string marker;
    std::string name;
    // Each match is taken off the front of the rest, so what remains at the end holds no
    // placeholder.
    while (RE2::Consume(&rest, nextPlaceholder, &before, &marker, &name)) {
        result += before;
        if (marker.empty()) {
            result += properties.GetValueOrDefault(name);
        }
    }
    return result.append(rest.begin(), rest.end());
}

} // namespace sod::Utils

void sod::AppendInt(std::string& builder, int value) {
    const fmt::format_int digits(value);
    builder.append(digits.data(), digits.size());
}
