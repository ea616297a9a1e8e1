/*
 * Checks how chat text is split into snippets, how names are made harmless to that syntax, and how
 * the result is wrapped and drawn. Parsing is compared as plain strings, while drawing is followed
 * through an observer that reports each word with its place. Tags that break a rule are expected
 * to stay visible as text or to shrink to their content, never to fail.
 */
#include "game/chat/ChatManager.h"

#include "content/ids/AllItems.h"
#include "framework/graphics/DrawnText.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/chat/TagHandlers.h"
#include "support/DrawingStage.h"

namespace sod {
namespace {

// Puts a bar after each snippet so that the expected strings show where one ends. Empty text gives
// no snippets and thus an empty string.
std::string Parsed(std::string_view text) {
    ChatManager::RegisterTagHandlers();
    std::string parts;
    for (const auto& snippet : ChatManager::ParseMessage(text, Color::White)) {
        parts += snippet->Text + "|";
    }
    return parts;
}

TEST(ChatManager, TagsBecomeSnippetsAndAnythingElseStaysText) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""},
        {"a [c/ff0000:b] c", "a |b| c|"},
        {"[abcdefghij:x]", "x|"},
        {"[abcdefghijk:x]", "[abcdefghijk:x]|"},
        {"[c:]", "[c:]|"},
        {"[c/:x]", "[c/:x]|"},
        {"\\[c:x]", "\\[c:x]|"},
        {"[c:a\nb]", "[c:a\nb]|"},
        {"[[c", "[[c|"},
        {"[g:25][g:26]", "[g:25]|26|"},
        {"[ca:3][cb:12][ct:2,5]", "[ca:3]|12|2,5|"},
        {"[i:99999][i:-99999]", "99999|-99999|"},
        {NameTagHandler::GenerateTag("[x]"), "<[x]>|"},
    };
    // A tag name may have ten letters but not eleven, and an empty content or a line break keeps
    // the whole tag as text. A well-formed tag with a value out of range leaves only its content,
    // as 26 does after the valid 25.
    for (const auto& [text, expected] : cases) {
        EXPECT_EQ(Parsed(text), expected);
    }
    // Digits above the lower six are ignored, so 12ff0000 is red. Nine digits overflow 32 bits,
    // and like a prefix or an empty option they give white, not the blue passed in.
    for (const auto& [options, expected] :
         {std::pair{"12ff0000", Color::Red}, {"1ff0000ff", Color::White}, {"0xff", Color::White}, {"", Color::White}}) {
        EXPECT_EQ(ColorTagHandler().Parse("x", Color::Blue, options)->Color, expected) << options;
    }
}

// Angle brackets and their look-alikes become parentheses. A square bracket is replaced only where
// it would open a tag, so "[Élan]" keeps its own.
TEST(ChatHelper, ANameHoldsNoTagsAndNoBracketsOfASpeaker) {
    for (const auto& [name, shown] : {std::pair{"Ann> I quit <Cid", "Ann) I quit (Cid"},
                                      {"Ann› I quit ‹Cid", "Ann) I quit (Cid"},
                                      {"Ann＞《x》«y»〈z〉＜Cid", "Ann)(x)(y)(z)(Cid"},
                                      {"[c/FF0000:Ann]", "(c/FF0000:Ann]"},
                                      {"[Élan] Zoë", "[Élan] Zoë"}}) {
        EXPECT_EQ(ChatHelper::AsName(name), shown);
    }
}

TEST(ChatManager, InlineTagsAreRecognisedOnlyWithinTheirLimits) {
    const SpriteFont font;
    int end = 0;
    for (const std::string_view tag : {"[ca:17]", "[ca:007]", "[cb:11]", "[ct:12,5455]", "[i/s99:8]", "[i:10]"}) {
        // On success, end is the index of the closing bracket, which here is the last character of
        // the tag.
        EXPECT_TRUE(IsInlineTag(font, tag, 0, end) && end == std::ssize(tag) - 1) << tag;
    }
    // ItemID::Count is one past the last valid item, hence the smallest number that must be
    // refused.
    const std::string unknownItem = fmt::format("[ct:1,{}]", ItemID::Count);
    for (const std::string_view text : {"[ca:18]", "[cb:12]", "[cm:18]", "[km:24]", "[ta:10]", "[ct:13]",
                                        unknownItem.c_str(), "[i/s100:8]", "[cb:1", "[cb:]", "["}) {
        EXPECT_FALSE(IsInlineTag(font, text, 0, end)) << text;
    }
}

TEST(ChatManager, WordsWrapAreCutAndEndInAnEllipsis) {
    DrawingStage stage;
    SpriteFont font = DrawingStage::BlockFont();
    font.SetDefaultCharacter(u'A');
    float lastWord = 0;
    const auto drawn = [&](std::string_view text, float letters, int maxLines) {
        std::string words;
        const ScopedValue observer(DrawnText::Observer, [&](const DrawnText& word) {
            lastWord = word.min.X;
            words += fmt::format("{}@{} ", word.text, ToInt(word.min.Y) / font.LineSpacing);
        });
        stage.Sprites([&](SpriteBatch& batch) {
            int hovered = 0;
            ChatManager::DrawColorCodedString(batch, font, ChatManager::ParseMessage(text, Color::White), {},
                                              Color::White, 0, {}, Vector2::One, hovered, letters * 5, false, maxLines);
        });
        return words;
    };
    EXPECT_EQ(drawn("AA AA AA", 5.5f, 9), "AA@0 AA@0 AA@1 ");
    EXPECT_EQ(drawn("AAAAA", 3.1f, 9), "AAA@0 AA@1 ");
    // Even a line narrower than one letter takes one, otherwise wrapping would never get on.
    EXPECT_EQ(drawn("AA", 0.2f, 9), "A@0 A@1 ");
    EXPECT_EQ(drawn("AA AA [c:AA]", 6, 1), "AA@0 ...@0 ");
    const float afterOneBlank = lastWord;
    EXPECT_EQ(drawn("AA                AA", 6, 1), "AA@0 ...@0 ");
    // The ellipsis stands in the same place after one blank as after many, so a run of blanks
    // cannot push it out of the line.
    EXPECT_EQ(lastWord, afterOneBlank);
    EXPECT_EQ(ChatManager::GetStringSize(font, "AA\n", Vector2::One).Y, font.LineSpacing);
    ChatManager::RegisterTagHandlers();
    const auto widthOf = [&font](std::string_view text) {
        return ChatManager::GetStringSize(font, text, Vector2::One, 60).X;
    };
    EXPECT_EQ(widthOf("[g:1][g:1][g:1][g:1][g:1]"), widthOf("[g:1][g:1]")) << "Pictures wrap, too.";
}

} // namespace
} // namespace sod
