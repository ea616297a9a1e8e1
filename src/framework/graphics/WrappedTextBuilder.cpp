/*
 * Wraps text to a maximum width measured with a font. The text is cut into tokens of either spaces
 * or other characters; each is measured and added to the working line, and a token that does not
 * fit first moves that line to the completed text. A token too wide for any line is split with
 * line feeds and goes through Append again. ToString joins both parts without changing them, so
 * more text can follow.
 */
#include "framework/graphics/WrappedTextBuilder.h"

#include "base/core/CultureInfo.h"
#include "base/core/Utf16.h"
#include "framework/graphics/LineBreaks.h"
#include "framework/graphics/SpriteFont.h"

namespace sod {
namespace {

constexpr std::string_view kSimplifiedChinese = "zh-Hans";
constexpr Array<std::string_view, 10> SupportedCultures{
    "en-US", "de-DE", "it-IT", "fr-FR", "es-ES", "ru-RU", kSimplifiedChinese, "pt-BR", "pl-PL", "ja-JP"};

constexpr std::u32string_view InvalidCharactersForLineStart =
    U"!%),.:;?]}\u00A2\u00B0\u00B7\u2019\"\u2020\u2021\u203A\u2103\u2236\u3001\u3002\u3003\u3006\u3015\u3017\u301E"
    U"\uFE5A\uFE5C\uFF01\uFF02\uFF05\uFF07\uFF09\uFF0C\uFF0E\uFF1A\uFF1B\uFF1F\uFF3D\uFF5D\uFF5E \n";
constexpr std::u32string_view InvalidCharactersForLineEnd =
    U"$(\u00A3\u00A5\u00B7\u2018\"\u3008\u300A\u300C\u300E\u3010\u3014\u3016\u301D\uFE59\uFE5B\uFF04\uFF08\uFF0E"
    U"\uFF3B\uFF5B\uFFE1\uFFE5";
// Guards the escape sequences above: a character lost or added by an edit stops the build.
static_assert(InvalidCharactersForLineStart.size() == 44 && InvalidCharactersForLineEnd.size() == 24);

enum class WrapScanMode { Space, NewLine, Word };

WrapScanMode GetModeForCharacter(char32_t character) {
    if (character == '\n') {
        return WrapScanMode::NewLine;
    }
    return character == ' ' ? WrapScanMode::Space : WrapScanMode::Word;
}

// Tabs and carriage returns are among these, so `\r\n` counts as one line feed.
bool IsIgnoredCharacter(char32_t character) {
    return character < ' ' && character != '\n';
}

bool CanBreakBetween(char32_t previous, char32_t next) {
    return InvalidCharactersForLineEnd.find(previous) == std::u32string_view::npos &&
           InvalidCharactersForLineStart.find(next) == std::u32string_view::npos;
}

/// Takes the next token off the front of a text that is not empty.
std::u32string_view ReadUntilBreakable(std::u32string_view& text, bool breaksBetweenCharacters) {
    const auto canBreak = breaksBetweenCharacters ? CanBreakBetween : MayBreakBetween;
    size_t length = 1;
    // With breaks between characters, `ab, c` gives `a`, `b,`, a space and `c`: a comma may not
    // begin a line, so it stays with the `b`.
    while (length < text.size() && GetModeForCharacter(text[length]) == GetModeForCharacter(text[0]) &&
           !canBreak(text[length - 1], text[length])) {
        length++;
    }
    const std::u32string_view token = text.substr(0, length);
    text.remove_prefix(length);
    return token;
}

} // namespace

/// A measured token that stays on one line if it can.
struct WrappedTextBuilder::NonBreakingText {
    std::u32string_view Text;
    /// When it follows other text, and when it begins a line.
    float Width = 0;
    float WidthOnNewLine = 0;
    bool IsWhitespace;

