#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/graphics/Texture2D.h"

namespace sod {

struct CultureInfo;

struct Glyph {
    char16_t Character = 0;
    Rectangle BoundsInTexture;
    /// X and Y offset the pixels from the pen; Height is what the glyph measures.
    Rectangle Cropping;
    float LeftSideBearing = 0;
    float RightSideBearing = 0;
    float Width = 0;
    float WidthIncludingBearings = 0;
    std::uint8_t TexureIndex = 0;

    std::string ToString() const;
};

/// A bitmap font. Text is UTF-8 and every index into it counts bytes; a range includes both its ends. Inline control
/// and item tags measure as they are drawn. Safe to share between threads once loaded.
///
/// Letters drawn in dots look broken unless each dot covers as many whole pixels of the screen as the next. So a text
/// comes out in the size nearest to the one that is asked for (`TextWalk.h`), and has to be measured at its scale.
class SpriteFont {
public:
    /// The text that the inline tag handlers look at.
    using CharacterSource = std::string_view;

    SpriteFont() = default;
    /// Throws when a character is listed twice or the default character is not listed.
    SpriteFont(std::vector<std::shared_ptr<Texture2D>> textures, std::vector<Glyph> glyphs, int lineSpacing,
               float spacing, std::optional<char16_t> defaultCharacter);

    /// The bytes from `startIndex` to `endIndex`; throws when they leave the text.
    static CharacterSource Slice(std::string_view text, int startIndex, int endIndex);

    std::span<const Glyph> Glyphs() const { return _glyphs; }
    std::span<const std::shared_ptr<Texture2D>> Textures() const { return _textures; }
    std::unordered_map<char16_t, Glyph> GetGlyphs() const;

    /// What stands in for the characters that the font lacks.
    std::optional<char16_t> DefaultCharacter() const { return _defaultCharacter; }
    void SetDefaultCharacter(std::optional<char16_t> character);

    bool TryGetGlyphIndex(char32_t character, int& index) const;
    bool HasCharacter(char32_t character) const { return _glyphIndex.contains(character); }
    /// Throws when the font has neither the character nor a default one.
    int GetGlyphIndexOrDefault(char32_t character) const;
    const Glyph& GetCharacterMetrics(char32_t character) const { return _glyphs[GetGlyphIndexOrDefault(character)]; }

    /// The letters are in dots, and at other scales these fonts, which must last as long, lend theirs.
    void UseDots(std::vector<const SpriteFont*> sizes);

    /// The widest line by the height of all lines, as drawn at that scale; a trailing line feed adds none.
    Vector2 MeasureString(std::string_view text, float scale = 1) const;
    Vector2 MeasureString(std::string_view text, int startIndex, int endIndex) const;
    /// That scale, or the largest below it at which the text is no wider.
    float ScaleToFit(std::string_view text, float scale, float maxWidth) const;
    /// The last byte of the last character that fits: `startIndex - 1` when none does, `endIndex + 1` when all do.
    int GetMaxCharacterIndex(std::string_view text, int startIndex, int endIndex, float scale, float maxWidth) const;

    /// The text with line feeds put in so that no line is wider than `maxWidth` when it is drawn at that scale, by the
    /// rules of the given culture or of the current one.
    std::string CreateWrappedText(std::string_view text, float maxWidth, float scale = 1) const;
    std::string CreateWrappedText(std::string_view text, float maxWidth, const CultureInfo& culture,
                                  float scale = 1) const;

    int LineSpacing = 0;
    /// The extra advance between two glyphs of a line.
    float Spacing = 0;

private:
    friend struct Lettering;

    /// How letters in dots were drawn, in texels.
    struct Drawing {
        float dot = 1;
        /// The height of a capital, and the middle of it below the top of the line.
        float capital = 0;
        float middle = 0;
    };

    int MeasureMaxString(CharacterSource text, float maxWidth, float scale) const;
    Drawing FindDrawing() const;

    Drawing _drawing;
    std::vector<const SpriteFont*> _sizes;
    std::vector<Glyph> _glyphs;
    std::unordered_map<char32_t, int> _glyphIndex;
    std::optional<char16_t> _defaultCharacter;
    int _defaultGlyphIndex = -1;
    std::vector<std::shared_ptr<Texture2D>> _textures;
};

using FontRef = ResourceRef<const SpriteFont>;

} // namespace sod
