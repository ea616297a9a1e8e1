#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/world/tiles/Tile_PC.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class TileTest : public testing::Test {
protected:
    SmallWorld world{40, 40};
    const Tile tile = Main::tile(10, 10);
    const Tile other = Main::tile(20, 20);

    uint64_t Headers() const {
        return ToUShort(tile.sTileHeader()) | uint64_t{tile.bTileHeader()} << 16 | uint64_t{tile.bTileHeader2()} << 24 |
               uint64_t{tile.bTileHeader3()} << 32;
    }
    void SetAllBits() const { tile.SetEverything(TileID::Stone, -1, 18, 36, 255, 255, 255, WallID::Stone, 255); }
};

// World files and messages depend on where each flag is.
TEST_F(TileTest, EachAccessorWritesItsOwnBits) {
    const std::pair<void (*)(Tile), uint64_t> cases[] = {
        {[](Tile t) { t.color(31); }, 0x1F},
        {[](Tile t) { t.active(true); }, 0x20},
        {[](Tile t) { t.inActive(true); }, 0x40},
        {[](Tile t) { t.wire(true); }, 0x80},
        {[](Tile t) { t.wire2(true); }, 0x100},
        {[](Tile t) { t.wire3(true); }, 0x200},
        {[](Tile t) { t.halfBrick(true); }, 0x400},
        {[](Tile t) { t.actuator(true); }, 0x800},
        {[](Tile t) { t.slope(15); }, 0x7000},
        {[](Tile t) { t.wire4(true); }, 0x8000},
        {[](Tile t) { t.wallColor(31); }, 0x1F'0000},
        {[](Tile t) { t.honey(true); }, 0x40'0000},
        {[](Tile t) { t.liquidType(4); }, 0},
        {[](Tile t) { t.wallFrameX(71); }, 0x0100'0000},
        {[](Tile t) { t.frameNumber(7); }, 0x3000'0000},
        {[](Tile t) { t.wallFrameNumber(2); }, 0x8000'0000},
        {[](Tile t) { t.wallFrameY(15 * 36); }, 0x07'0000'0000},
        {[](Tile t) { t.UseBlockColors({1, true, false}); }, 0x40'0000'0001},
        {[](Tile t) { t.UseWallColors({2, false, true}); }, 0x20'0002'0000},
    };
    for (const auto& [write, bits] : cases) {
        tile.ClearEverything();
        write(tile);
        EXPECT_EQ(Headers(), bits);
    }
}

TEST_F(TileTest, TheOlderLayoutKeepsSomeFlagsElsewhere) {
    tile.ResetToType(TileID::Stone);
    Tile_PC copy;
    copy.CopyFrom(tile);
    copy.wire4(true);
    copy.skipLiquid(true);
    EXPECT_EQ(std::tuple(copy.sTileHeader, copy.bTileHeader, copy.bTileHeader3), std::tuple(0x20, 0x80, 0x10));
}

TEST_F(TileTest, ShimmerIsLavaAndHoneyTogether) {
    tile.shimmer(true);
    EXPECT_FALSE(tile.lava());
    tile.lava(false);
    EXPECT_TRUE(tile.honey());
}

TEST_F(TileTest, EachWayOfClearingKeepsWhatItShould) {
    SetAllBits();
    tile.ClearTile();
    EXPECT_EQ(Headers(), 0xFF'FFFF'8B9Fu);

    SetAllBits();
    tile.ResetToType(TileID::Sand);
    EXPECT_EQ(Headers(), 0x20u);
    EXPECT_EQ(std::tuple(tile.wall(), tile.liquid(), tile.frameY()), std::tuple(WallID::Stone, 0, 0));

    SetAllBits();
    tile.skipLiquid(true);
    tile.checkingLiquid(true);
    tile.Clear(TileDataType::All);
    EXPECT_EQ(Headers(), 0x08'F080'0000u);
    EXPECT_TRUE(tile.skipLiquid());
    EXPECT_FALSE(tile.checkingLiquid());

    SetAllBits();
    tile.Clear(~TileDataType::Wiring);
    EXPECT_EQ(ToUShort(tile.sTileHeader()), 0x8380);
}

TEST_F(TileTest, CellsAreTheSameWhenTheyWouldBeSavedAlike) {
    other.frameX(18);
    other.lava(true);
    other.wallFrameX(36);
    EXPECT_TRUE(tile.isTheSameAs(other));
    EXPECT_FALSE(tile.isTheSameAs(Tile::s_Null));

    for (const auto& [type, same] : {std::pair(TileID::Stone, true), {TileID::Chairs, false}}) {
        SmallWorld::Fill(10, 10, 11, 11, type);
        EXPECT_EQ(tile.isTheSameAs(other), same);
    }
    other.frameX(0);
    tile.liquid(9);
    other.liquid(9);
    EXPECT_FALSE(tile.isTheSameAs(other));
}

// Otherwise the marks of a search long past would pass for those of a new one.
TEST_F(TileTest, SearchMarksAreForgottenWhenTheirIdsStartOver) {
    Tile::CurrentSearchUID = 8190;
    tile.TileFramed(true);
    tile.SetTileSeachUID(Tile::CurrentSearchUID);
    Tile::StartNewSearch();
    EXPECT_EQ(Tile::CurrentSearchUID, 1);
    EXPECT_EQ(tile.TileSeachUID(), 0);
    EXPECT_TRUE(tile.TileFramed());
}

TEST_F(TileTest, SmoothSlopeFollowsTheNeighbours) {
    constexpr int kNone = -1;
    constexpr int kRock = TileID::Stone;
    const struct {
        Array<int, 4> aboveBelowLeftRight;
        int blockType;
    } cases[] = {
        {{kNone, kRock, kNone, kNone}, Tile::Type_Halfbrick},
        {{kNone, kRock, kRock, kNone}, Tile::Type_SlopeDownRight},
        {{kNone, kRock, kNone, kRock}, Tile::Type_SlopeDownLeft},
        {{kRock, kNone, kRock, kNone}, Tile::Type_SlopeUpRight},
        {{kRock, kNone, kNone, kRock}, Tile::Type_SlopeUpLeft},
        {{kNone, kRock, kRock, kRock}, Tile::Type_Solid},
        {{TileID::Torches, kNone, kRock, kNone}, Tile::Type_Solid},
    };
    constexpr Array kNeighbours{Point(10, 9), Point(10, 11), Point(9, 10), Point(11, 10)};
    for (const auto& [types, blockType] : cases) {
        tile.ResetToType(kRock);
        for (int side = 0; side < 4; ++side) {
            const Tile neighbour = Main::tile(kNeighbours[side].X, kNeighbours[side].Y);
            types[side] == kNone ? neighbour.ClearEverything() : neighbour.ResetToType(types[side]);
        }
        Tile::SmoothSlope(10, 10, false);
        EXPECT_EQ(tile.blockType(), blockType);
    }
}

} // namespace
} // namespace sod
