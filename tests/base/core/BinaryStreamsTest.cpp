#include "base/core/BinaryReader.h"
#include "base/utils/BinaryForms.h"
#include "base/utils/BinaryWriterHelper.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using Bytes = std::vector<uint8_t>;

TEST(BinaryStreams, UseTheFileEncoding) {
    BinaryWriter writer;
    writer.WriteInt16(-2);
    writer.WriteSingle(1);
    writer.Write7BitEncodedInt(300);
    writer.WriteString("é");
    Utils::WriteRGB(writer, Color(1, 2, 3, 4));
    EXPECT_EQ(writer.ToArray(), (Bytes{0xFE, 0xFF, 0, 0, 0x80, 0x3F, 0xAC, 0x02, 2, 0xC3, 0xA9, 1, 2, 3}));

    BinaryReader reader(writer.Bytes());
    EXPECT_EQ(reader.ReadInt16(), -2);
    EXPECT_EQ(reader.ReadSingle(), 1);
    EXPECT_EQ(reader.Read7BitEncodedInt(), 300);
    EXPECT_EQ(reader.ReadString(), "é");
    EXPECT_EQ(Utils::ReadRGB(reader), Color(1, 2, 3));
    EXPECT_THROW(reader.ReadByte(), EndOfStreamException);
}

TEST(BinaryStreams, RefuseLengthsTheDataCannotHold) {
    EXPECT_THROW(BinaryReader(Bytes{0xFF, 0xFF, 0xFF, 0xFF, 0x07, 'a'}).ReadString(), EndOfStreamException);
    EXPECT_THROW(BinaryReader(Bytes{0xFF, 0xFF, 0xFF, 0xFF, 0x0F}).ReadString(), EndOfStreamException);
    EXPECT_THROW(BinaryReader(Bytes(6, 0xFF)).ReadString(), FormatException);
    EXPECT_THROW(BinaryReader(Bytes{1}).ReadBytes(INT64_MAX), EndOfStreamException);
    EXPECT_THROW(BinaryReader(Bytes{1}).SetPosition(2), EndOfStreamException);
    Array<uint8_t, 3> small;
    EXPECT_THROW(BinaryWriter(small).WriteInt32(1), NotSupportedException);
}

TEST(BinaryStreams, FillInABlocksLengthAfterwards) {
    BinaryWriter writer;
    BinaryWriterHelper block;
    writer.WriteByte(9);
    block.ReservePointToFillLengthLaterByFilling6Bytes(writer);
    writer.WriteBytes(Bytes(1000, 5));
    block.FillReservedPoint(writer, 7);
    EXPECT_EQ(writer.Position(), 1007);
    EXPECT_THAT(writer.Bytes().first(8), testing::ElementsAre(9, 0xEA, 3, 0, 0, 7, 0, 5));
}

} // namespace
} // namespace sod
