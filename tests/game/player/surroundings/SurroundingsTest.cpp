/*
 * Checks how the hero reads the tiles around him: which biome he is in, how the torch trial runs,
 * and which objects smart interact offers. The tests fill blocks of tiles at absolute coordinates
 * near the hero, run the scan or the update directly, and read the results from the hero or from
 * the shared state in Main. That state is overwritten by the next scan, so each expectation
 * belongs to the call just before it.
 */
#include "content/ids/TileID.h"
#include "game/player/smartcursor/TileSmartInteractCandidateProvider.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/world/tiles/Tile.h"
#include "support/Hero.h"

namespace sod {

namespace {

using SurroundingsTest = HeroTest;

TEST_F(SurroundingsTest, TheHallowAndTheCorruptionCancelEachOther) {
    SmallWorld::Fill(180, 110, 40, 10, TileID::Ebonstone);
    hero.ForceUpdateBiomes();
    EXPECT_TRUE(hero.ZoneCorrupt());
    EXPECT_TRUE(hero.ZoneOverworldHeight());

    // The first block holds 40 * 10 = 400 corrupt tiles, enough for the zone. These 150 hallowed
    // ones lie below it without replacing any, and 400 - 150 = 250 is too few for corruption,
    // while nothing is left over for the hallow.
    SmallWorld::Fill(180, 120, 15, 10, TileID::Pearlstone);
    hero.ForceUpdateBiomes();
    EXPECT_EQ(Main::sceneMetrics().EvilTileCount, 250);
    EXPECT_FALSE(hero.ZoneCorrupt());
    EXPECT_FALSE(hero.ZoneHallow());
}

TEST_F(SurroundingsTest, TheTorchTrialPutsOutTorchesAndRelightsThem) {
    hero.position = Vector2(200 * 16, 300 * 16);
    SmallWorld::Fill(150, 250, 100, 100, TileID::Stone);
    // Twenty by six makes 120 torches around the hero, which is also the number of attacks
    // expected at the end.
    SmallWorld::Fill(190, 290, 20, 6, TileID::Torches);
    for (int tick = 0; tick < 82; tick++) {
        hero.UpdateLuck();
    }
    ASSERT_TRUE(hero.happyFunTorchTime);

    // Allows 21 ticks for each of 121 rounds, one more than there are torches, and 180 more for
    // the trial to wind up: 2721 in all.
    for (int tick = 0; tick < 121 * 21 + 180; tick++) {
        hero.UpdateLuck();
    }
    EXPECT_FALSE(hero.happyFunTorchTime);
    EXPECT_EQ(hero.numberOfTorchAttacksMade, 120);
    // One torch from the middle of the block stands for the rest; a frameX of 0 shows that it
    // burns again.
    EXPECT_EQ(Main::tile(195, 292).frameX(), 0);
}

TEST_F(SurroundingsTest, SmartInteractPicksTheNearestObjectUnlessATorchIsPointedAt) {
    SmallWorld::Fill(203, 101, 1, 1, TileID::Switches);
    SmallWorld::Fill(197, 101, 1, 1, TileID::Switches);
    // The pointed cell is given twice, here and as world pixels in the scan settings, and the two
    // must agree.
    Player::tileTargetX() = 202;
    Player::tileTargetY() = 100;
    const SmartInteractScanSettings scan{&hero, false, true, Vector2(202 * 16, 100 * 16), 195, 205, 96, 104};
    smartInteractSys().RunQuery(scan);
    // The switch at column 203 is one column from the pointed cell and the one at 197 is five
    // away. Both are candidates, but only the nearer one is selected.
    EXPECT_EQ(Main::SmartInteractX(), 203);
    EXPECT_EQ(Main::SmartInteractTileCoords().size(), 2u);
    EXPECT_EQ(Main::SmartInteractTileCoordsSelected().size(), 1u);

    SmallWorld::Fill(202, 100, 1, 1, TileID::Torches);
    smartInteractSys().RunQuery(scan);
    // A torch right under the cursor takes precedence, and -1 means that no object is chosen.
    EXPECT_EQ(Main::SmartInteractX(), -1);
}

TEST_F(SurroundingsTest, SmartInteractHighlightsAnUnlitCampfireWhereItStands) {
    constexpr int kUnlit = 36;
    for (int x = 0; x < 3; x++) {
        for (int y = 0; y < 2; y++) {
            SmallWorld::Fill(203 + x, 101 + y, 1, 1, TileID::Campfire);
            Main::tile(203 + x, 101 + y).frameX(x * 18);
            // The unlit picture sits 36 pixels lower in the sheet, which is two rows of 18. The
            // search for the object's top left cell has to discount that offset, or the highlight
            // would begin two rows too high, at 99 instead of 101.
            Main::tile(203 + x, 101 + y).frameY(kUnlit + y * 18);
        }
    }
    Player::tileTargetX() = 204;
    Player::tileTargetY() = 101;
    smartInteractSys().RunQuery({&hero, false, true, Vector2(204 * 16, 101 * 16), 195, 206, 96, 104});
    std::vector<Point> highlighted;
    for (const auto& [key, isHighlighted] : Main::SmartInteractTileCoords()) {
        // The map is keyed by packed coordinates; SplitValue turns them back into cells. Its order
        // carries no meaning here, so the comparison ignores it.
        highlighted.push_back(TileSmartInteractCandidateProvider::SplitValue(key));
    }
    EXPECT_THAT(highlighted, testing::UnorderedElementsAre(Point(203, 101), Point(204, 101), Point(205, 101),
                                                           Point(203, 102), Point(204, 102), Point(205, 102)));
}

} // namespace

} // namespace sod
