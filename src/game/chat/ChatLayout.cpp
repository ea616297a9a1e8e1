// Wrapping, measuring and drawing snippets and plain strings.
#include "framework/graphics/SpriteBatch.h"
#include "game/chat/ChatManager.h"
#include "game/chat/WordWrap.h"
#include "game/state/LocalUserGameState.h"

namespace sod::ChatManager {
namespace {

// Stands where text is cut off for want of lines. Its width is reserved on the last allowed line.
constexpr std::string_view kEllipsis = "...";
// No line number goes beyond this, so measuring never cuts the text.
constexpr int kNoLineLimit = std::numeric_limits<int>::max();

/// How the text of one call is put on the screen. Without a batch it is only measured.
struct Brush {
    void Write(std::string_view text, Vector2 position, Vector2 scale) const {
        // Leaving on an empty text also keeps the last index below from becoming -1.
        if (batch == nullptr || text.empty()) {
            return;
        }
        if (offsets.empty()) {
            batch->DrawString(font, text, position, color, rotation, origin, scale);
        } else {
            batch->DrawString(font, text, 0, ToInt(text.size()) - 1, position, color, rotation, origin, scale, offsets);
        }
    }

    // The batch, the font and the offsets belong to the caller and must outlive the brush.
    SpriteBatch* batch = nullptr;
    const SpriteFont& font;
    Color color;
    float rotation = 0;
    Vector2 origin;
    std::span<const Vector2> offsets;
};

// Empty if the text begins with a space or a line break.
std::string_view FirstWord(std::string_view text) {
    return text.substr(0, text.find_first_of(" \n"));
}

// Counts the UTF-8 bytes that continue the first one, so a two-byte letter is never split. An
// empty text gives an empty result.
std::string_view FirstCharacter(std::string_view text) {
    std::size_t length = 1;
    while (length < text.size() && (text[length] & 0xC0) == 0x80) {
        length++;
    }
    return text.substr(0, length);
}

// Moves a pen through the snippets, wrapping as it goes, and either draws or only measures. Both
// use the same steps, so that they break lines at the same places. The pen and the line count are
// not reset, so each walk needs an object of its own. A line number above the limit is the signal
// on which the loops stop.
class SnippetWalk {
public:
    SnippetWalk(const Brush& brush, Vector2 position, Vector2 baseScale, float maxWidth, int maxLines,
                std::string_view mark)
        : _brush(brush), _left(position.X), _baseScale(baseScale), _maxWidth(maxWidth), _maxLines(maxLines),
          _mark(mark), _markColor(brush.color * 0.7f), _pen(position), _textEnd(position.X), _reach(position) {}

    /// Gives the furthest point that the pen came to.
    Vector2 Run(Snippets snippets, bool ignoreColors) {
        for (_index = 0; _index < std::ssize(snippets) && _line <= _maxLines; _index++) {
            TextSnippet& snippet = *snippets[_index];
            // Updated before its colour and scale are read.
            snippet.Update();
            if (!ignoreColors) {
                _brush.color = snippet.GetVisibleColor();
            }
            _scale = snippet.Scale;
            // A snippet that draws itself is done with here. Only for the others is the text
            // placed.
            if (!PlacePicture(snippet)) {
                PlaceText(snippet.Text);
            }
        }
        return _reach;
    }

    /// From the origin. A last line that holds only its mark counts, too.
    Vector2 Size() const { return {_reach.X, _pen.X > 0 ? Max(_reach.Y, _pen.Y + LineHeight()) : _reach.Y}; }
    // Gives -1 if the mouse is over no snippet, or if the walk only measures.
    int Hovered() const { return _hovered; }

private:
    bool Measuring() const { return _brush.batch == nullptr; }
    float LineHeight() const { return _brush.font.LineSpacing * _baseScale.Y * _scale; }
    /// A snippet's scale counts twice for its words.
    Vector2 WordScale() const { return _baseScale * _scale * _scale; }
    Vector2 Measure(std::string_view word) const { return _brush.font.MeasureString(word, WordScale().X); }
    // Counts the snippet's scale once, as the ellipsis is drawn at that scale and not at
    // WordScale.
    float MarkWidth(std::string_view mark) const { return _brush.font.MeasureString(mark, _baseScale.X * _scale).X; }
    float RoomLeft() const { return _maxWidth - (_pen.X - _left); }
    /// Without measuring it whole, as a text without spaces is one long word to each of its lines.
    bool Overflows(std::string_view word, float room) const {
        // Without a positive width nothing overflows, so lines end only at line breaks in the
        // text.
        return _maxWidth > 0 && !Utils::FitsOnLine(word, _brush.font, room, WordScale().X);
    }
    // How much of the word may stand before a break within it that fits the room, or 0 for none.
    int LengthToLineBreak(std::string_view word, float room) const {
        return _maxWidth > 0 ? Utils::LengthToLineBreak(word, _brush.font, room, WordScale().X) : 0;
    }

