#include "game/map/MapFile.h"
#include "content/ids/TileID.h"

#include "game/map/MapHelper.h"
#include "game/state/WorldInfo.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>
#include <zlib.h>

namespace sod {
namespace {

using Bytes = std::vector<std::uint8_t>;

class MapFileTest : public testing::Test {
protected:
    MapFileTest() {
        MapHelper::Initialize();
        Main::Map().Allocate(Main::maxTilesX, Main::maxTilesY);
        Main::worldName = "Holm";
        Main::worldID = 77;
    }

    static MapTile At(int x, int y) {
        ChunkHold chunk;
        return Main::Map().GetChunkTile(x, y, chunk);
    }

    static void WriteWorld(BinaryWriter& writer, int version) {
        writer.WriteInt32(version);
        writer.WriteString("Holm");
        for (const int value : {77, Main::maxTilesY, Main::maxTilesX}) {
            writer.WriteInt32(value);
        }
    }

    static void WriteCounts(BinaryWriter& writer, int tiles, int walls) {
        for (const int count : {tiles, walls, 3, 256, 256, 256}) {
            writer.WriteInt16(count);
        }
        writer.WriteBytes(Bytes((tiles + 7) / 8 + (walls + 7) / 8));
    }

    SmallWorld world;
};

TEST_F(MapFileTest, ASavedMapComesBack) {
    Main::Map().SetTile(50, 60, MapTile::Create(3, 255, 9));
    Main::Map().SetTile(350, 500, MapTile::Create(1400, 41, 0));
    const Bytes file = MapHelper::InternalSaveMapCompressed();
    Main::Map().Clear();
    ASSERT_TRUE(MapHelper::LoadMapFile(file));
    EXPECT_TRUE(At(50, 60).Equals(MapTile::Create(3, 255, 9)));
    EXPECT_TRUE(At(350, 500).Equals(MapTile::Create(1400, 41, 0)));
    EXPECT_FALSE(Main::Map().IsRevealed(51, 60));
}

TEST_F(MapFileTest, ADamagedChunkLeavesTheOthersReadable) {
    Main::Map().SetTile(50, 60, MapTile::Create(3, 255, 0));
    Main::Map().SetTile(350, 500, MapTile::Create(3, 255, 0));
    Bytes file = MapHelper::InternalSaveMapCompressed();
    const auto lastChunk = std::ranges::find_end(file, Bytes{0x78, 0x01}).begin();
    ASSERT_NE(lastChunk, file.end());
    lastChunk[2] = 0xFF;
    ASSERT_TRUE(MapHelper::LoadMapFile(file));
    EXPECT_TRUE(Main::Map().IsRevealed(50, 60));
    EXPECT_FALSE(Main::Map().IsRevealed(350, 500));
}

TEST_F(MapFileTest, FilesOfOtherWorldsOrWithDamageAreRefused) {
    Main::Map().SetTile(50, 60, MapTile::Create(3, 255, 0));
    const Bytes file = MapHelper::InternalSaveMapCompressed();
    Bytes cut(file.begin(), file.end() - 5);
    EXPECT_THROW(MapHelper::LoadMapFile(cut), Exception);
    ++Main::worldID;
    EXPECT_THROW(MapHelper::LoadMapFile(file), FileFormatException);
}

TEST_F(MapFileTest, AMapOfALaterReleaseIsNotRead) {
    Main::Map().SetTile(50, 60, MapTile::Create(3, 255, 0));
    BinaryWriter writer;
    writer.WriteInt32(280 | MapHelper::kChunkedFlag);
    EXPECT_FALSE(MapHelper::LoadMapFile(writer.Bytes()));
    EXPECT_FALSE(Main::Map().IsRevealed(50, 60));
}

// The file knows two tile types and two wall types, each with one colour.
TEST_F(MapFileTest, RowsOfAnEarlierReleaseAreTranslated) {
    for (const bool deflated : {false, true}) {
        BinaryWriter writer;
        WriteWorld(writer, deflated ? 93 : 92);
        WriteCounts(writer, 2, 2);
        BinaryWriter cells;
        for (int y = 0; y < Main::maxTilesY; ++y) {
            if (y == 300) {
                cells.WriteByte(2 << 1 | 1 << 6 | 0x20); // two wall cells with lights of their own
                cells.WriteByte(1);
                cells.WriteByte(90);
                cells.WriteByte(1);
                cells.WriteByte(91);
                cells.WriteByte(0 | 2 << 6);
                cells.WriteInt16(Main::maxTilesX - 3);
            } else {
                cells.WriteByte(1 << 1 | 2 << 6); // a row of the second tile type
                cells.WriteByte(1);
                cells.WriteInt16(Main::maxTilesX - 1);
            }
        }
        if (deflated) {
            Bytes packed(compressBound(cells.Length()) + 16);
            z_stream stream{};
            ASSERT_EQ(deflateInit2(&stream, 1, Z_DEFLATED, -15, 8, Z_DEFAULT_STRATEGY), Z_OK);
            stream.next_in = const_cast<Bytef*>(cells.Bytes().data());
            stream.avail_in = static_cast<uInt>(cells.Length());
            stream.next_out = packed.data();
            stream.avail_out = static_cast<uInt>(packed.size());
            ASSERT_EQ(deflate(&stream, Z_FINISH), Z_STREAM_END);
            packed.resize(stream.total_out);
            deflateEnd(&stream);
            writer.WriteBytes(packed);
        } else {
            writer.WriteBytes(cells.Bytes());
        }
        Main::Map().Clear();
        ASSERT_TRUE(MapHelper::LoadMapFile(writer.Bytes())) << deflated;
        EXPECT_EQ(At(100, 200).Type, MapHelper::tileLookup[TileID::Stone]);
        EXPECT_EQ(At(100, 200).Light, 255);
        EXPECT_FALSE(Main::Map().IsRevealed(0, 300)) << "the edge";
        EXPECT_FALSE(Main::Map().IsRevealed(100, 300));
    }
}

TEST_F(MapFileTest, ARunPastTheEdgeIsRefused) {
    BinaryWriter writer;
    WriteWorld(writer, 92);
    WriteCounts(writer, 2, 2);
    writer.WriteByte(1 << 1 | 2 << 6);
    writer.WriteByte(1);
    writer.WriteInt16(Main::maxTilesX);
    EXPECT_THROW(MapHelper::LoadMapFile(writer.Bytes()), FileFormatException);
}

TEST_F(MapFileTest, ColumnsOfTheFirstReleasesAreRead) {
    constexpr int kLava = 4;
    BinaryWriter writer;
    WriteWorld(writer, 91);
    for (int x = 0; x < Main::maxTilesX; ++x) {
        if (x == 100) {
            writer.WriteBoolean(true);
            writer.WriteUInt16(0);
            writer.WriteByte(200);
            writer.WriteByte(kLava);
            writer.WriteByte(0);
            writer.WriteInt16(49);
            for (int run = 0; run < 49; ++run) {
                writer.WriteByte(run == 44 ? 18 : 150);
            }
            writer.WriteBoolean(false);
            writer.WriteInt16(Main::maxTilesY - 51);
        } else {
            writer.WriteBoolean(false);
            writer.WriteInt16(Main::maxTilesY - 1);
        }
    }
    ASSERT_TRUE(MapHelper::LoadMapFile(writer.Bytes()));
    EXPECT_EQ(At(100, 44).Type, MapHelper::liquidPosition + 1);
    EXPECT_EQ(At(100, 44).Light, 150);
    EXPECT_FALSE(Main::Map().IsRevealed(100, 45)) << "too dark to have been seen";
    EXPECT_FALSE(Main::Map().IsRevealed(100, 50));
}

} // namespace
} // namespace sod
