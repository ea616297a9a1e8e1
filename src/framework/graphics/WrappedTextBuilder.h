#pragma once

#include <string>
#include <string_view>

namespace sod {

class SpriteFont;
struct CultureInfo;

/// Breaks text into lines no wider than a given width: at spaces, where scripts without spaces allow it, between
/// characters inside a word that is wider than a line, and in Simplified Chinese between any two characters whose
/// punctuation allows it.
class WrappedTextBuilder {
public:
    /// Whether the rules for breaking lines were made with that language in mind.
    static bool IsCultureSupported(const CultureInfo& culture);

    /// The font must outlive the builder.
    WrappedTextBuilder(const SpriteFont& font, float maxWidth, const CultureInfo& culture);

    /// Control characters other than the line feed are dropped, and a NUL ends the text.
    void Append(std::string_view text);
    /// The lines, joined by line feeds.
    std::string ToString() const;

private:
    struct NonBreakingText;

    void Append(std::u32string_view text);
    void Append(const NonBreakingText& token);
    void CommitWorkingLine();

    const SpriteFont& _font;
    bool _breaksBetweenCharacters;
    float _maxWidth;
    std::u32string _completedText;
    std::u32string _workingLine;
    float _workingLineWidth = 0;
};

} // namespace sod
