/*
 * Checks how style numbers for backdrops, caves and tree crowns are stored and turned into what is
 * shown. The values live in globals, so the tests set what they depend on before calling in.
 */
#include "game/world/growth/WorldStyles.h"

#include "game/state/Backgrounds.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(WorldStylesTest, AnUnlistedStyleShowsThePlainBackdrop) {
    WorldGen::setBG(BackdropArea::Snow, 22);
    EXPECT_EQ(Main::snowMntBG[1], 99);
    WorldGen::setBG(BackdropArea::Snow, 9);
    EXPECT_EQ(Main::snowMntBG[1], 36);
    WorldGen::setBG(BackdropArea::Jungle, 200);
    EXPECT_EQ(Main::jungleBG[0], 15);
    // The number is kept as it was given, whatever picture it leads to.
    EXPECT_EQ(WorldGen::GetBG(BackdropArea::Jungle), 200);
}

TEST(WorldStylesTest, CaveBandsDifferAndASmallWorldHasTwoForests) {
    const SmallWorld world;
    for (int roll = 0; roll < 50; ++roll) {
        WorldGen::RandomizeCaveBackgrounds();
        // A set drops duplicates, so a size of 4 means four different styles.
        EXPECT_EQ(std::set<int>(Main::caveBackStyle.begin(), Main::caveBackStyle.end()).size(), 4u);
    }
    // The width has to be in place before the zones are drawn up.
    const ScopedValue width(Main::maxTilesX, 4200);
    WorldGen::RandomizeTreeStyle();
    EXPECT_EQ(WorldGen::ForestZoneAt(1000), 0);
    EXPECT_EQ(WorldGen::ForestZoneAt(4199), 1);
}

TEST(WorldStylesTest, AStoredForestCrownBeyondTheLastTakesItsBandsStyle) {
    BinaryWriter writer;
    // The leading 5 is the number of styles that follow. The same 9 is replaced for the first
    // forest but kept for corruption.
    for (const int value : {5, 9, 1, 2, 3, 9}) {
        writer.WriteInt32(value);
    }
    Main::treeStyle[0] = 4;
    TreeTopsInfo tops;
    BinaryReader reader(writer.Bytes());
    tops.Load(reader, 211);
    EXPECT_EQ(tops.GetTreeStyle(StyleArea::Forest1), 4);
    EXPECT_EQ(tops.GetTreeStyle(StyleArea::Corruption), 9);
}

} // namespace
} // namespace sod
