#include "game/net/TileBlock.h"
#include "content/ids/TileID.h"

#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "game/net/RawDeflate.h"
#include "game/net/TileRecord.h"
#include "game/net/messages/Message.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tiles/WorldSections.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class TileBlockTest : public testing::Test {
protected:
    TileBlockTest() { Main::sectionManager() = std::make_shared<WorldSections>(2, 4); }

    static std::vector<std::uint8_t> Encode(int x, int y, int width, int height) {
        BinaryWriter writer;
        NetMessage::CompressTileBlock(x, y, width, height, writer);
        return writer.ToArray();
    }

    SmallWorld _world;
};

TEST_F(TileBlockTest, ABlockArrivesAsItWas) {
    SmallWorld::Fill(20, 20, 30, 10, TileID::Stone);
    const Tile odd = Main::tile(25, 22);
    odd.type(TileID::DisplayDoll);
    odd.SetFrameXY(36, 18);
    odd.color(7);
    odd.wall(300);
    odd.wallColor(9);
    odd.liquid(200);
    odd.shimmer(true);
    odd.wire4(true);
    odd.actuator(true);
    odd.fullbrightWall(true);
    const Tile palm = Main::tile(26, 22);
    palm.type(TileID::PalmTree);
    palm.SetFrameXY(22, -14);
    Main::tile(30, 22).slope(3);
    Main::tile(31, 22).halfBrick(true);
    Main::tile(60, 25).liquid(255);
    Main::tile(60, 25).lava(true);
    Main::chest[5] = std::make_unique<Chest>();
    Main::chest[5]->x = 40;
    Main::chest[5]->y = 24;
    Main::chest[5]->name = "Bows";
    Main::tile(40, 24).type(TileID::Containers);
    Main::sign[3] = std::make_unique<Sign>(Sign{.x = 42, .y = 24, .text = "Mill" + std::string(9000, '.')});
    Main::tile(42, 24).type(TileID::Signs);

    std::vector<std::array<int, 9>> sent;
    const auto read = [] {
        std::vector<std::array<int, 9>> cells;
        for (int y = 10; y < 60; y++) {
            for (int x = 10; x < 110; x++) {
                const Tile cell = Main::tile(x, y);
                cells.push_back({cell.active() ? cell.type() : -1, cell.sTileHeader(), cell.bTileHeader(),
                                 cell.bTileHeader3(), cell.wall(), cell.liquid(),
                                 Main::tileFrameImportant[cell.type()] ? cell.frameX() : 0,
                                 Main::tileFrameImportant[cell.type()] ? cell.frameY() : 0, 0});
            }
        }
        return cells;
    };
    sent = read();
    const std::vector<std::uint8_t> block = Encode(10, 10, 100, 50);
    TileData::Allocate(400, 600);
    Main::chest.Clear();
    Main::sign.Clear();
    BinaryReader reader(block);
    NetMessage::DecompressTileBlock(reader);
    EXPECT_EQ(read(), sent);
    ASSERT_TRUE(Main::chest[5]);
    EXPECT_EQ(Main::chest[5]->name, "Bows");
    ASSERT_TRUE(Main::sign[3]);
    EXPECT_TRUE(Main::sign[3]->text.starts_with("Mill..."));
    EXPECT_EQ(Main::sign[3]->text.size(), 800) << "Whoever opens it is told the rest.";
    EXPECT_TRUE(Main::tile(11, 11).IsLoaded()) << "Air that has arrived is known";
}

TEST_F(TileBlockTest, ARunTakesOneByteUpTo255CellsAndCrossesRows) {
    const auto lengthOfRun = [](int repeats) {
        BinaryWriter writer;
        NetMessage::WriteTile(writer, Main::tile(50, 50), repeats);
        return writer.Length();
    };
    EXPECT_EQ(lengthOfRun(0), 1);
    EXPECT_EQ(lengthOfRun(255), 2);
    EXPECT_EQ(lengthOfRun(256), 3);
}

TEST_F(TileBlockTest, ASmallBlockCannotFillTheMemory) {
    constexpr int kDisplayDoll = 3;
    constexpr int kDolls = 50;
    TileEntity::InitializeAll();
    BinaryWriter writer;
    const auto writeCell = [&writer] {
        writer.WriteInt16(50);
        writer.WriteInt16(60);
    };
    writer.WriteInt32(50);
    writer.WriteInt32(60);
    writer.WriteInt16(1);
    writer.WriteInt16(1);
    NetMessage::WriteTile(writer, Main::tile(50, 60), 0);
    writer.WriteInt16(0);
    writer.WriteInt16(1);
    writer.WriteInt16(7);
    writeCell();
    writer.WriteString(std::string(1'000'000, 'W'));
    writer.WriteInt16(kDolls);
    for (int id = 0; id < kDolls; id++) {
        writer.WriteByte(kDisplayDoll);
        writer.WriteInt32(id);
        writeCell();
        writer.WriteInt16(0);
    }
    const std::vector<std::uint8_t> block = RawDeflate::Compress(writer.Bytes());
    BinaryReader reader(block);
    NetMessage::DecompressTileBlock(reader);
    ASSERT_TRUE(Main::sign[7]);
    EXPECT_LE(Main::sign[7]->text.size(), 10'000U);
    ASSERT_EQ(TileEntity::ByID.size(), 1U) << "Where one stands, there is no room for another";
    EXPECT_EQ(TileEntity::ByPosition.at(TileEntity::GetKey(50, 60))->ID, kDolls - 1);
}

TEST_F(TileBlockTest, ADamagedBlockChangesNothing) {
    SmallWorld::Fill(0, 0, 100, 50, TileID::Stone);
    const std::vector<std::uint8_t> block = Encode(0, 0, 100, 50);
    SmallWorld::Fill(0, 0, 100, 50, TileID::Dirt);
    const std::vector<std::uint8_t> cut(block.begin(), block.end() - 3);
    BinaryReader reader(cut);
    EXPECT_THROW(NetMessage::DecompressTileBlock(reader), Exception);
    EXPECT_EQ(Main::tile(0, 0).type(), TileID::Dirt);

    TileData::Allocate(90, 600);
    Main::maxTilesX = 90;
    BinaryReader whole(block);
    EXPECT_THROW(NetMessage::DecompressTileBlock(whole), NetMessage::InvalidMessage) << "It does not fit any more";
}

} // namespace
} // namespace sod