    void Advance(float width) {
        _pen.X += width;
        _reach.X = Max(_reach.X, _pen.X);
    }

    // Ends the line and begins the next with the mark. The height of the step is that of the
    // current snippet.
    void NewLine() {
        // Measured without the snippet's scale, because the mark is also written without it.
        const float markWidth = _brush.font.MeasureString(_mark, _baseScale.X).X;
        // Only the first break indents. With a width of 300 and a mark of 20, the lines from the
        // second on start 20 further right and are 280 wide, so the right edge stays where it was.
        if (_line++ == 1) {
            _left += markWidth;
            _maxWidth -= markWidth;
        }
        _pen = {_left, _pen.Y + LineHeight()};
        _textEnd = _left;
        _reach.Y = Max(_reach.Y, _pen.Y);
        // The mark hangs to the left of the indented text. Beyond the last allowed line there is
        // nothing for it to introduce.
        if (_line <= _maxLines) {
            const ScopedValue color(_brush.color, _markColor);
            _brush.Write(_mark, _pen - Vector2(markWidth, 0.0f), _baseScale);
        }
    }

    // Must come before Advance, as it takes the pen for the top left corner. Where areas overlap,
    // the later snippet wins.
    void NoteHover(Vector2 size) {
        if (Measuring()) {
            return;
        }
        const Vector2 inside = Vector2(Main::mouseX(), Main::mouseY()) - _pen;
        if (inside.X >= 0 && inside.Y >= 0 && inside.X <= size.X && inside.Y <= size.Y) {
            _hovered = _index;
        }
    }

    bool PlacePicture(TextSnippet& snippet) {
        Vector2 size;
        // This first call only asks for the size. A false answer means that the snippet is
        // ordinary text.
        if (!snippet.UniqueDraw(true, size, nullptr)) {
            return false;
        }
        const float reserved = _line == _maxLines ? MarkWidth(kEllipsis) : 0;
        // With 20 left, a picture 30 wide goes to the next line. At the start of a line it is
        // placed however wide it is, as another break would gain nothing.
        if (_maxWidth > 0 && _pen.X > _left && size.X * _baseScale.X * _scale > RoomLeft() - reserved) {
            // Kept because NewLine moves the pen, while the ellipsis belongs at the end of the old
            // line.
            const Vector2 before(_textEnd, _pen.Y);
            NewLine();
            if (_line > _maxLines) {
                _brush.Write(kEllipsis, before, _baseScale * _scale);
                // Still true, so that Run does not go on to place the snippet's text.
                return true;
            }
        }
        if (!Measuring()) {
            snippet.UniqueDraw(false, size, _brush.batch, _pen, _brush.color, _baseScale.X * _scale);
        }
        NoteHover(size);
        Advance(size.X * _baseScale.X * _scale);
        _textEnd = _pen.X;
        if (Measuring()) {
            _reach.Y = Max(_reach.Y, _pen.Y + size.Y);
        }
        return true;
    }

    // Takes a line break, a space or a word from the front each time, so the text always gets
    // shorter.
    void PlaceText(std::string_view text) {
        while (!text.empty() && _line <= _maxLines) {
            if (text[0] == '\n') {
                NewLine();
                text.remove_prefix(1);
            } else if (text[0] == ' ') {
                // The text end is left alone, and so it stays before any blanks.
                Advance(Measure(" ").X);
                text.remove_prefix(1);
            } else {
                std::string_view word = FirstWord(text);
                text.remove_prefix(word.size());
                while (!word.empty() && _line <= _maxLines) {
                    // A long word may take several calls, each on what the last one left.
                    word.remove_prefix(PlaceWord(word));
                }
            }
        }
    }

