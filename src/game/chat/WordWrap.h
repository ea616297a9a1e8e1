#pragma once

#include "base/core/List.h"
#include "base/math/Color.h"

#include <memory>
#include <string>

namespace sod {

class SpriteFont;
class TextSnippet;

namespace Utils {

using SnippetLine = List<std::shared_ptr<TextSnippet>>;

/// Whether no line of the text is wider. It looks at no more of the text than that takes.
bool FitsOnLine(std::string_view text, const SpriteFont& font, float maxWidth, float scale = 1);

/// How much of a text that is too wide, in bytes, may stay on the line where its script writes without spaces; else 0.
int LengthToLineBreak(std::string_view text, const SpriteFont& font, float maxWidth, float scale = 1);

/// Plain text as exactly `maxLines` lines, the unused ones empty; `lineAmount` is the index of the last one used.
/// A word wider than a line is hyphenated.
List<std::string> WordwrapString(std::string_view text, const SpriteFont& font, int maxWidth, int maxLines,
                                 int& lineAmount);

/// Tagged text as lines of snippets. A limit of -1 is no limit.
List<SnippetLine> WordwrapStringSmart(const std::string& text, Color baseColor, const SpriteFont& font, int maxWidth,
                                      int maxLines);
/// The same for text that is already parsed.
List<SnippetLine> WordwrapSnippets(const SnippetLine& snippets, const SpriteFont& font, int maxWidth, int maxLines);

/// Shortens a text that is too wide and ends it with an ellipsis.
void TrimTextIfNeeded(std::string& text, const SpriteFont& font, float scale, float maxWidth);

} // namespace Utils

} // namespace sod
