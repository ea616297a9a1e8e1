#pragma once

#include <string>
#include <string_view>

namespace sod::Clipboard {

// The desktop's clipboard. Each call blocks on a helper program; without that program it reads as empty.

/// The text as one line, without control characters.
std::string Value();
/// The same, but keeping line feeds.
std::string MultiLineValue();
void SetValue(std::string_view text);

std::string SanitizeClipboardText(std::string_view text, bool allowNewLine);

} // namespace sod::Clipboard
