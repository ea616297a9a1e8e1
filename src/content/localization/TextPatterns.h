#pragma once

#include <re2/re2.h>

#include <string>
#include <string_view>

namespace sod {

/// Replaces each match of a pattern with two groups by `replacement(first, second)`, from left to right.
template <typename Replacement>
std::string ReplaceMatches(const std::string& text, const RE2& pattern, Replacement replacement) {
    const auto view = [](re2::StringPiece piece) { return std::string_view(piece.data(), piece.size()); };
    std::string result;
    size_t done = 0;
    re2::StringPiece groups[3];
    while (pattern.Match(text, done, text.size(), RE2::UNANCHORED, groups, 3)) {
        const size_t start = groups[0].data() - text.data();
        result.append(text, done, start - done);
        result += replacement(view(groups[1]), view(groups[2]));
        done = start + groups[0].size();
    }
    return result.append(text, done);
}

} // namespace sod
