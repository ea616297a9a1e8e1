#pragma once

#include <string>
#include <string_view>

namespace sod {
class BinaryReader;
}

namespace sod::Utils {

/// What may be shown, stored or logged of a text from outside: no control characters, and no more than `longest`
/// bytes, cut between two characters.
std::string PlainText(std::string text, int longest);

/// The same without touching line breaks and other control characters.
std::string Shorten(std::string text, int longest);

/// The text as a reader sees it: without the characters that show nothing, and with one blank between its words.
std::string VisibleText(std::string_view text);

/// The name of a world, a character or the like from a file or a peer. An endless one is cut: whatever draws it would
/// stall, and no message could carry it.
std::string ReadName(BinaryReader& reader);

} // namespace sod::Utils
