/*
 * Cuts a command's argument into words and hands them out as a list with a validity flag.
 * ParseList leaves the flag true even for blank text, which gives a list without words.
 */
#pragma once

#include "base/utils/Strings.h"

namespace sod {

struct ArgumentListResult {
    static const ArgumentListResult Empty;
    static const ArgumentListResult Invalid;

    int Count() const { return _results.Count(); }
    const std::string& operator[](int index) const { return _results[index]; }
    auto begin() const { return _results.begin(); }
    auto end() const { return _results.end(); }

    bool IsValid = true;
    List<std::string> _results{};
};

// Defined out here because the type is still incomplete inside its own body.
inline const ArgumentListResult ArgumentListResult::Empty{true};
inline const ArgumentListResult ArgumentListResult::Invalid{false};

namespace ArgumentHelper {

/// The words of a command's argument.
inline ArgumentListResult ParseList(std::string_view arguments) {
    constexpr std::string_view kWhiteSpace = " \t\n\v\f\r";
    ArgumentListResult words;
    for (const std::string& piece : Utils::Split(arguments, ' ')) {
        // Two spaces in a row give an empty piece, which is dropped, so no word is ever empty.
        // Other white space is trimmed at a piece's ends only: "a\tb" stays one word.
        if (const std::size_t first = piece.find_first_not_of(kWhiteSpace); first != std::string::npos) {
            words._results.Add(piece.substr(first, piece.find_last_not_of(kWhiteSpace) + 1 - first));
        }
    }
    return words;
}

} // namespace ArgumentHelper
} // namespace sod
