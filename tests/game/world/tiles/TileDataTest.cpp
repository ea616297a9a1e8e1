#include "content/ids/AllTiles.h"
#include "game/world/tiles/Tile.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

struct PlainCell {
    int type = 0;
    int header = 0;
    int frameX = 0;
    int frameY = 0;
    int byte1 = 0;
    int byte2 = 0;
    int byte3 = 0;
    int wall = 0;
    int liquid = 0;

    auto operator<=>(const PlainCell&) const = default;
};

PlainCell Read(Tile tile) {
    return {tile.type(),         tile.sTileHeader(),  tile.frameX(), tile.frameY(), tile.bTileHeader(),
            tile.bTileHeader2(), tile.bTileHeader3(), tile.wall(),   tile.liquid()};
}

void WriteAtRandom(UnifiedRandom& random, List<PlainCell>& cells) {
    const int index = random.Next(cells.Count());
    const Tile tile(index);
    PlainCell& cell = cells[index];
    const int small = random.Next(4);
    switch (random.Next(12)) {
    case 0:
        tile.type(cell.type = small * (TileID::Count - 1) / 3);
        break;
    case 1:
        tile.sTileHeader(cell.header = random.NextFromList({0, 0x20, 0x1020, -0x7FE0}));
        break;
    case 2:
        tile.frameX(cell.frameX = small * 18 - 1);
        break;
    case 3:
        tile.frameY(cell.frameY = small * 18 - 20);
        break;
    case 4:
        tile.SetFrameXY(cell.frameX = small, cell.frameY = -small);
        break;
    case 5:
        tile.bTileHeader(cell.byte1 = small * 85);
        break;
    case 6:
        tile.bTileHeader2(cell.byte2 = small * 85);
        break;
    case 7:
        tile.bTileHeader3(cell.byte3 = small * 85);
        break;
    case 8:
        tile.wall(cell.wall = small);
        tile.liquid(cell.liquid = small * 85);
        break;
    case 9:
        tile.ClearEverything();
        cell = {};
        break;
    case 10:
        tile.ReregisterTile();
        break;
    default: {
        const int source = random.Next(cells.Count());
        tile.CopyFrom(Tile(source));
        cell = cells[source];
    }
    }
}

TEST(TileDataTest, AMillionRandomWritesAgreeWithAPlainArray) {
    TileData::Allocate(100, 80);
    List<PlainCell> cells(100 * 80);
    UnifiedRandom random(7);
    for (int write = 0; write < 1'000'000; ++write) {
        WriteAtRandom(random, cells);
    }

    List<int> references(TileData::DefinitionsEnd());
    references[0] = 1;
    std::map<PlainCell, uint32_t> definitionOf;
    for (int index = 0; index < cells.Count(); ++index) {
        ASSERT_EQ(Read(Tile(index)), cells[index]) << index;
        const uint32_t definition = TileData::TileLookup[index];
        ++references[ToInt(definition)];
        PlainCell shared = cells[index];
        shared.wall = shared.liquid = 0;
        if (definition != 0) {
            ASSERT_EQ(definitionOf.try_emplace(shared, definition).first->second, definition) << "not interned";
        }
    }
    EXPECT_TRUE(std::ranges::equal(references, std::span(TileData::TileReferenceCount, references.size())));
    EXPECT_EQ(TileData::TotalTileCount, std::ssize(definitionOf) + 1);
}

TEST(TileDataTest, CellsAreNotLoadedUntilWrittenAndFreedIdsAreReused) {
    TileData::Allocate(8, 8);
    Main::tile(3, 3).type(9);
    TileData::Allocate(4, 6);
    EXPECT_TRUE(TileData::ConfirmWidthHeight(4, 6));
    EXPECT_EQ(TileData::TotalTileCount, 1);

    const Tile tile = Main::tile(3, 3);
    tile.type(0);
    EXPECT_FALSE(tile.IsLoaded());
    tile.ClearEverything();
    EXPECT_TRUE(tile.IsLoaded());
    EXPECT_EQ(TileData::TileLookup[tile._tileOffset], 1u);
    tile.type(5);
    tile.type(6);
    EXPECT_EQ(TileData::TileLookup[tile._tileOffset], 1u);
    EXPECT_EQ(TileData::TotalTileCount, 2);
}

TEST(TileDataTest, TheNullCellReadsAsEmptyAndIgnoresWrites) {
    TileData::Allocate(4, 4);
    Main::tile(1, 1).ResetToType(TileID::Stone);
    for (const Tile outside : {Main::tile(-1, 0), Main::tile(4, 0), Main::tile(0, 4), Main::tile(1, INT32_MIN)}) {
        ASSERT_EQ(outside, Tile::s_Null);
        outside.ResetToType(TileID::Chairs);
        outside.SetEverything(1, 2, 3, 4, 5, 6, 7, 8, 9);
        outside.CopyFrom(Main::tile(1, 1));
        outside.wall(3);
        outside.liquid(200);
        outside.checkingLiquid(true);
        outside.ReregisterTile();
        EXPECT_EQ(Read(outside), PlainCell{});
        EXPECT_FALSE(outside.checkingLiquid() || outside.IsLoaded());
    }
    EXPECT_EQ(TileData::TotalTileCount, 2);
}

TEST(TileDataTest, SeatsAreCountedWhenTheyAppearOrGo) {
    TileData::Allocate(4, 4);
    const Tile tile = Main::tile(1, 1);
    const int64_t before = TileData::NPCState;
    tile.type(TileID::Chairs);
    tile.active(true);
    EXPECT_EQ(TileData::NPCState, before + 2);
    tile.frameX(18);
    tile.wire(true);
    tile.type(TileID::Chairs);
    EXPECT_EQ(TileData::NPCState, before + 2);
    tile.type(TileID::Stone);
    tile.active(false);
    EXPECT_EQ(TileData::NPCState, before + 3);
}

TEST(TileDataTest, NoTwoCellsOfAWorldNeedBeAlike) {
    constexpr int kSide = 1000;
    TileData::Allocate(kSide, kSide);
    for (int cell = 0; cell < kSide * kSide; ++cell) {
        TileData::SetEverything(cell, TileID::Traps, Tile::kActiveBit, ToShort(cell % kSide), ToShort(cell / kSide), 0,
                                0, 0, 0, 0);
    }
    EXPECT_EQ(TileData::TotalTileCount, kSide * kSide + 1);
    EXPECT_EQ(Main::tile(999, 998).frameX(), 998);
    EXPECT_EQ(Main::tile(999, 998).frameY(), 999);

    TileData::Allocate(4, 4);
    EXPECT_EQ(TileData::TotalTileCount, 1);
    Main::tile(1, 1).type(5);
    EXPECT_EQ(TileData::TileLookup[Main::tile(1, 1)._tileOffset], 1u);
}

TEST(TileDataTest, AnUnknownTypeIsReportedButStored) {
    TileData::Allocate(4, 4);
    const Log::Capture log;
    Main::tile(0, 0).ResetToType(60000);
    EXPECT_TRUE(log.Contains("Out of bounds"));
    EXPECT_EQ(Main::tile(0, 0).type(), 60000);
    Main::tile(0, 0).ClearEverything();
    EXPECT_EQ(TileData::TotalTileCount, 2);
}

} // namespace
} // namespace sod
