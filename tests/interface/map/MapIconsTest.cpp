#include "interface/map/MapIcons.h"
#include "content/ids/TileID.h"

#include "content/localization/LegacyTexts.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "interface/map/MapObjectName.h"
#include "interface/map/MapTextures.h"
#include "interface/map/MapView.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class MapIconsTest : public testing::Test {
protected:
    MapIconsTest() {
        InitializeGameData();
        MapHelper::Initialize();
        Main::Map().Allocate(Main::maxTilesX, Main::maxTilesY);
    }

    /// The texels of the first section, from the left.
    static const std::uint16_t* DrawnRow(MapTextures& textures, int y) {
        constexpr int kSide = MapTextures::MapTextureDimensions;
        for (const auto draw = textures.DrawToMap_Section_Sliced(0, 0); draw();) {
        }
        return reinterpret_cast<const std::uint16_t*>(textures.At(0, 0)->EmberTexture()->RawData().data()) +
               (kSide - 1 - y) * kSide;
    }

    SmallWorld world;
};

TEST_F(MapIconsTest, BordersShowTeamsButNotEnemiesOrTheDead) {
    Main::teamColor = {Color::White, Color::Red, Color::Green};
    Player& user = Main::LocalPlayer();
    Player& other = Main::player[3];
    other.team = 1;
    EXPECT_EQ(Main::GetPlayerHeadBordersColor(other), Color::Red);
    other.hostile = true;
    EXPECT_EQ(Main::GetPlayerHeadBordersColor(other), Color::Transparent);
    user.team = 1;
    EXPECT_EQ(Main::GetPlayerHeadBordersColor(other), Color::Red);
    user.dead = true;
    EXPECT_EQ(Main::GetPlayerHeadBordersColor(user), Color::Transparent);
}