    /// Gives how many bytes of the word it placed, which is at least one character.
    std::size_t PlaceWord(std::string_view word) {
        // The ellipsis may have to go on the line that NewLine is about to leave.
        const Vector2 before = _pen;
        const float textEnd = _textEnd;
        const std::string_view first = FirstCharacter(word);
        const float reserved = _line == _maxLines ? MarkWidth(kEllipsis) : 0;
        int lineBreak = LengthToLineBreak(word, RoomLeft() - reserved);
        // A word that has no break within the room moves down if it would fit a whole line, or if
        // not even its first character fits here. Say the line is 100 wide with 30 left: a word of
        // 50 moves, while one of 150 starts here and is cut at 30.
        if (lineBreak == 0 && _pen.X != _left && Overflows(word, RoomLeft() - reserved) &&
            (!Overflows(word, _maxWidth - reserved) || Overflows(first, RoomLeft()))) {
            NewLine();
            // The room has changed with the line, so the break is looked for again.
            lineBreak = LengthToLineBreak(word, RoomLeft());
        }
        if (_line > _maxLines) {
            // Takes whichever is further left, so that several blanks before the word leave no
            // gap. Reporting the whole word as placed ends the caller's loop.
            _brush.Write(kEllipsis, {Min(before.X - MarkWidth(" "), textEnd), before.Y}, _baseScale * _scale);
            return word.size();
        }
        if (lineBreak > 0) {
            word = word.substr(0, lineBreak);
        } else if (Overflows(word, RoomLeft())) {
            const int last =
                _brush.font.GetMaxCharacterIndex(word, 0, ToInt(word.size()) - 1, WordScale().X, RoomLeft());
            // The index is that of the last character that fits, hence the one added. The first
            // character is placed even where it does not fit, or the loop in PlaceText would never
            // end.
            word = word.substr(0, Max(last + 1, ToInt(first.size())));
        }
        // Writing and the hover test need the pen at the word's start, so they come before it
        // moves.
        _brush.Write(word, _pen, WordScale());
        NoteHover(Measure(word));
        Advance(Measure(word).X);
        _textEnd = _pen.X;
        return word.size();
    }

