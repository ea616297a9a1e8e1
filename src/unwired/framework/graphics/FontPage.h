// Glyph measurements in the form of kerning triples, for fonts that come as several sheets.
#pragma once

namespace sod {

class Texture2D;

struct GlyphMetrics {
    float LeftPadding = 0;
    float CharacterWidth = 0;
    float RightPadding = 0;

    static constexpr GlyphMetrics FromKerningData(float leftPadding, float characterWidth, float rightPadding) {
        return {leftPadding, characterWidth, rightPadding};
    }

    constexpr float KernedWidth() const { return LeftPadding + CharacterWidth + RightPadding; }
    /// The first glyph of a line may not overhang the margin.
    constexpr float KernedWidthOnNewLine() const { return Max(LeftPadding, 0.0f) + CharacterWidth + RightPadding; }
};

/// One sheet. The lists run in step, an entry for each character.
struct FontPage {
    std::shared_ptr<Texture2D> Texture;
    List<Rectangle> Glyphs;
    List<Rectangle> Padding;
    List<char32_t> Characters;
    List<Vector3> Kerning;
};

} // namespace sod
