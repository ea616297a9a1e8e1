// Where a line may end in scripts that write without spaces. Spaces are the callers' own business.
#pragma once

#include <string_view>

namespace sod {

/// Kana, ideographs, and the signs and full-width letters that go with them.
bool WritesWithoutSpaces(char32_t character);

/// Whether a line may end between two characters that no space parts. One of them has to be Chinese or Japanese, and
/// punctuation, small kana and what follows a number stay with their neighbours.
bool MayBreakBetween(char32_t previous, char32_t next);

/// The most bytes of the text, up to `limit`, after which a line may end in that way; 0 if there is no such place.
int LastLineBreak(std::string_view text, int limit);

} // namespace sod
