#pragma once

#include "framework/graphics/SpriteFont.h"

namespace sod {

class SpriteBatch;
struct PixelGrid;

/// The letters that a text is drawn with, and how large they are. Letters in dots keep to the pixels of the grid.
struct Lettering {
    Lettering(const SpriteFont& font, Vector2 askedScale, const PixelGrid& grid);

    const SpriteFont* letters;
    /// Virtual pixels to a texel.
    Vector2 scale;
    /// Texels to what was a virtual pixel before it was scaled.
    Vector2 resize = Vector2::One;
    /// From one line to the next, in texels.
    float lineSpacing;
    /// How much lower the letters stand than in a text of their own size, to be in the middle of the line.
    float drop = 0;
    /// In texels, or 0 for smooth letters.
    float dot = 0;

private:
    using Sizes = std::span<const SpriteFont* const>;

    void ChooseDots(const SpriteFont& font, Vector2 askedScale, const PixelGrid& grid);
    static float NearestDrawnHeight(Sizes sizes, float wanted);
    static std::pair<const SpriteFont*, float> NearestInPixels(Sizes sizes, float wanted, float density);
};

/// Reads the character at `index` and moves past it. A byte that is not valid UTF-8 reads as U+FFFD.
char32_t ReadCharacter(std::string_view text, int& index);

/// The pictures that stand for bracketed tags in text. Each operation looks at the "[" at `offset`; when a handler
/// accepts it, `endOffset` becomes the index of the tag's last character and `size` its size before it is scaled.
namespace InlineTags {

bool Measure(const SpriteFont& font, float scale, std::string_view text, int offset, int& endOffset, Vector2& size);
bool Print(SpriteBatch& batch, const SpriteFont& font, Vector2 position, Color color, float scale,
           std::string_view text, int offset, int& endOffset, Vector2& size);

} // namespace InlineTags

/// Moves a pen through the text, so that measuring and drawing agree. The visitor has:
///   bool Tag(int index, Vector2 pen, int& endIndex, float& width): whether a tag starts at this "[";
///   void Letter(int index, Vector2 pen, const Glyph& glyph);
///   void LineFeed(int index, Vector2 pen): the pen is at the end of the line;
///   bool Done() const, if it has one: whether the rest of the text no longer matters.
/// All is in texels of the letters. Returns where the pen ends.
template <class Visitor>
Vector2 WalkText(const Lettering& lettering, std::string_view text, Visitor& visitor) {
    const SpriteFont& font = *lettering.letters;
    Vector2 pen;
    bool firstGlyphOfLine = true;
    for (int next = 0; next < std::ssize(text);) {
        const int index = next;
        const char32_t character = ReadCharacter(text, next);
        int tagEnd = index;
        float tagWidth = 0;
        if (character == U'[' && visitor.Tag(index, pen, tagEnd, tagWidth)) {
            pen.X += tagWidth;
            firstGlyphOfLine = false;
            next = Max(tagEnd, index) + 1;
        } else if (character == U'\n') {
            visitor.LineFeed(index, pen);
            pen = {0, pen.Y + lettering.lineSpacing};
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