    // A copy, as its colour changes from snippet to snippet. The mark's colour is taken beforehand
    // from the colour it came with.
    Brush _brush;
    // Where lines begin. It moves once, at the first break.
    float _left;
    Vector2 _baseScale;
    // Zero or less means no wrapping. The mark's width is taken off it at the first break.
    float _maxWidth;
    int _maxLines;
    std::string_view _mark;
    Color _markColor;
    Vector2 _pen;
    /// Without the blanks at the end of the line.
    float _textEnd;
    // Its Y is the top of the lowest line, or the bottom of a taller picture when measuring. Size
    // adds the last line's height.
    Vector2 _reach;
    float _scale = 1;
    // Counts from 1, as the limit does.
    int _line = 1;
    int _index = 0;
    int _hovered = -1;
};

/// Wraps between words only.
Vector2 WriteWrapped(const Brush& brush, std::string_view text, Vector2 position, Vector2 scale, float maxWidth,
                     int maxLines) {
    const auto widthOf = [&](std::string_view part) { return brush.font.MeasureString(part, scale.X).X; };
    Vector2 pen = position;
    Vector2 reach = position;
    int line = 1;
    const auto newLine = [&] {
        line++;
        pen = {position.X, pen.Y + brush.font.LineSpacing * scale.Y};
    };
    while (!text.empty()) {
        std::string_view word = FirstWord(text);
        if (text[0] == '\n') {
            newLine();
        } else if (!word.empty()) {
            const Vector2 before = pen;
            // On the last allowed line, the ellipsis must still fit behind the word.
            const float room = maxWidth - (pen.X - position.X) - (line == maxLines ? widthOf(kEllipsis) : 0);
            const int lineBreak = Utils::LengthToLineBreak(word, brush.font, room, scale.X);
            if (lineBreak > 0) {
                word = word.substr(0, lineBreak);
            } else if (pen.X - position.X + widthOf(word) + (line == maxLines ? widthOf(kEllipsis) : 0) > maxWidth) {
                newLine();
            }
            if (line > maxLines) {
                // The pen stands one space past the last word, so that space is taken back.
                brush.Write(kEllipsis, before - Vector2(widthOf(" "), 0.0f), scale);
                break;
            }
            brush.Write(word, pen, scale);
            // The space comes with the word, and the blanks in the text are only skipped. Several
            // in a row are therefore as wide as one.
            pen.X += widthOf(word) + widthOf(" ");
        }
        reach = {Max(reach.X, pen.X), pen.Y};
        // An empty word means a single space or line break, which is one byte.
        text.remove_prefix(word.empty() ? 1 : word.size());
    }
    return reach;
}

// An overriding batch, if set, takes the place of the one passed in.
SpriteBatch& Overridden(BatchRef spriteBatch) {
    return overloadedSpriteBatch != nullptr ? *overloadedSpriteBatch : *spriteBatch;
}

} // namespace

Vector2 GetStringSize(FontRef font, std::string_view text, Vector2 baseScale, float maxWidth) {
    // The colour does not matter, as measuring draws nothing.
    return GetStringSize(font, ParseMessage(text, Color::White), baseScale, maxWidth);
}

Vector2 GetStringSize(FontRef font, Snippets snippets, Vector2 baseScale, float maxWidth, std::string_view mark) {
    SnippetWalk walk({.font = *font}, Vector2::Zero, baseScale, maxWidth, kNoLineLimit, mark);
    walk.Run(snippets, true);
    return walk.Size();
}

Vector2 DrawColorCodedString(BatchRef spriteBatch, FontRef font, Snippets snippets, Vector2 position, Color baseColor,
                             float rotation, Vector2 origin, Vector2 baseScale, int& hoveredSnippet, float maxWidth,
                             bool ignoreColors, int maxLines, std::string_view mark) {
    SnippetWalk walk({&*spriteBatch, *font, baseColor, rotation, origin, {}}, position, baseScale, maxWidth, maxLines,
                     mark);
    const Vector2 reach = walk.Run(snippets, ignoreColors);
    hoveredSnippet = walk.Hovered();
    return reach;
}

void DrawColorCodedStringShadow(BatchRef spriteBatch, FontRef font, Snippets snippets, Vector2 position,
                                Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth,
                                float spread, int maxLines, std::string_view mark) {
    // Kept in a variable because the brush only refers to the offsets, and they must last until
    // the walk is over.
    const std::array offsets = Outline(spread / baseScale.X);
    SnippetWalk walk({&*spriteBatch, *font, baseColor, rotation, origin, offsets}, position, baseScale, maxWidth,
                     maxLines, mark);
    // Ignoring the snippets' colours keeps the whole shadow in the one colour given.
    walk.Run(snippets, true);
}

Vector2 DrawColorCodedStringWithShadow(BatchRef spriteBatch, FontRef font, Snippets snippets, Vector2 position,
                                       float rotation, Vector2 origin, Vector2 baseScale, int& hoveredSnippet,
                                       float maxWidth, float spread, int maxLines, std::string_view mark) {
    // The shadow goes first so that the text lies on top. Both walks get the same width, limit and
    // mark, so their lines break alike. Only the second reports the hovered snippet.
    DrawColorCodedStringShadow(spriteBatch, font, snippets, position, Color::Black, rotation, origin, baseScale,
                               maxWidth, spread, maxLines, mark);
    return DrawColorCodedString(spriteBatch, font, snippets, position, Color::White, rotation, origin, baseScale,
                                hoveredSnippet, maxWidth, false, maxLines, mark);
}

void DrawColorCodedStringWithShadow(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position,
                                    Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth,
                                    float spread) {
    TextSnippets snippets = ParseMessage(text, baseColor);
    ConvertNormalSnippets(snippets);
    // Needed for the call, then dropped, as this overload does not report it.
    int hovered = -1;
    DrawColorCodedStringWithShadow(Overridden(spriteBatch), font, snippets, position, rotation, origin, baseScale,
                                   hovered, maxWidth, spread);
}

Vector2 DrawColorCodedString(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position,
                             Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth,
                             bool ignoreColors, int maxLines) {
    // Empty offsets make the brush draw the text once, without an outline.
    return DrawColorCodedString({}, spriteBatch, font, text, position, baseColor, rotation, origin, baseScale, maxWidth,
                                ignoreColors, maxLines);
}

Vector2 DrawColorCodedString(std::span<const Vector2> offsets, BatchRef spriteBatch, FontRef font,
                             std::string_view text, Vector2 position, Color baseColor, float rotation, Vector2 origin,
                             Vector2 baseScale, float maxWidth, bool, int maxLines) {
    const Brush brush{&*spriteBatch, *font, baseColor, rotation, origin, offsets};
    // Without a positive width the text is written in one piece, and the result is the starting
    // position, not the point reached.
    if (maxWidth > 0) {
        return WriteWrapped(brush, text, position, baseScale, maxWidth, maxLines);
    }
    brush.Write(text, position, baseScale);
    return position;
}

void DrawColorCodedStringShadow(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position,
                                Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth,
                                float spread, int maxLines) {
    DrawColorCodedString(Outline(spread), spriteBatch, font, text, position, baseColor, rotation, origin, baseScale,
                         maxWidth, true, maxLines);
}

void DrawStringWithShadow(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position, Color baseColor,
                          float rotation, Vector2 origin, Vector2 baseScale, float maxWidth, float spread,
                          int maxLines) {
    // Settled once, so that the shadow and the text go to the same batch.
    SpriteBatch& batch = Overridden(spriteBatch);
    // The shadow takes the text's alpha, so the two fade together.
    DrawColorCodedStringShadow(batch, font, text, position, Color(0, 0, 0, baseColor.A), rotation, origin, baseScale,
                               maxWidth, spread, maxLines);
    DrawColorCodedString(batch, font, text, position, baseColor, rotation, origin, baseScale, maxWidth, false,
                         maxLines);
}

} // namespace sod::ChatManager
