/*
 * Pins the bytes of a NetworkText and how a receiver turns them back into words, including nested,
 * unformattable, oversized and truncated texts.
 */
#include "content/localization/NetworkText.h"

#include "support/EnglishTexts.h"

#include <gmock/gmock.h>

namespace sod {
namespace {

using testing::ElementsAre;

std::vector<uint8_t> BytesOf(const NetworkText& text) {
    BinaryWriter writer;
    text.Serialize(writer);
    return writer.ToArray();
}

TEST(NetworkTextTest, HasAFixedWireForm) {
    EXPECT_THAT(BytesOf(NetworkText::FromLiteral("abc")), ElementsAre(0, 3, 'a', 'b', 'c'));
    EXPECT_THAT(BytesOf(NetworkText::FromKey("K")), ElementsAre(2, 1, 'K', 0));
    // The first byte is the mode, then come the length and the text, then the number of arguments.
    // Each argument is a whole text itself: 7 goes as the literal 0, 1, '7'.
    EXPECT_THAT(BytesOf(NetworkText::FromFormattable("F", 7)), ElementsAre(1, 1, 'F', 1, 0, 1, '7'));
    // The bound allows four bytes for a length: 1 + 4 + 7 + 1 for the key, and 1 + 4 + 3 for its
    // argument.
    EXPECT_EQ(NetworkText::FromKey("Abc.Def", "abc").GetMaxSerializedSize(), 21);
}

TEST(NetworkTextTest, NestedTextsArePutIntoWordsByTheReceiver) {
    LoadEnglish();
    const NetworkText sent = NetworkText::FromFormattable("{1}: {0}", NetworkText::FromKey("Game.Wave", 3), "Ann");
    BinaryReader reader(BytesOf(sent));
    EXPECT_EQ(NetworkText::Deserialize(reader).ToString(), "Ann: Wave 3");
    reader.SetPosition(0);
    // A text that isn't a literal is refused but still read to its end, so what follows it in the
    // stream stays aligned.
    EXPECT_EQ(NetworkText::DeserializeLiteral(reader), NetworkText::Empty);
    EXPECT_EQ(reader.Remaining(), 0);
}

TEST(NetworkTextTest, ATextThatCannotBeFormattedBecomesEmpty) {
    const NetworkText text = NetworkText::FromFormattable("{0}{1}", "one");
    EXPECT_EQ(text.ToString(), "");
    EXPECT_THAT(BytesOf(text), ElementsAre(0, 0));
}

TEST(NetworkTextTest, APeerCannotExhaustTheStackOrTheMemory) {
    NetworkText text = NetworkText::FromLiteral("ha");
    for (int depth = 0; depth < 40; ++depth) {
        // Each level repeats the one inside it eight times, so full expansion would grow as 8 to
        // the power of 40.
        text = NetworkText::FromFormattable("{0}{0}{0}{0}{0}{0}{0}{0}!", text);
    }
    BinaryReader reader(BytesOf(text));
    EXPECT_THROW(NetworkText::Deserialize(reader), InvalidDataException);
    EXPECT_LT(text.ToString().size(), 100'000u);
    LoadEnglish();
    const std::vector<NetworkText> wide(200, NetworkText::FromFormattable("{0,60000}", "ha"));
    EXPECT_EQ(NetworkText::FromKey("Game.Wave", wide).ToString(), "");

    BinaryReader truncated(std::vector<uint8_t>{2, 1, 'K', 5});
    EXPECT_THROW(NetworkText::Deserialize(truncated), EndOfStreamException);
}

} // namespace
} // namespace sod
