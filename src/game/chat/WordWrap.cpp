/*
 * Breaks text into lines that fit a pixel width, by two separate routes. Plain text is split into
 * words, which are measured with the font and packed into a fixed number of strings. Tagged text
 * is parsed into snippets, split at line feeds, and then each line that is too wide hands its
 * overflow to a new line after it. Both routes first ask LengthToLineBreak for a break inside
 * unspaced script. Lengths from the font are in bytes, while other cuts are counted in UTF-32
 * characters so that none is split.
 */
#include "game/chat/WordWrap.h"

#include "base/core/Utf16.h"
#include "base/utils/Strings.h"
#include "framework/graphics/LineBreaks.h"
#include "framework/graphics/SpriteFont.h"
#include "game/chat/ChatManager.h"
#include "game/chat/TextSnippet.h"

namespace sod::Utils {
namespace {

constexpr std::string_view kLineBreak = "\n";

// Each line feed becomes a word of its own, so "a b\nc" gives "a", "b", "\n", "c". Source lines
// from `maxLines` on are dropped, as they could never be shown.
List<std::string> SplitIntoWords(std::string_view text, int maxLines) {
    const List<std::string> sourceLines = Split(text, '\n');
    List<std::string> words = Split(sourceLines[0], ' ');
    for (int i = 1; i < sourceLines.Count() && i < maxLines; i++) {
        words.Emplace(kLineBreak);
        words.AddRange(Split(sourceLines[i], ' '));
    }
    return words;
}

/// Takes off the front of a word of two or more characters what goes before the hyphen.
std::string TakeHyphenatedPart(std::string& word, const SpriteFont& font, int maxWidth) {
    // With characters 10 wide and a limit of 60, "abcdefgh" stops at length 4, because six
    // characters and the hyphen need 70. It gives "abcd" and leaves "efgh" in `word`. Both parts
    // hold at least one character, so the caller always gets further.
    const std::u32string characters = ToUtf32(word);
    size_t length = 1;
    // One character's room is left to spare.
    while (length + 2 < characters.size() &&
           font.MeasureString(ToUtf8(characters.substr(0, length + 2)) + "-").X <= maxWidth) {
        length++;
    }
    word = ToUtf8(characters.substr(length));
    return ToUtf8(characters.substr(0, length));
}

List<SnippetLine> BreakAtLineFeeds(const SnippetLine& snippets) {
    List<SnippetLine> lines(1);
    for (const std::shared_ptr<TextSnippet>& snippet : snippets) {
        const List<std::string> pieces = Split(snippet->Text, '\n');
        for (int i = 0; i < pieces.Count(); i++) {
            if (i > 0) {
                lines.Emplace();
            }
            // A snippet without a line feed is shared with the input, not copied; only the pieces
            // of a split one are new.
            lines.Last().Add(pieces.Count() == 1 ? snippet : snippet->CopyMorph(pieces[i]));
        }
    }
    return lines;
}

/// An estimate of how many characters of the text still fit, ending at a word's end where there is a choice.
int CharactersThatFit(const std::u32string& text, float usedWidth, int maxWidth) {
    constexpr int kAverageCharacterWidth = 8;
    constexpr int kGapAfterSnippets = 16;
    // A limit of 200 with 100 used leaves 84, an estimate of 10 characters. The cut then moves
    // back to just after the last space among them, or stays at 10 if there is none.
    const int room = maxWidth - ToInt(usedWidth) - (usedWidth > 0 ? kGapAfterSnippets : 0);
    // A line takes at least one character, or a narrow one would pass the same text on for ever.
    const int fewest = usedWidth > 0 ? 0 : 1;
    const int estimate = Min(sod::Max(room / kAverageCharacterWidth, fewest), ToInt(text.size()));
    const size_t lastSpace = estimate > 0 ? text.rfind(' ', estimate - 1) : text.npos;
    return lastSpace != text.npos ? ToInt(lastSpace) + 1 : estimate;
}

/// Cuts the line where it grows too wide and returns the part cut off.
SnippetLine TakeOverflow(SnippetLine& line, const SpriteFont& font, int maxWidth) {
    float usedWidth = 0;
    for (int i = 0; i < line.Count(); i++) {
        // This copy of the pointer keeps the snippet alive when the line is resized below.
        const std::shared_ptr<TextSnippet> snippet = line[i];
        const float width = snippet->GetStringLength(font);
        if (usedWidth + width <= maxWidth) {
            usedWidth += width;
            continue;
        }
        const std::u32string text = ToUtf32(snippet->Text);
        const int lineBreak = LengthToLineBreak(snippet->Text, font, ToFloat(maxWidth) - usedWidth);
        // LengthToLineBreak counts bytes but `cut` counts characters, so the front part is
        // converted to be measured.
        const size_t cut = lineBreak > 0 ? ToUtf32(snippet->Text.substr(0, lineBreak)).size()
                                         : CharactersThatFit(text, usedWidth, maxWidth);
        SnippetLine overflow = line.GetRange(i + 1, line.Count() - i - 1);
        line.Resize(i);
        // The estimate may take in the whole text although it measured too wide; it then stays.
        // Testing this first also keeps an empty text here instead of passing it on.
        if (cut == text.size()) {
            line.Add(snippet);
        } else if (cut == 0) {
            overflow.Insert(0, snippet);
        } else {
            line.Add(snippet->CopyMorph(ToUtf8(text.substr(0, cut))));
            overflow.Insert(0, snippet->CopyMorph(ToUtf8(text.substr(cut))));
        }
        return overflow;
    }
    return {};
}

} // namespace

bool FitsOnLine(std::string_view text, const SpriteFont& font, float maxWidth, float scale) {
    // Empty text has no last index to give the font, so it is answered first.
    return text.empty() ||
           font.GetMaxCharacterIndex(text, 0, ToInt(text.size()) - 1, scale, maxWidth) >= ToInt(text.size());
}

int LengthToLineBreak(std::string_view text, const SpriteFont& font, float maxWidth, float scale) {
    if (FitsOnLine(text, font, maxWidth, scale)) {
        return 0;
    }
    // The font gives the index of the last byte that fits; one more makes it a length, which is
    // then moved back to a permitted break.
    return LastLineBreak(text, font.GetMaxCharacterIndex(text, 0, ToInt(text.size()) - 1, scale, maxWidth) + 1);
}

List<std::string> WordwrapString(std::string_view text, const SpriteFont& font, int maxWidth, int maxLines,
                                 int& lineAmount) {
    List<std::string> words = SplitIntoWords(text, maxLines);
    List<std::string> lines(maxLines);
    int line = 0;
    for (int next = 0; next < words.Count() && line < maxLines;) {
        // A reference, because a word that is cut is shortened in place and its rest is tried
        // again on the next line, without moving `next`.
        std::string& word = words[next];
        const bool startsLine = lines[line].empty();
        const bool fits = FitsOnLine(lines[line] + word, font, ToFloat(maxWidth));
        if (word == kLineBreak) {
            lines[line++] += word;
            next++;
        } else if (fits || (startsLine && ToUtf32(word).size() < 2)) {
            lines[line] += ++next < words.Count() ? word + " " : word;
        } else if (const int kept =
                       LengthToLineBreak(lines[line] + word, font, ToFloat(maxWidth)) - ToInt(lines[line].size());
                   kept > 0) {
            lines[line++] += word.substr(0, kept);
            word.erase(0, kept);
        } else if (startsLine) {
            lines[line++] = TakeHyphenatedPart(word, font, maxWidth) + "- ";
        } else {
            // The same word comes round again on an empty line, where one of the branches above
            // must take it.
            line++;
        }
    }
    // When every line is filled, `line` equals `maxLines`, one past the last index.
    lineAmount = Min(line, maxLines - 1);
    return lines;
}

List<SnippetLine> WordwrapStringSmart(const std::string& text, Color baseColor, const SpriteFont& font, int maxWidth,
                                      int maxLines) {
    return WordwrapSnippets(ChatManager::ParseMessage(text, baseColor), font, maxWidth, maxLines);
}

List<SnippetLine> WordwrapSnippets(const SnippetLine& snippets, const SpriteFont& font, int maxWidth, int maxLines) {
    List<SnippetLine> lines = BreakAtLineFeeds(snippets);
    // The overflow goes in at `i + 1`, so the next pass cuts it in turn. This ends because each
    // cut leaves something on its line.
    for (int i = 0; maxWidth != -1 && i < lines.Count() && (maxLines == -1 || i < maxLines); i++) {
        if (SnippetLine overflow = TakeOverflow(lines[i], font, maxWidth); !overflow.empty()) {
            lines.Insert(i + 1, std::move(overflow));
        }
    }
    if (maxLines != -1 && lines.Count() > maxLines) {
        lines.Resize(maxLines);
    }
    return lines;
}

void TrimTextIfNeeded(std::string& text, const SpriteFont& font, float scale, float maxWidth) {
    if (FitsOnLine(text, font, maxWidth, scale)) {
        return;
    }
    // One more goes, for the mark.
    const int last = font.GetMaxCharacterIndex(text, 0, ToInt(text.size()) - 1, scale, maxWidth);
    std::u32string kept = ToUtf32(text.substr(0, last + 1));
    // If nothing fits, there is no character to drop and the mark stands alone.
    if (!kept.empty()) {
        kept.pop_back();
    }
    text = ToUtf8(kept) + "…";
}

} // namespace sod::Utils
