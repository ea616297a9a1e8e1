/*
 * Checks what the map tells the player: the border colour of a player's head, the name of a cell
 * and the texels drawn for a section. The world's tiles and the map's record of them are separate
 * stores, so a test can let them disagree or fill the map alone. The fixture loads the game data,
 * then the map's lookup tables, then allocates the map, before a test body runs.
 */
#include "interface/map/MapIcons.h"
#include "content/ids/TileID.h"

#include "content/localization/LegacyTexts.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/WorldSize.h"
#include "interface/map/MapObjectName.h"
#include "interface/map/MapTextures.h"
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
        // Each call draws one slice; the empty loop goes on until the callable reports that
        // nothing is left, so the texels are complete when they are read.
        for (const auto draw = textures.DrawToMap_Section_Sliced(0, 0); draw();) {
        }
        // Rows are stored bottom up, so y = 0 is the last one in memory. The pointer leads into
        // data of the textures, which the caller has to keep alive.
        return reinterpret_cast<const std::uint16_t*>(textures.At(0, 0)->EmberTexture()->RawData().data()) +
               (kSide - 1 - y) * kSide;
    }

    // Constructed before the body of the constructor runs, so the world is set up when Allocate
    // reads its size.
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
    // Being on the same team outweighs hostility, so the border returns although the other player
    // is still hostile.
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
        // A chest is two by two tiles with 18 units of frame each, so one style spans 36. Starting
        // at 36 gives style 1, hence chestType[1] below.
        tile.SetFrameXY(36 + 18 * (i % 2), 18 * (i / 2));
        Main::Map().SetTile(kX + i % 2, kY + i / 2, MapHelper::CreateMapTile(kX + i % 2, kY + i / 2, 255));
    }
    Main::chest[Chest::CreateChest(kX, kY)]->name = "Tools";
    // Asks for the lower right cell, while the chest is registered at the upper left one, so the
    // lookup has to find the corner from the frame.
    EXPECT_EQ(NameOfMapCell(Vector2(kX + 1, kY + 1)), Lang::chestType[1].Value() + ": Tools");

    // The map does not know yet that something else stands there.
    const Tile tile = Main::tile(kX, kY);
    tile.ResetToType(TileID::Statues);
    // As a chest's frame this would be style 30000 / 36 = 833. The name falls back to the first
    // type, without "Tools", instead of using the new tile's frame.
    tile.SetFrameXY(30'000, 0);
    EXPECT_EQ(NameOfMapCell(Vector2(kX, kY)), Lang::chestType[0].Value());
    Main::Map().SetTile(kX, kY, MapTile::Create(MapHelper::tileLookup[TileID::Containers], 40, 0));
    EXPECT_EQ(NameOfMapCell(Vector2(kX, kY)), "") << "too dark to tell";
}

// Neither its neighbours nor the zoom change what a cell shows.
TEST_F(MapIconsTest, EachTexelIsTheColourOfItsCell) {
    constexpr int kY = 100;
    const int types[] = {MapHelper::tileLookup[TileID::Stone], MapHelper::rockPosition,
                         MapHelper::tileLookup[TileID::Gold], MapHelper::tileLookup[TileID::Trees],
                         MapHelper::liquidPosition};
    for (int x = 0; x < static_cast<int>(std::size(types)); ++x) {
        // Only the first cell is dimmed, to 128 of 255; the others show their plain colour.
        Main::Map().SetTile(x, kY, MapTile::Create(ToUShort(types[x]), x == 0 ? 128 : 255, 0));
    }
    MapTextures textures;
    const std::uint16_t* row = DrawnRow(textures, kY);
    // Red, green and blue sit at bits 11, 5 and 0 of a texel. At this light each channel is 8 of
    // 31.
    EXPECT_EQ(row[0], 8 << 11 | 8 << 6 | 8) << "at half its light";
    for (int x = 1; x < static_cast<int>(std::size(types)); ++x) {
        const Color color = MapHelper::colorLookup[types[x]];
        // Green is cut to five bits like the others and shifted by 6, so the lowest bit of its six
        // stays 0: 255 becomes 31 << 6.
        EXPECT_EQ(row[x], (color.R >> 3) << 11 | (color.G >> 3) << 6 | color.B >> 3) << x;
    }
    EXPECT_EQ(row[std::size(types)], 0) << "unseen";
}

} // namespace
} // namespace sod
