/*
 * Places, wraps and draws outlined text, with a variant that fades out over time. A wrapping draw
 * sends the text through `LineBreaker`, picks the scale from the line count, finds the corner at
 * that scale and then draws one block or separately aligned lines. The unwrapped draws, the
 * regions and the text button skip the breaker and keep the layout's own scale.
 */
#include "interface/widgets/GUIString.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/LineBreaks.h"
#include "framework/graphics/TextWalk.h"
#include "game/chat/ChatManager.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/state/Drawing.h"
#include "interface/layouts/VirtualInputController_Layout.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/GUIFadeString.h"

namespace sod {
namespace {

using GUIString::kShadowSpread;

const SpriteFont& FontOf(LayoutFont font) {
    return Deref((font == LayoutFont::MouseText ? FontAssets::MouseText : FontAssets::DeathText).Value());
}

Vector2 CornerOf(const String_Layout& layout, std::string_view text, float scale) {
    return LayoutCalculator::GetAnchoredStringPosition(layout.AnchorControl, layout.Anchor, layout.Location,
                                                       layout.GetFont(), text, scale, layout.Alignment);
}

void DrawBlock(const String_Layout& layout, std::string_view text, Vector2 corner, Color colour, float scale) {
    ChatManager::DrawStringWithShadow(*Main::spriteBatch, layout.GetFont(), text, corner, colour, 0, Vector2::Zero,
                                      Vector2(scale), -1, kShadowSpread);
}

void DrawAlignedLines(const String_Layout& layout, std::string_view text, Vector2 corner, Color colour, float scale) {
    const bool right = HasFlag(layout.Alignment, AnchorFlags::Right);
    // Left-aligned text goes out as one block, as does a layout that does not ask for aligned
    // lines. With both flags set, right wins over centre.
    if (!layout.MultiLineUseAlignment || !(right || HasFlag(layout.Alignment, AnchorFlags::CentreHorizontal))) {
        DrawBlock(layout, text, corner, colour, scale);
        return;
    }
    const auto drawLines = right ? &SpriteBatch::DrawStringMultiLineRight : &SpriteBatch::DrawStringMultiLineCentre;
    const auto draw = [&](Color tint, std::span<const Vector2> offsets) {
        (*Main::spriteBatch.*drawLines)(layout.GetFont(), text, corner, tint, 0, Vector2::Zero, Vector2(scale),
                                        SpriteEffects::None, 0, offsets);
    };
    // The outline goes first so that the text covers it, and takes the text's alpha so that both
    // fade together. The spread is divided by the scale: at 0.5 the offsets are 1.5 / 0.5 = 3.
    draw(Color(0, 0, 0, colour.A), ChatManager::Outline(kShadowSpread / scale));
    draw(colour, {});
}

/// Breaks a text into lines. Its indices count characters, not bytes.
class LineBreaker {
public:
    LineBreaker(const String_Layout& layout, std::string_view text)
        : _layout(layout), _font(layout.GetFont()), _text(text) {
        // Notes the byte where each character starts, passing over UTF-8 continuation bytes, whose
        // top two bits are 10.
        for (int i = 0; i < std::ssize(text); i++) {
            if (i == 0 || (text[i] & 0xC0) != 0x80) {
                _starts.Add(i);
            }
        }
        _count = _starts.Count();
        // An extra entry for the end, added after the count is taken, lets `Slice` run up to
        // `_count`. The three bytes of "aé" give 0, 1 and 3 with a count of 2.
        _starts.Add(ToInt(text.size()));
    }

    std::string Break(int& lineCount) {
        // The index can also move back, since a break at an earlier space hands the characters
        // after it to a new line.
        for (int i = 0; i < _count && HasLinesLeft();) {
            i = Examine(i);
        }
        if (_lineStart < _count && HasLinesLeft()) {
            _current = Slice(_lineStart, _count);
            _result += _current;
        }
        const int limit = GUIString::MaxLastLineWidthInsertExraLine;
        if (limit >= 1 && Width(_current) > limit) {
            _result += '\n';
        }
        // One more than the lines ended, so a text cut off with `MaxLines` at 2 gives 3.
        lineCount = _line;
        return _result;
    }

private:
    std::string_view Slice(int from, int to) const { return _text.substr(_starts[from], _starts[to] - _starts[from]); }
    std::string_view At(int index) const { return Slice(index, index + 1); }
    // Divided by the scale again, so `WrapWidth` is compared in unscaled units: 150 measured at
    // 0.5 counts as 300.
    float Width(std::string_view text) const { return _font.MeasureString(text, _scale).X / _scale; }
    // Zero or less means no limit; `OnLastLine` is then never true, as `_line` starts at 1.
    bool HasLinesLeft() const { return _layout.MaxLines <= 0 || _line <= _layout.MaxLines; }
    bool OnLastLine() const { return _line == _layout.MaxLines; }

