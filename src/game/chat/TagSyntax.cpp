/*
 * Reads the pieces that tags are built from: fixed openings, digits and closing brackets. Take and
 * TakeNumber move the caller's index past what they accept, which lets ReadNumberTag chain them
 * along one position.
 */
#include "game/chat/TagSyntax.h"

#include <charconv>

namespace sod::TagSyntax {

std::optional<int> ParseInteger(std::string_view text) {
    text = text.substr(0, text.find_last_not_of(" \t") + 1);
    text.remove_prefix(text.empty() ? 0 : text.find_first_not_of(" \t"));
    text.remove_prefix(text.starts_with('+') ? 1 : 0);
    int value = 0;
    // Blank text is empty by now and fails here; the test of `end` turns away leftovers, as in
    // "12x".
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
    return error == std::errc() && end == text.end() ? std::optional(value) : std::nullopt;
}

std::optional<int> TakeNumber(std::string_view text, int& index, int maximum) {
    std::optional<int> number;
    for (; index < std::ssize(text) && text[index] >= '0' && text[index] <= '9'; index++) {
        number = number.value_or(0) * 10 + (text[index] - '0');
        // Checking after each digit stops a long run early, before the value can grow far past
        // `maximum`.
        if (*number > maximum) {
            return std::nullopt;
        }
    }
    return number;
}

bool Take(std::string_view text, int& index, std::string_view expected) {
    const bool found = text.substr(index).starts_with(expected);
    index += found ? ToInt(expected.size()) : 0;
    return found;
}

std::optional<int> ReadNumberTag(std::string_view text, int offset, std::string_view opening, int maximum,
                                 int& endOffset) {
    const std::optional<int> number = Take(text, offset, opening) ? TakeNumber(text, offset, maximum) : std::nullopt;
    if (!number || !Take(text, offset, "]")) {
        return std::nullopt;
    }
    // For "[cm:2]" at offset 0 the takes leave `offset` at 6, so the bracket is at 5.
    endOffset = offset - 1;
    return number;
}

} // namespace sod::TagSyntax
