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

/// A player's name where the log or the console puts other words beside it. One that holds more than plain letters,
/// digits and blanks stands in quotes, so that it cannot pass for those words.
std::string NameAmongWords(std::string_view name);

/// The name of a world, a character or the like from a file or a peer. An endless one is cut: whatever draws it would
/// stall, and no message could carry it.
std::string ReadName(BinaryReader& reader);

} // namespace sod::Utils