    char32_t CharacterAt(int index) const {
        int start = _starts[index];
        return ReadCharacter(_text, start);
    }

    /// The closing bracket if an inline tag starts at `index`, else `index`.
    int EndOfUnit(int index) const {
        int end = _starts[index];
        return At(index) == "[" && IsInlineTag(_font, _text, _starts[index], end) ? index + end - _starts[index]
                                                                                  : index;
    }

    // Characters from `end` up to `nextStart` are dropped. The last permitted line gets no newline
    // but still advances `_line`, which makes `HasLinesLeft` false and stops `Break`.
    void EndLine(int end, std::string_view suffix, int nextStart) {
        _current = std::string(Slice(_lineStart, end)) + std::string(suffix);
        _result += _current;
        if (!OnLastLine()) {
            _result += '\n';
        }
        _lineStart = nextStart;
        _line++;
    }

    /// Gives the index to look at next. A line's first character is never a place to break.
    int Examine(int index) {
        if (At(index) == "\n") {
            EndLine(index, "", index + 1);
            _lastBreak = index;
            return index + 2;
        }
        // A break is kept as the last character of the line it would end: a space, or the
        // character before a gap where breaking is allowed.
        if (At(index) == " " && index != _count - 1) {
            _lastBreak = index;
        } else if (index > _lineStart && MayBreakBetween(CharacterAt(index - 1), CharacterAt(index))) {
            _lastBreak = index - 1;
        }
        const int end = EndOfUnit(index);
        // While more text follows on the last permitted line, room for the dots is counted at each
        // step, so that they fit once the line overflows.
        const std::string_view suffix = OnLastLine() && end + 1 < _count ? "..." : "";
        if (Width(Slice(_lineStart, end + 1)) + Width(suffix) <= _layout.WrapWidth) {
            return end + 1;
        }
        // Without a break on this line it is cut in front of the unit that did not fit: with room
        // for three, "abcdef" gives "abc" and the next line starts at "d".
        if (_lastBreak < _lineStart) {
            EndLine(index, suffix, index);
            return end + 1;
        }
        // With room for four, "ab cd" overflows at "d": the space at 2 is dropped, "ab" is written
        // and the next line starts at 3. A break on another character keeps it on the line.
        // Looking resumes at 4, so "d" is measured again in its new line.
        EndLine(At(_lastBreak) == " " ? _lastBreak : _lastBreak + 1, suffix, _lastBreak + 1);
        return _lastBreak + 2;
    }

