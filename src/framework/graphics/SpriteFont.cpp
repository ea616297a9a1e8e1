#include "framework/graphics/SpriteFont.h"

#include "base/core/CultureInfo.h"
#include "framework/graphics/TextWalk.h"
#include "framework/graphics/WrappedTextBuilder.h"

namespace sod {
namespace {

/// Follows the widest line and the height of a text, and notes where it first grows wider than a limit.
struct Measurer {
    const SpriteFont& font;
    std::string_view text;
    float maxWidth = std::numeric_limits<float>::infinity();
    float scale = 1;

    float width = 0;
    float lastLineTop = 0;
    int lastLineHeight = font.LineSpacing;
    std::optional<int> firstTooWide = std::nullopt;

    void Reach(int index, float right) {
        width = Max(width, right);
        if (!firstTooWide && maxWidth < width * scale) {
            firstTooWide = index;
        }
    }

    bool Tag(int index, Vector2 pen, int& endIndex, Vector2& size) {
        if (!InlineTags::Measure(font, text, index, endIndex, size)) {
            return false;
        }
        Reach(index, pen.X + size.X);
        return true;
    }

    void Letter(int index, Vector2 pen, const Glyph& glyph) {
        Reach(index, pen.X + glyph.Width + Max(glyph.RightSideBearing, 0.0f));
        lastLineHeight = Max(lastLineHeight, glyph.Cropping.Height);
    }

    void LineFeed(int index, Vector2) {
        if (index + 1 < std::ssize(text)) {
            lastLineTop += font.LineSpacing;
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
}

SpriteFont::CharacterSource SpriteFont::Slice(std::string_view text, int startIndex, int endIndex) {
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

Vector2 SpriteFont::MeasureString(std::string_view text) const {
    if (text.empty()) {
        return Vector2::Zero;
    }
    Measurer measurer{*this, text};
    WalkText(*this, text, measurer);
    return {measurer.width, measurer.lastLineTop + measurer.lastLineHeight};
}

Vector2 SpriteFont::MeasureString(std::string_view text, int startIndex, int endIndex) const {
    return MeasureString(Slice(text, startIndex, endIndex));
}

int SpriteFont::MeasureMaxString(CharacterSource text, float maxWidth, float scale) const {
    Measurer measurer{*this, text, maxWidth, scale};
    WalkText(*this, text, measurer);
    return measurer.firstTooWide ? *measurer.firstTooWide - 1 : static_cast<int>(text.size());
}

int SpriteFont::GetMaxCharacterIndex(std::string_view text, int startIndex, int endIndex, float scale,
                                     float maxWidth) const {
    return startIndex + MeasureMaxString(Slice(text, startIndex, endIndex), maxWidth, scale);
}

std::string SpriteFont::CreateWrappedText(std::string_view text, float maxWidth) const {
    return CreateWrappedText(text, maxWidth, CultureInfo::Current());
}

std::string SpriteFont::CreateWrappedText(std::string_view text, float maxWidth, const CultureInfo& culture) const {
    WrappedTextBuilder builder(*this, maxWidth, culture);
    builder.Append(text);
    return builder.ToString();
}

} // namespace sod
