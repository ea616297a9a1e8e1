#pragma once

#include <string>
#include <string_view>

// Text is UTF-8 throughout the game. These serve where a hash, a key or a length limit is defined on UTF-16 units.
// None of them throws on damaged text: what cannot be decoded becomes U+FFFD.
namespace sod {

std::u16string ToUtf16(std::string_view text);
std::u32string ToUtf32(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::string ToUtf8(std::u32string_view text);

/// The text with every invalid sequence replaced.
std::string ToValidUtf8(std::string_view text);

int Utf16Length(std::string_view text);

/// Up to `count` units from unit `start`; a range that runs past the end is cut short.
std::string Utf16Substring(std::string_view text, int start, int count = 0x7FFFFFFF);

} // namespace sod
