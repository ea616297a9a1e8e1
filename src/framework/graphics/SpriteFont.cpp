/*
 * Measures, fits and wraps text, and looks up glyphs by character. The constructor indexes the
 * glyphs and then derives from their sizes the dot they are drawn in. Measuring runs a Measurer
 * over the text, which WalkText calls back for tags, letters and line feeds; it tracks the widest
 * line in unscaled units and notes the first place that is too wide. MeasureString, ScaleToFit and
 * MeasureMaxString rest on it, while wrapping is left to WrappedTextBuilder.
 */
#include "framework/graphics/SpriteFont.h"

#include "base/core/CultureInfo.h"
#include "framework/graphics/PixelGrid.h"
#include "framework/graphics/TextWalk.h"
#include "framework/graphics/WrappedTextBuilder.h"

namespace sod {
namespace {

/// Follows the widest line and the height of a text, and notes where it first grows wider than a limit.
struct Measurer {
    const SpriteFont& font;
    float scale;
    std::string_view text;
    float maxWidth = std::numeric_limits<float>::infinity();

    Lettering lettering{font, Vector2(scale), PixelGrid::OfInterface()};
    float width = 0;
    float lastLineTop = 0;
    int lastLineHeight = font.LineSpacing;
    std::optional<int> firstTooWide = std::nullopt;

    void Measure() { WalkText(lettering, text, *this); }
    Vector2 Size() const { return {width * lettering.scale.X, (lastLineTop + ToFloat(lastLineHeight)) * scale}; }

    // `width` is the widest reach of the lines so far, so the index is noted the first time some
    // line passes the limit. The comparison is strict: a text exactly as wide as the limit fits.
    void Reach(int index, float right) {
        width = Max(width, right);
        if (!firstTooWide && maxWidth < width * lettering.scale.X) {
            firstTooWide = index;
        }
    }

    bool Tag(int index, Vector2 pen, int& endIndex, float& tagWidth) {
        Vector2 size;
        if (!InlineTags::Measure(font, scale, text, index, endIndex, size)) {
            return false;
        }
        tagWidth = size.X * lettering.resize.X;
        Reach(index, pen.X + tagWidth);
        return true;
    }

    void Letter(int index, Vector2 pen, const Glyph& glyph) {
        // A positive bearing on the right counts, a negative one does not shorten the line: from a
        // pen at 10, a width of 6 reaches 18 with a bearing of 2 and 16 with -1.
        Reach(index, pen.X + glyph.Width + Max(glyph.RightSideBearing, 0.0f));
        if (lettering.dot == 0) {
            lastLineHeight = Max(lastLineHeight, glyph.Cropping.Height);
        }
    }

    void LineFeed(int index, Vector2) {
        // A feed on the last byte opens no further line, so a letter with a trailing feed is still
        // one line high.
        if (index + 1 < std::ssize(text)) {
            lastLineTop += ToFloat(font.LineSpacing);
        }
        lastLineHeight = font.LineSpacing;
    }

