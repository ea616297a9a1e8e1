#include "game/map/MapHelper.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"

#include "game/map/WorldMap.h"
#include "game/state/WorldModes.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class MapHelperTest : public testing::Test {
protected:
    MapHelperTest() {
        MapHelper::Initialize();
        Main::Map().Allocate(Main::maxTilesX, Main::maxTilesY);
    }

    SmallWorld world;
};

// The layout of the lookup is part of the map file. What is new may only come after its own kind.
TEST_F(MapHelperTest, TheLookupIsLaidOutAsFilesExpect) {
    EXPECT_EQ(MapHelper::TileToLookup(TileID::RainbowMossBlock, 0), 973);
    EXPECT_EQ(MapHelper::wallLookup[WallID::RainbowMossBlockWall] - MapHelper::wallPosition, 331);
    EXPECT_EQ(MapHelper::hellPosition - MapHelper::liquidPosition, 772);
    EXPECT_EQ(MapHelper::LookupCount(), MapHelper::hellPosition + 1);
    EXPECT_EQ(MapHelper::TileToLookup(TileID::Trees, 1), 8);
    EXPECT_EQ(MapHelper::TileToLookup(TileID::MagicalIceBlock, 0), 0);
    EXPECT_EQ(MapHelper::snowLookup, (std::set<int>{195, 219, 220, 221, 222, 307}));
    EXPECT_EQ(MapHelper::colorLookup[MapHelper::dirtPosition - 1], Color(144, 184, 255));
}

TEST_F(MapHelperTest, OresDifferFromStoneAndFromEachOther) {
    const int rocks[] = {TileID::Stone,      TileID::Dirt,       TileID::Copper,    TileID::Tin,
                         TileID::Iron,       TileID::Lead,       TileID::Silver,    TileID::Tungsten,
                         TileID::Gold,       TileID::Platinum,   TileID::Demonite,  TileID::Crimtane,
                         TileID::Hellstone,  TileID::Cobalt,     TileID::Palladium, TileID::Mythril,
                         TileID::Orichalcum, TileID::Adamantite, TileID::Titanium,  TileID::Chlorophyte};
    const auto colorOf = [](int tile) { return MapHelper::colorLookup[MapHelper::tileLookup[tile]]; };
    for (const int one : rocks) {
        for (const int other : rocks) {
            const Color a = colorOf(one);
            const Color b = colorOf(other);
            const int distance = Abs(a.R - b.R) + Abs(a.G - b.G) + Abs(a.B - b.B);
            EXPECT_TRUE(one == other || distance >= 40) << one << " and " << other;
        }
    }
}

TEST_F(MapHelperTest, PaintAndLightChangeTheColor) {
    const std::uint16_t dirt = MapHelper::tileLookup[TileID::Dirt];
    EXPECT_EQ(MapHelper::GetMapTileXnaColor(MapTile::Create(dirt, 255, PaintID::NegativePaint)), Color(104, 148, 180));
    const std::uint16_t dirtWall = MapHelper::wallLookup[WallID::DirtUnsafe];
    EXPECT_EQ(MapHelper::GetMapTileXnaColor(MapTile::Create(dirtWall, 255, PaintID::NegativePaint)),
              Color(83, 97, 104));
    const std::uint16_t stone = MapHelper::tileLookup[TileID::Stone];
    EXPECT_EQ(MapHelper::GetMapTileXnaColor(MapTile::Create(stone, 128, 0)), Color(64, 64, 64));
    EXPECT_EQ(MapHelper::GetMapTileXnaColor(MapTile::Create(3000, 255, 0)), Color::Black);
}

TEST_F(MapHelperTest, ACellShowsWhatIsInFront) {
    constexpr int kDeep = 300;
    const Tile tile = Main::tile(200, kDeep);
    const auto typeNow = [] { return MapHelper::CreateMapTile(200, kDeep, 200).Type; };
    EXPECT_GE(typeNow(), MapHelper::rockPosition);
    tile.wall(WallID::Stone);
    EXPECT_EQ(typeNow(), MapHelper::wallLookup[WallID::Stone]);
    tile.liquid(32);
    EXPECT_EQ(typeNow(), MapHelper::wallLookup[WallID::Stone]);
    tile.liquid(33);
    tile.liquidType(LiquidID::Lava);
    EXPECT_EQ(typeNow(), MapHelper::liquidPosition + 1);
    tile.ResetToType(TileID::Dirt);
    EXPECT_EQ(typeNow(), 1);
    tile.invisibleBlock(true);
    EXPECT_NE(typeNow(), 1);

    EXPECT_EQ(MapHelper::CreateMapTile(200, 0, 10).Light, 255) << "the sky is always lit";
    const ScopedValue remix(Main::remixWorld, true);
    EXPECT_EQ(MapHelper::CreateMapTile(200, 0, 10).Type, 100);
}

TEST_F(MapHelperTest, OptionsFollowTheFrame) {
    struct Case {
        int tile;
        int frameX;
        int frameY;
        int option;
    };
    constexpr Case kCases[] = {
        {TileID::Torches, 0, 0, 1},       {TileID::Torches, 66, 0, 0},      {TileID::Containers, 36, 0, 1},
        {TileID::Containers, 180, 0, 0},  {TileID::Containers, 612, 0, 4},  {TileID::Containers2, 540, 0, 10},
        {TileID::Containers2, 576, 0, 3}, {TileID::Pots, 0, 897, 8},        {TileID::Pots, 0, 900, 7},
        {TileID::Statues, 1655, 0, 0},    {TileID::SmallPiles, 216, 0, 2},  {TileID::SmallPiles, 216, 18, 2},
        {TileID::LargePiles, 1350, 0, 5}, {TileID::LargePiles2, 216, 0, 6}, {TileID::Painting3X3, 864, 0, 2},
        {TileID::LongMoss, 242, 0, 0},    {TileID::RainbowBrick, 0, 0, 3},
    };
    for (const auto& [type, frameX, frameY, expected] : kCases) {
        const Tile tile = Main::tile(10, 20);
        tile.ResetToType(type);
        tile.SetFrameXY(frameX, frameY);
        int option = 0;
        MapHelper::GetTileBaseOption(10, 20, type, tile, option);
        EXPECT_EQ(option, expected) << type << " at " << frameX << ", " << frameY;
        EXPECT_TRUE(MapHelper::HasOption(type, option));
    }
    int option = 0;
    MapHelper::GetTileBaseOption(20, TileID::RainbowBrick, 0, 0, option);
    EXPECT_EQ(option, 2);
}

} // namespace
} // namespace sod