    // The text must not be empty. For two glyphs 10 wide with a left bearing of 1 and a spacing of
    // 2, Width is 10 + 1 + 2 + 10 = 23; at the start of a line the first bearing counts too, which
    // gives 24.
    NonBreakingText(const SpriteFont& font, std::u32string_view text)
        : Text(text), IsWhitespace(text.find_first_not_of(' ') == text.npos) {
        const Glyph& first = font.GetCharacterMetrics(text[0]);
        Width = first.Width;
        for (const char32_t character : text.substr(1)) {
            const Glyph& glyph = font.GetCharacterMetrics(character);
            Width += glyph.LeftSideBearing + font.Spacing + glyph.Width;
        }
        WidthOnNewLine = Max(first.LeftSideBearing, 0) + Width;
    }

    /// The token with line feeds between its characters; at least one, so that every piece is shorter than the whole.
    std::u32string GetAsWrappedText(const SpriteFont& font, float maxWidth) const {
        std::u32string wrapped;
        float run = 0;
        for (const char32_t character : Text) {
            const Glyph& glyph = font.GetCharacterMetrics(character);
            const float lead = Max(glyph.LeftSideBearing, 0);
            run += (wrapped.empty() ? lead : glyph.LeftSideBearing + font.Spacing) + glyph.Width;
            if (run > maxWidth && !wrapped.empty()) {
                wrapped += '\n';
                run = lead;
            }
            wrapped += character;
        }
        // Equal sizes mean that no feed was added, so one goes before the last character: `abc`
        // becomes `ab\nc`. Otherwise Append could get the same token back and recurse without end.
        if (wrapped.size() == Text.size()) {
            wrapped.insert(wrapped.end() - 1, '\n');
        }
        return wrapped;
    }
};

bool WrappedTextBuilder::IsCultureSupported(const CultureInfo& culture) {
    return SupportedCultures.Contains(culture.Name);
}

WrappedTextBuilder::WrappedTextBuilder(const SpriteFont& font, float maxWidth, const CultureInfo& culture)
    : _font(font), _breaksBetweenCharacters(culture.Name == kSimplifiedChinese), _maxWidth(maxWidth) {}

void WrappedTextBuilder::Append(std::string_view text) {
    // The text ends at its first NUL, if it has one.
    std::u32string characters = ToUtf32(text.substr(0, text.find('\0')));
    std::erase_if(characters, IsIgnoredCharacter);
    _completedText.reserve(_completedText.size() + characters.size());
    Append(characters);
}

void WrappedTextBuilder::Append(std::u32string_view text) {
    while (!text.empty()) {
        if (text[0] == '\n') {
            text.remove_prefix(1);
            // An empty working line is committed too, so `a\n\nb` keeps its blank line.
            CommitWorkingLine();
        } else {
            Append(NonBreakingText(_font, ReadUntilBreakable(text, _breaksBetweenCharacters)));
        }
    }
}

void WrappedTextBuilder::Append(const NonBreakingText& token) {
    const float appendedWidth =
        _workingLine.empty() ? token.WidthOnNewLine : _workingLineWidth + _font.Spacing + token.Width;
    if (token.WidthOnNewLine > _maxWidth) {
        if (!_workingLine.empty()) {
            CommitWorkingLine();
        }
        // The last piece of a split token stays on the working line, where later text can join it.
        // A single character cannot be split, so it goes on the emptied line although it is too
        // wide.
        if (token.Text.size() > 1) {
            Append(token.GetAsWrappedText(_font, _maxWidth));
            return;
        }
    } else if (appendedWidth > _maxWidth) {
        CommitWorkingLine();
        // Spaces that would overflow vanish at the break. With a limit of 25, a word of 20, spaces
        // of 10 and a word of 20 give two lines without the spaces; with a limit of 45 the spaces
        // still fit and end the first line.
        if (!token.IsWhitespace) {
            _workingLine = token.Text;
            _workingLineWidth = token.WidthOnNewLine;
        }
        return;
    }
    _workingLine += token.Text;
    _workingLineWidth = appendedWidth;
}

void WrappedTextBuilder::CommitWorkingLine() {
    if (!_completedText.empty()) {
        _completedText += '\n';
    }
    _completedText += _workingLine;
    _workingLine.clear();
    _workingLineWidth = 0;
}

std::string WrappedTextBuilder::ToString() const {
    return ToUtf8(_completedText.empty() ? _workingLine : _completedText + U'\n' + _workingLine);
}

} // namespace sod