    bool Done() const { return firstTooWide.has_value(); }
};

} // namespace

std::string Glyph::ToString() const {
    return fmt::format("CharacterIndex={}, Glyph={}, Cropping={}, Kerning={},{},{}", static_cast<int>(Character),
                       BoundsInTexture.ToString(), Cropping.ToString(), LeftSideBearing, Width, RightSideBearing);
}

SpriteFont::SpriteFont(std::vector<std::shared_ptr<Texture2D>> textures, std::vector<Glyph> glyphs, int lineSpacing,
                       float spacing, std::optional<char16_t> defaultCharacter)
    : LineSpacing(lineSpacing), Spacing(spacing), _glyphs(std::move(glyphs)), _textures(std::move(textures)) {
    // Maps characters to their positions in `_glyphs`. A repeated character or a page number
    // outside the textures is refused here, so that later lookups can index directly.
    for (int index = 0; index < std::ssize(_glyphs); index++) {
        const Glyph& glyph = _glyphs[index];
        const int code = glyph.Character;
        if (!_glyphIndex.emplace(glyph.Character, index).second) {
            throw ArgumentException(fmt::format("The font lists U+{:04X} twice", code));
        }
        if (glyph.TexureIndex >= _textures.size()) {
            throw ArgumentException(fmt::format("The font has no page for U+{:04X}", code));
        }
    }
    SetDefaultCharacter(defaultCharacter);
    // Needs the filled index, as it looks letters up by character.
    _drawing = FindDrawing();
}

SpriteFont::CharacterSource SpriteFont::Slice(std::string_view text, int startIndex, int endIndex) {
    // Both ends are included: 1 to 3 of `hello` is `ell`. An end before the start means an empty
    // slice and is accepted before the range check, which lets 0 to -1 pass for an empty text.
    if (endIndex < startIndex) {
        return {};
    }
    if (startIndex < 0 || endIndex >= std::ssize(text)) {
        throw ArgumentOutOfRangeException(
            fmt::format("{} to {} is outside a text of {} bytes", startIndex, endIndex, text.size()));
    }
    return text.substr(startIndex, endIndex - startIndex + 1);
}

std::unordered_map<char16_t, Glyph> SpriteFont::GetGlyphs() const {
    std::unordered_map<char16_t, Glyph> glyphs(_glyphs.size());
    for (const Glyph& glyph : _glyphs) {
        glyphs.emplace(glyph.Character, glyph);
    }
    return glyphs;
}

void SpriteFont::SetDefaultCharacter(std::optional<char16_t> character) {
    // -1 stands for no default, in which case GetGlyphIndexOrDefault throws for a character the
    // font lacks.
    _defaultGlyphIndex = -1;
    if (character && !TryGetGlyphIndex(*character, _defaultGlyphIndex)) {
        throw ArgumentException("Character cannot be resolved by this SpriteFont.");
    }
    _defaultCharacter = character;
}

bool SpriteFont::TryGetGlyphIndex(char32_t character, int& index) const {
    const auto found = _glyphIndex.find(character);
    index = found == _glyphIndex.end() ? -1 : found->second;
    return index >= 0;
}

int SpriteFont::GetGlyphIndexOrDefault(char32_t character) const {
    if (int index = 0; TryGetGlyphIndex(character, index)) {
        return index;
    }
    if (_defaultGlyphIndex < 0) {
        throw ArgumentException("Text contains characters that cannot be resolved by this SpriteFont.");
    }
    return _defaultGlyphIndex;
}

void SpriteFont::UseDots(std::vector<const SpriteFont*> sizes) {
    _sizes = std::move(sizes);
}

SpriteFont::Drawing SpriteFont::FindDrawing() const {
    // A dot is what all that was drawn can be divided into. What only few read may come from another hand.
    int dot = 0;
    for (char32_t letter = U'A'; letter <= U'z'; letter++) {
        if (int index = 0; TryGetGlyphIndex(letter, index)) {
            const Glyph& glyph = _glyphs[index];
            for (const int length : {glyph.BoundsInTexture.Width, glyph.BoundsInTexture.Height, glyph.Cropping.X,
                                     glyph.Cropping.Y, ToInt(glyph.Width)}) {
                // gcd(0, n) is n, so the first length other than zero starts the divisor and zeros
                // leave it alone: 12, 18 and 0 give 6.
                dot = std::gcd(dot, length);
            }
        }
    }
    int capital = 0;
    if (dot == 0 || !TryGetGlyphIndex(U'H', capital)) {
        return {};
    }
    const Glyph& glyph = _glyphs[capital];
    // For an H 40 high with a dot of 4 and a top at 8, the capital is 40 - 16 = 24 and the middle
    // 8 + 20 = 28.
    const float height = ToFloat(glyph.BoundsInTexture.Height);
    // All around it are the rim and an empty border, each a dot wide.
    return {
        .dot = ToFloat(dot), .capital = height - ToFloat(4 * dot), .middle = ToFloat(glyph.Cropping.Y) + height / 2};
}

Vector2 SpriteFont::MeasureString(std::string_view text, float scale) const {
    if (text.empty()) {
        return Vector2::Zero;
    }
    Measurer measurer{*this, scale, text};
    measurer.Measure();
    return measurer.Size();
}

Vector2 SpriteFont::MeasureString(std::string_view text, int startIndex, int endIndex) const {
    return MeasureString(Slice(text, startIndex, endIndex));
}

float SpriteFont::ScaleToFit(std::string_view text, float scale, float maxWidth) const {
    constexpr float kLeastScale = 0.5f;
    // Letters in dots come in few sizes, so that a step may change nothing.
    constexpr float kLargestStep = 0.95f;
    for (float width = MeasureString(text, scale).X; width > maxWidth; width = MeasureString(text, scale).X) {
        if (_sizes.empty()) {
            // Width is taken to follow scale in proportion, so one step is enough: 1 * 150 / 200 =
            // 0.75.
            return scale * maxWidth / width;
        }
        // The check precedes the step, so the result may lie below 0.5, and the text may then
        // still be too wide.
        if (scale < kLeastScale) {
            break;
        }
        scale *= Min(maxWidth / width, kLargestStep);
    }
    return scale;
}

int SpriteFont::MeasureMaxString(CharacterSource text, float maxWidth, float scale) const {
    Measurer measurer{*this, scale, text, maxWidth};
    measurer.Measure();
    // Gives the index just before the first letter or tag that is too wide, or -1 if that one
    // starts the text. A text that fits gives its byte count instead.
    return measurer.firstTooWide ? *measurer.firstTooWide - 1 : static_cast<int>(text.size());
}

int SpriteFont::GetMaxCharacterIndex(std::string_view text, int startIndex, int endIndex, float scale,
                                     float maxWidth) const {
    return startIndex + MeasureMaxString(Slice(text, startIndex, endIndex), maxWidth, scale);
}

std::string SpriteFont::CreateWrappedText(std::string_view text, float maxWidth, float scale) const {
    return CreateWrappedText(text, maxWidth, CultureInfo::Current(), scale);
}

std::string SpriteFont::CreateWrappedText(std::string_view text, float maxWidth, const CultureInfo& culture,
                                          float scale) const {
    const Lettering lettering(*this, Vector2(scale), PixelGrid::OfInterface());
    // The builder gets the limit in the units of the chosen letters, hence the division by their
    // scale.
    WrappedTextBuilder builder(*lettering.letters, maxWidth / lettering.scale.X, culture);
    builder.Append(text);
    return builder.ToString();
}

} // namespace sod
