// Text with a dark outline, placed by a `String_Layout`. Inline glyph and item tags are drawn, and kept whole.
#pragma once

#include "interface/core/LayoutCalculator.h"
#include "interface/widgets/String_Layout.h"

namespace sod::GUIString {

/// How far the four copies that make the outline lie from the text.
inline constexpr float kShadowSpread = 1.5f;

/// While 1 or more, wrapping ends with a line break if the last line is wider than this.
inline int MaxLastLineWidthInsertExraLine = -1;

/// Wraps as the layout says, unless that has been done already.
void Draw(const String_Layout& layout, std::string_view value, Color overloadedColour,
          bool multilineAlignmentApplied = false);
void Draw(const String_Layout& layout, std::string_view value);
/// One left-aligned block that is never wrapped: for numbers and other text put together each frame.
void DrawUnwrapped(const String_Layout& layout, std::string_view value,
                   std::optional<Color> overloadedColour = std::nullopt);
/// Parsed chat text. `snippetSelected` is the snippet under the pointer, or -1.
void Draw(const String_Layout& layout, LayoutCalculator::Snippets textSnippets, int& snippetSelected,
          float maxWidth = -1, int maxLines = 100, std::string_view mark = {});

/// The text broken into at most `MaxLines` lines of `WrapWidth`; "..." marks what was cut off.
std::string ApplyMultiLineAlignment(const String_Layout& layout, std::string_view value, int& lineCount);

/// The top-left corner of the text's box.
Vector2 CalculateStringPosition(const String_Layout& layout, std::string_view value);
Rectangle GetRegion(const String_Layout& layout, std::string_view value);

void DrawWithShadow(const String_Layout& layout, std::string_view value, Vector2 position, Color overloadedColour);
void DrawWithShadow(const String_Layout& layout, std::string_view value, Vector2 stringPosition);
void DrawWithShadow(const String_Layout& layout, std::string_view value);
/// At the screen's corner unless `calculatePosition`.
void DrawWithShadow(const String_Layout& layout, std::string_view value, bool calculatePosition,
                    Color overloadedColour);

/// Text that is also an input region; true while the pointer is over it.
bool DrawButton(const String_Layout& layout, std::string_view value,
                std::optional<Color> overloadedColour = std::nullopt);

} // namespace sod::GUIString
