#pragma once

#include "framework/graphics/SpriteFont.h"

namespace sod {

class SpriteBatch;

/// Reads the character at `index` and moves past it. A byte that is not valid UTF-8 reads as U+FFFD.
char32_t ReadCharacter(std::string_view text, int& index);

/// The pictures that stand for bracketed tags in text. Each operation looks at the "[" at `offset`; when a handler
/// accepts it, `endOffset` becomes the index of the tag's last character and `size` its unscaled size.
namespace InlineTags {

bool Measure(const SpriteFont& font, std::string_view text, int offset, int& endOffset, Vector2& size);
bool Print(SpriteBatch& batch, const SpriteFont& font, Vector2 position, Color color, float scale,
           std::string_view text, int offset, int& endOffset, Vector2& size);

} // namespace InlineTags

/// Moves a pen through the text, so that measuring and drawing agree. The visitor has:
///   bool Tag(int index, Vector2 pen, int& endIndex, Vector2& size): whether a tag starts at this "[";
///   void Letter(int index, Vector2 pen, const Glyph& glyph);
///   void LineFeed(int index, Vector2 pen): the pen is at the end of the line;
///   bool Done() const, if it has one: whether the rest of the text no longer matters.
/// Returns where the pen ends.
template <class Visitor>
Vector2 WalkText(const SpriteFont& font, std::string_view text, Visitor& visitor) {
    Vector2 pen;
    bool firstGlyphOfLine = true;
    for (int next = 0; next < std::ssize(text);) {
        const int index = next;
        const char32_t character = ReadCharacter(text, next);
        int tagEnd = index;
        Vector2 tagSize;
        if (character == U'[' && visitor.Tag(index, pen, tagEnd, tagSize)) {
            pen.X += tagSize.X;
            firstGlyphOfLine = false;
            next = Max(tagEnd, index) + 1;
        } else if (character == U'\n') {
            visitor.LineFeed(index, pen);
            pen = {0, pen.Y + font.LineSpacing};
            firstGlyphOfLine = true;
        } else if (character != U'\r') {
            const Glyph& glyph = font.GetCharacterMetrics(character);
            pen.X = firstGlyphOfLine ? Max(glyph.LeftSideBearing, 0.0f) : pen.X + font.Spacing + glyph.LeftSideBearing;
            firstGlyphOfLine = false;
            visitor.Letter(index, pen, glyph);
            pen.X = pen.X + glyph.Width + glyph.RightSideBearing;
        }
        if constexpr (requires { visitor.Done(); }) {
            if (visitor.Done()) {
                break;
            }
        }
    }
    return pen;
}

} // namespace sod
