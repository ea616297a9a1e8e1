/*
 * Checks the three ways of wrapping text: one string with line breaks, a fixed array of lines, and
 * lists of snippets. All use a font of equal widths, so a width in pixels divided by 8 is the
 * number of characters that fit. The tests cover breaks at spaces, the East Asian rules for line
 * ends, limits on lines, and widths too small for any character.
 */
#include "game/chat/WordWrap.h"
#include "base/core/CultureInfo.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "game/chat/TextSnippet.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using Texts = List<std::string>;

/// Every character is 8 pixels wide.
SpriteFont Monospace() {
    // The font has this one glyph and names it as the default, so every other character falls back
    // to its width.
    const Glyph glyph{.Character = '?', .Cropping = {0, 0, 8, 8}, .Width = 8, .WidthIncludingBearings = 8};
    return {{std::make_shared<Texture2D>("page", 8, 8)}, {glyph}, 10, 0, u'?'};
}

// Joins the snippets of each line again, so a test sees where the lines end but not where the
// snippets do.
Texts WrapSnippets(const Texts& texts, int maxWidth, int maxLines = -1) {
    Utils::SnippetLine snippets;
    for (const std::string& text : texts) {
        snippets.Add(std::make_shared<TextSnippet>(text));
    }
    Texts lines;
    for (const Utils::SnippetLine& line : Utils::WordwrapSnippets(snippets, Monospace(), maxWidth, maxLines)) {
        lines.Emplace();
        for (const auto& snippet : line) {
            lines.Last() += snippet->Text;
        }
    }
    return lines;
}

TEST(WrappedTextBuilder, BreaksAtSpacesAndInsideLongWords) {
    using namespace std::string_view_literals;
    const std::pair<std::string_view, const char*> cases[] = {
        {"abcd ef g", "abcd\nef g"},  {"ab cde", "ab \ncde"}, {"\n\na\n\nb", "a\n\nb"},
        {"a bcdefg", "a \nbcde\nfg"}, {"a\tb\r\0c"sv, "ab"},
    };
    // 32 pixels hold four characters. In "ab cde" the blank still fits and stays on its line; in
    // "abcd ef g" it would be the fifth character and is dropped. Line breaks at the start vanish,
    // as do tabs, carriage returns and null characters.
    for (const auto& [text, wrapped] : cases) {
        EXPECT_EQ(Monospace().CreateWrappedText(text, 32), wrapped);
    }
    EXPECT_EQ(Monospace().CreateWrappedText("abc", 0), "a\nb\nc");
}

TEST(WrappedTextBuilder, KeepsChinesePunctuationWithItsText) {
    // Three characters fit, but the full stop may not begin a line, so the character before it
    // moves down with it.
    EXPECT_EQ(Monospace().CreateWrappedText("一二三。四「五", 24, CultureInfo{"zh-Hans"}), "一二\n三。四\n「五");
}

/// Half-width characters are as wide as the others here.
TEST(WordWrap, EndsJapaneseLinesWhereTheyMayEnd) {
    // Room for six characters.
    const std::pair<const char*, Texts> cases[] = {
        {"たいまつを作る", {"たいまつを作", "る"}},         {"木を切った。次", {"木を切った。", "次"}},
        {"木を切りました。次", {"木を切りまし", "た。次"}}, {"これは「剣」です", {"これは「剣」", "です"}},
        {"あいうえおあっと", {"あいうえお", "あっと"}},     {"あいうえお「剣」", {"あいうえお", "「剣」"}},
        {"これらは「剣」です", {"これらは", "「剣」です"}}, {"矢はね100本です", {"矢はね", "100本です"}},
    };
    // All three ways must agree on each text. In "あいうえおあっと" the sixth place stays empty because
    // the small っ may not start a line, and in "矢はね100本です" the number moves down whole to stay
    // with its counter.
    for (const auto& [text, lines] : cases) {
        int last = -1;
        Texts plain = Utils::WordwrapString(text, Monospace(), 48, 3, last);
        // The result has three entries whatever the text, and last is the index of the final one
        // in use. Cutting there removes the empty rest.
        plain.Resize(last + 1);
        EXPECT_EQ(plain, lines) << text;
        EXPECT_EQ(WrapSnippets({text}, 48), lines) << text;
        const std::string joined = Monospace().CreateWrappedText(text, 48, CultureInfo{"ja-JP"});
        EXPECT_EQ(joined, lines[0] + "\n" + lines[1]) << text;
    }
}

TEST(WordWrap, FillsAFixedNumberOfLines) {
    int last = -1;
    // Five characters fit. The three lines used leave the fourth entry empty and last at 2.
    EXPECT_EQ(Utils::WordwrapString("ab cd efg\nh", Monospace(), 40, 4, last), (Texts{"ab cd ", "efg \n", "h", ""}));
    EXPECT_EQ(last, 2);
    // A long word is cut with a hyphen, and what does not fit into the two lines is lost.
    EXPECT_EQ(Utils::WordwrapString("abcdefghijklm", Monospace(), 40, 2, last), (Texts{"abc- ", "def- "}));
    EXPECT_EQ(last, 1);
    EXPECT_EQ(Utils::WordwrapString("éb", Monospace(), 1, 2, last), (Texts{"é- ", "b"}));
}

TEST(WordWrap, CutsSnippetsAtWords) {
    EXPECT_EQ(WrapSnippets({"one two three\nx"}, 80), (Texts{"one two ", "three", "x"}));
    // Ten characters fit. "ijkl" would make twelve, so it moves down whole, and "m" joins it
    // there.
    EXPECT_EQ(WrapSnippets({"abcdefgh", "ijkl", "m"}, 80), (Texts{"abcdefgh", "ijklm"}));
    EXPECT_EQ(WrapSnippets({"a\nb\nc"}, -1, 2), (Texts{"a", "b"}));
}

TEST(WordWrap, EndsHoweverNarrowTheLine) {
    // Each line takes at least one whole character, even at a negative width, and the two bytes of
    // é stay together.
    for (const int width : {7, 0, -5}) {
        EXPECT_EQ(WrapSnippets({"aé", "c"}, width), (Texts{"a", "é", "c"}));
    }
}

TEST(WordWrap, TrimsWithAnEllipsis) {
    // At scale 2 a character takes 16 pixels: six need exactly 96 and fit, while 80 leaves room
    // for four and the ellipsis. With no room at all, the ellipsis alone remains.
    for (const auto& [width, expected] : {std::pair{96, "abcdéf"}, {80, "abcd…"}, {0, "…"}}) {
        std::string text = "abcdéf";
        Utils::TrimTextIfNeeded(text, Monospace(), 2, width);
        EXPECT_EQ(text, expected);
    }
}

} // namespace
} // namespace sod