TEST_F(MapIconsTest, AChestIsNamedUntilItsPlaceIsTaken) {
    constexpr int kX = 100;
    constexpr int kY = 200;
    for (int i = 0; i < 4; ++i) {
        const Tile tile = Main::tile(kX + i % 2, kY + i / 2);
        tile.ResetToType(TileID::Containers);
        tile.SetFrameXY(36 + 18 * (i % 2), 18 * (i / 2));
        Main::Map().SetTile(kX + i % 2, kY + i / 2, MapHelper::CreateMapTile(kX + i % 2, kY + i / 2, 255));
    }
    Main::chest[Chest::CreateChest(kX, kY)]->name = "Tools";
    EXPECT_EQ(NameOfMapCell(Vector2(kX + 1, kY + 1)), Lang::chestType[1].Value() + ": Tools");

    // The map does not know yet that something else stands there.
    const Tile tile = Main::tile(kX, kY);
    tile.ResetToType(TileID::Statues);
    tile.SetFrameXY(30'000, 0);
    EXPECT_EQ(NameOfMapCell(Vector2(kX, kY)), Lang::chestType[0].Value());
    Main::Map().SetTile(kX, kY, MapTile::Create(MapHelper::tileLookup[TileID::Containers], 40, 0));
    EXPECT_EQ(NameOfMapCell(Vector2(kX, kY)), "") << "too dark to tell";
}

TEST_F(MapIconsTest, InTheDarkThePicturesStillTellAirRockAndLiquidsApart) {
    constexpr int kY = 100;
    constexpr std::uint8_t kDark = 40;
    constexpr std::uint8_t kTooDark = 5;
    const int types[] = {0, MapHelper::rockPosition, MapHelper::tileLookup[TileID::Stone],
                         MapHelper::liquidPosition + Tile::Liquid_Water, MapHelper::liquidPosition + Tile::Liquid_Lava};
    for (int x = 0; x < static_cast<int>(std::size(types)); ++x) {
        Main::Map().SetTile(x, kY, MapTile::Create(ToUShort(types[x]), x == 0 ? 0 : kDark, 0));
    }
    Main::Map().SetTile(int{std::size(types)}, kY, MapTile::Create(MapHelper::rockPosition, kTooDark, 0));
    MapTextures textures;
    const std::uint16_t* row = DrawnRow(textures, kY);
    const std::set<std::uint16_t> seen(row, row + std::size(types));
    EXPECT_EQ(row[0], 0);
    EXPECT_EQ(row[std::size(types)], 0);
    EXPECT_EQ(seen.size(), std::size(types)) << "an unseen cell, air, rock, water and lava";
}

TEST_F(MapIconsTest, TheGroundBehindATreeIsAsSnowyAsBesideIt) {
    constexpr int kY = 100;
    Main::worldSurface = Main::rockLayer = 0;
    const int tree = MapHelper::tileLookup[TileID::Trees];
    const int ground = MapHelper::rockPosition;
    const int types[] = {ground + 250, tree, ground + 100, tree, ground};
    for (int x = 0; x < static_cast<int>(std::size(types)); ++x) {
        Main::Map().SetTile(x, kY, MapTile::Create(ToUShort(types[x]), 255, 0));
    }
    MapTextures textures;
    const std::uint16_t* row = DrawnRow(textures, kY);
    EXPECT_EQ(row[1], row[0]);
    EXPECT_EQ(row[3], row[2]);
    EXPECT_NE(row[2], row[0]);
}

TEST_F(MapIconsTest, FromAfarTheMapCountsWhatItsCellsAre) {
    constexpr int kCells = MapOverview::kCells;
    Main::worldSurface = Main::rockLayer = 0;
    MapTextures textures;
    const auto draw = [&](std::span<const int> types) {
        for (int i = 0; i < kCells * kCells; ++i) {
            Main::Map().SetTile(i % kCells, i / kCells,
                                MapTile::Create(ToUShort(types[static_cast<std::size_t>(i / kCells)]), 255, 0));
        }
        DrawnRow(textures, 0);
    };
    const auto first = [&](const Asset<Texture2D>& (MapOverview::*picture)() const, int side) {
        textures.Overview().LookAt({0, 0, 100, 100}, ToFloat(side));
        const auto& shown = (textures.Overview().*picture)();
        const auto texels =
            shown.Value()->EmberTexture()->RawData().last(static_cast<std::size_t>(4 * shown.Value()->Width));
        return std::vector<int>(texels.begin(), texels.begin() + 4);
    };
    const int water = MapHelper::liquidPosition;
    const int air = MapHelper::hellPosition;
    const int sand = MapHelper::tileLookup[TileID::Sand];
    const int stone = MapHelper::tileLookup[TileID::Stone];
    const int row = 15 * kCells;
    draw(std::array{air, water, water + 1, sand});
    EXPECT_EQ(first(&MapOverview::Shapes, kCells), (std::vector{0, row, 2 * row, row})) << "no sky";
    EXPECT_EQ(first(&MapOverview::Colors, kCells)[3], row) << "half of the liquid is lava";
    EXPECT_GT(first(&MapOverview::Colors, kCells)[0], row / 2) << "sand is vivid";
    EXPECT_EQ(first(&MapOverview::Shapes, 2 * kCells), (std::vector{0, row / 4, row / 2, row / 4}))
        << "next to three texels that nobody has seen";
    draw(std::array{air, air, air, stone});
    EXPECT_EQ(first(&MapOverview::Colors, kCells), (std::vector{0, 0, 0, 0})) << "stone is not";
}

TEST_F(MapIconsTest, TheLargeMapNeverShowsMoreOfTheTableThanItHasTo) {
    const Vector2 middle(Main::maxTilesX / 2, Main::maxTilesY / 2);
    const Vector2 corner(kMapBorder, kMapBorder);
    Main::screenWidth() = 1280;
    Main::screenHeight() = 720;
    Main::mapFullscreenScale() = 0.5f;
    EXPECT_EQ(KeepSheetInView(corner), middle) << "it fits the screen";
    Main::mapFullscreenScale() = 10;
    EXPECT_EQ(KeepSheetInView(middle + Vector2(20)), middle + Vector2(20));
    EXPECT_EQ(KeepSheetInView(corner), corner + Vector2(56, 36))
        << "80 pixels behind the left side of the screen, and at its top";
    const Vector2 end(Main::maxTilesX - kMapBorder, Main::maxTilesY - kMapBorder);
    EXPECT_EQ(KeepSheetInView(end), end - Vector2(32, 26)) << "clear of the hearts";
    constexpr float kFar = 0.2f;
    EXPECT_EQ(PlaceOfHome(Vector2(400, 150), kFar, 1).Y, kMapBorder + 24 / kFar) << "the flag's top is on the sheet";
}

TEST(MapPortraits, StandBesideEachOtherOrWait) {
    MapPortraits portraits(1);
    portraits.Take({100, 100});
    EXPECT_EQ(portraits.MakeRoom({200, 100}), Vector2(200, 100));
    EXPECT_EQ(portraits.MakeRoom({110, 100}), Vector2(128, 100)) << "on the nearer side";
    EXPECT_EQ(portraits.MakeRoom({105, 100}), Vector2(105, 72)) << "above";
    EXPECT_EQ(portraits.MakeRoom({99, 100}), Vector2(72, 100));
    EXPECT_EQ(portraits.MakeRoom({100, 100}), std::nullopt) << "all is taken";
}

TEST(MapOverview, LeavesIslandsAndGiantTreesToTheirSigns) {
    constexpr int kGround = 300;
    constexpr MapOverview::Look kSky{15};
    constexpr MapOverview::Look kWater{15 << 16};
    constexpr MapOverview::Look kEarth{15 << 24};
    constexpr MapOverview::Look kLeaves{15 << 24, 12 << 8};
    const BootedGame game;
    const ScopedValue surface(Main::worldSurface, 320.0);
    MapOverview overview;
    overview.Clear(800, 400);
    const auto fill = [&overview](Rectangle cells, MapOverview::Look was, MapOverview::Look is) {
        for (int y = cells.Top(); y < cells.Bottom(); ++y) {
            for (int x = cells.Left(); x < cells.Right(); ++x) {
                overview.Replace(x, y, was, is);
            }
        }
    };
    fill({0, 0, 800, kGround}, {}, kSky);
    fill({0, kGround, 800, 100}, {}, kEarth);
    fill({40, 100, 80, 20}, kSky, kEarth);
    fill({200, 100, 80, 20}, kSky, kWater);
    fill({300, 100, 8, 4}, kSky, kEarth);
    fill({400, 220, 40, 80}, kSky, kEarth);
    fill({600, 180, 40, 32}, kSky, kLeaves);
    fill({618, 212, 4, kGround - 212}, kSky, kEarth);

    const auto kinds = [&overview](float leastSide) {
        overview.LookAt({0, 0, 800, 400}, leastSide);
        std::vector<MapLandmark::Kind> found;
        std::ranges::transform(overview.Landmarks(), std::back_inserter(found), &MapLandmark::kind);
        return found;
    };
    using enum MapLandmark::Kind;
    EXPECT_EQ(kinds(4), (std::vector{Island, Lake, GiantTree})) << "neither a platform nor a hill";
    EXPECT_EQ(overview.Landmarks().back().cells.Bottom(), kGround);
    const auto ground = [&overview](int x, int y) {
        const auto texels = overview.Shapes().Value()->EmberTexture()->RawData();
        const int width = overview.Shapes().Value()->Width;
        const int row = overview.Shapes().Value()->Height - 1 - y / MapOverview::kCells;
        return ToInt(texels[static_cast<std::size_t>(4 * (row * width + x / MapOverview::kCells) + 3)]);
    };
    EXPECT_EQ(ground(60, 110) + ground(620, 200) + ground(620, 280), 0) << "the signs stand for all of them";
    EXPECT_GT(ground(420, 260), 0);
    EXPECT_TRUE(kinds(1).empty()) << "from near by one sees the things themselves";
    EXPECT_GT(ground(60, 110), 0);
}

TEST(MapTrees, StandWholeWhereTheirCrownsAreKnown) {
    constexpr int kTop = 100;
    constexpr int kHeight = 8;
    constexpr std::uint8_t kDim = 60;
    constexpr std::uint8_t kTooDark = 5;
    const BootedGame game;
    const SmallWorld world;
    Main::Map().Allocate(Main::maxTilesX, Main::maxTilesY);
    const auto plant = [](int x, int height, std::uint8_t lightOfTop) {
        for (int y = kTop; y < kTop + height; ++y) {
            Main::Map().SetTile(x, y,
                                MapTile::Create(MapHelper::tileLookup[TileID::Trees], y == kTop ? lightOfTop : 255, 0));
        }
    };
    const auto drawn = [](MapTextures& textures, float scale = 2) {
        std::vector<SpriteBatchItem> sprites;
        Main::spriteBatch->Begin();
        textures.DrawTrees({.scale = scale}, {0, 0, 800, 600});
        Main::spriteBatch->CopyQueued(sprites);
        Main::spriteBatch->End();
        return sprites.size();
    };
    MapTextures textures;
    const auto draw = [&] {
        for (const auto section = textures.DrawToMap_Section_Sliced(0, 0); section();) {
        }
    };
    plant(10, kHeight, kTooDark);
    plant(20, 2, 255);
    draw();
    EXPECT_EQ(drawn(textures), 0U) << "a tree in the dark, and a branch above a root";
    plant(30, kHeight, kDim);
    draw();
    EXPECT_EQ(drawn(textures), 0U) << "its crown would hang over bare paper";
    for (int x = 20; x < 70; ++x) {
        for (int y = kTop - 20; y < kTop + kHeight; ++y) {
            Main::Map().SetTile(x, y, MapTile::Create(ToUShort(MapHelper::skyPosition), 255, 0));
        }
    }
    plant(30, kHeight, kDim);
    draw();
    EXPECT_EQ(drawn(textures), 2U) << "a trunk and a crown";
    plant(33, kHeight, 255);
    draw();
    EXPECT_EQ(drawn(textures), 2U) << "where trees would touch, one stands for both";
    for (int y = kTop; y < kTop + 3; ++y) {
        Main::Map().SetTile(45, y, MapTile::Create(MapHelper::tileLookup[TileID::ClosedDoor], 255, 0));
    }
    draw();
    EXPECT_EQ(drawn(textures), 2U);
    EXPECT_EQ(drawn(textures, 0.9f), 1U) << "from afar a house stands before the trees beside it";
}

} // namespace
} // namespace sod