    const String_Layout& _layout;
    const SpriteFont& _font;
    // Its initialiser reads `_layout`, which must stay declared above it.
    float _scale = _layout.MultilineScale > 0 ? _layout.MultilineScale : _layout.Scale;
    std::string_view _text;
    List<int> _starts;
    int _count = 0;
    int _lineStart = 0;
    // Anything below `_lineStart` means that the current line has no break yet.
    int _lastBreak = -1;
    int _line = 1;
    std::string _current;
    std::string _result;
};

} // namespace

const SpriteFont& String_Layout::GetFont() const {
    return FontOf(RenderFont);
}

const SpriteFont& StringButton_Layout::GetFont() const {
    return FontOf(RenderFont);
}

void GUIString::Draw(const String_Layout& layout, std::string_view value, Color overloadedColour,
                     bool multilineAlignmentApplied) {
    const ScopedValue colons(ChatManager::AllowColon, true);
    float scale = layout.Scale;
    // Declared out here because `value` becomes a view of it and is drawn after the block.
    std::string wrapped;
    if (!multilineAlignmentApplied && layout.MultiLineUseAlignment && layout.WrapWidth > 0) {
        int lineCount = 0;
        wrapped = ApplyMultiLineAlignment(layout, value, lineCount);
        value = wrapped;
        // Text that comes in already wrapped keeps `layout.Scale`, however many lines it has.
        if (lineCount >= 2 && layout.MultilineScale > 0) {
            scale = layout.MultilineScale;
        }
    }
    DrawAlignedLines(layout, value, CornerOf(layout, value, scale), overloadedColour, scale);
}

void GUIString::Draw(const String_Layout& layout, std::string_view value) {
    Draw(layout, value, layout.Color);
}

void GUIString::DrawUnwrapped(const String_Layout& layout, std::string_view value,
                              std::optional<Color> overloadedColour) {
    const ScopedValue colons(ChatManager::AllowColon, true);
    DrawWithShadow(layout, value, true, overloadedColour.value_or(layout.Color));
}

void GUIString::Draw(const String_Layout& layout, LayoutCalculator::Snippets textSnippets, int& snippetSelected,
                     float maxWidth, int maxLines, std::string_view mark) {
    const Vector2 corner = LayoutCalculator::GetAnchoredStringPosition(layout.AnchorControl, layout.Anchor,
                                                                       layout.Location, layout.GetFont(), textSnippets,
                                                                       layout.Scale, layout.Alignment, maxWidth);
    ChatManager::DrawColorCodedStringWithShadow(*Main::spriteBatch, layout.GetFont(), textSnippets, corner, 0,
                                                Vector2::Zero, Vector2(layout.Scale), snippetSelected, maxWidth,
                                                kShadowSpread, maxLines, mark);
}

std::string GUIString::ApplyMultiLineAlignment(const String_Layout& layout, std::string_view value, int& lineCount) {
    return LineBreaker(layout, value).Break(lineCount);
}

// Measures at `layout.Scale` and does not wrap, so for text that `Draw` would wrap it gives the
// place of the unwrapped text.
Vector2 GUIString::CalculateStringPosition(const String_Layout& layout, std::string_view value) {
    return CornerOf(layout, value, layout.Scale);
}

Rectangle GUIString::GetRegion(const String_Layout& layout, std::string_view value) {
    return TruncatedRectangle(CalculateStringPosition(layout, value),
                              layout.GetFont().MeasureString(value, layout.Scale));
}

void GUIString::DrawWithShadow(const String_Layout& layout, std::string_view value, Vector2 position,
                               Color overloadedColour) {
    DrawBlock(layout, value, position, overloadedColour, layout.Scale);
}

void GUIString::DrawWithShadow(const String_Layout& layout, std::string_view value, Vector2 stringPosition) {
    DrawWithShadow(layout, value, stringPosition, layout.Color);
}

void GUIString::DrawWithShadow(const String_Layout& layout, std::string_view value) {
    DrawWithShadow(layout, value, true, layout.Color);
}

void GUIString::DrawWithShadow(const String_Layout& layout, std::string_view value, bool calculatePosition,
                               Color overloadedColour) {
    DrawWithShadow(layout, value, calculatePosition ? CalculateStringPosition(layout, value) : Vector2::Zero,
                   overloadedColour);
}

bool GUIString::DrawButton(const String_Layout& layout, std::string_view value, std::optional<Color> overloadedColour) {
    const ScopedValue colons(ChatManager::AllowColon, true);
    bool over = false;
    Vector2 size;
    const Vector2 corner = LayoutCalculator::GetAnchoredStringButtonPosition(
        layout.AnchorControl, layout.Anchor, layout.Location, layout.GetFont(), value, layout.Scale, layout.Alignment,
        over, size);
    DrawAlignedLines(layout, value, corner, overloadedColour.value_or(layout.Color), layout.Scale);
    return over;
}

void GUIFadeString::Draw(const String_Layout& layout, std::string_view text, float timeVisible, float fadeDelay,
                         float fadeTime) {
    const FadeString_Layout& usual = VirtualInputController_Layout::Instance->NotifySmartCursor;
    // A negative delay or time is taken from `NotifySmartCursor`. With a delay of 2 and a time of
    // 4, text visible for 3 has an opacity of 1 - 1 / 4 = 0.75, and from 6 on it is not drawn.
    const float timeFading = timeVisible - (fadeDelay < 0 ? usual.FadeDelay : fadeDelay);
    // Testing for zero first keeps 0 / 0 out: with a fade time of 0 the text is whole up to the
    // delay and gone after it.
    const float opacity = timeFading <= 0 ? 1 : 1 - Min(timeFading / (fadeTime < 0 ? usual.FadeTime : fadeTime), 1.0f);
    if (opacity > 0) {
        GUIString::Draw(layout, text, layout.Color * opacity);
    }
}

void GUIFadeString::Draw(const FadeString_Layout& layout, std::string_view text, float timeVisible) {
    Draw(layout, text, timeVisible, layout.FadeDelay, layout.FadeTime);
}

} // namespace sod
