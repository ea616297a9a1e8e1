#include "game/particles/Rain.h"

#include <gtest/gtest.h>

#include "content/ids/TileID.h"
#include "game/state/FrameState.h"
#include "game/state/Pulses.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/time/Surroundings.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

int CountSplashes(bool onLiquid) {
    return ToInt(std::ranges::count_if(Rain::Splashes(), [onLiquid](const Rain::Splash& splash) {
        return splash.ticksLeft > 0 && splash.onLiquid == onLiquid;
    }));
}

TEST(RainTest, DropsSplashOnGroundAndRingOnWaterForAMoment) {
    SmallWorld world;
    Rain::ClearRain();
    Main::gfxQuality() = 1;
    SmallWorld::Fill(50, 60, 20, 2, TileID::Stone);
    for (int x = 70; x < 90; x++) {
        Main::tile(x, 60).liquid(255);
        Main::tile(x, 61).liquid(255);
    }
    Main::screenPosition() = Vector2(40, 40) * kTileSize;
    for (const int column : {55, 60, 75}) {
        Rain::NewRainForced(Vector2(column, 58) * kTileSize, {0, 14});
    }
    for (int tick = 0; tick < 4; tick++) {
        Rain::UpdateRain();
    }
    EXPECT_EQ(CountSplashes(false), 2);
    EXPECT_EQ(CountSplashes(true), 1);
    EXPECT_NEAR(Rain::Splashes().front().position.Y, 60 * kTileSize, 4);

    for (int tick = 0; tick < Rain::Splash::kTicks; tick++) {
        Rain::UpdateRain();
    }
    EXPECT_EQ(CountSplashes(false) + CountSplashes(true), 0);

    SmallWorld::Fill(70, 30, 4, 30, TileID::Stone);
    Rain::NewRainForced(Vector2(68, 40) * kTileSize, {12, 14});
    for (int tick = 0; tick < 4; tick++) {
        Rain::UpdateRain();
    }
    EXPECT_EQ(CountSplashes(false), 0) << "on a cliff";
}

TEST(RainTest, TheWorstOfWeatherCanBeDrawn) {
    SmallWorld world;
    Main::worldSurface = 100;
    Main::sceneMetrics().SnowTileCount = SceneMetrics::SnowTileMax;
    Main::cloudAlpha = 1e30f;
    Rain::MakeRain();
    Main::snowing();
    EXPECT_LE(Main::snowDust, Main::maxDust);
}

TEST(RainTest, SplashesLieOnTheFaceOfASlopeAndNotAmongLeaves) {
    SmallWorld world;
    Rain::ClearRain();
    Main::gfxQuality() = 1;
    SmallWorld::Fill(50, 60, 20, 2, TileID::Stone);
    Main::tile(55, 60).slope(1);
    Main::tile(60, 59).active(true);
    Main::tile(60, 59).type(TileID::LargePiles);
    Main::screenPosition() = Vector2(40, 40) * kTileSize;
    Rain::NewRainForced(Vector2(55, 58) * kTileSize + Vector2(11, 0), {0, 14});
    Rain::NewRainForced(Vector2(60, 57) * kTileSize + Vector2(8, 0), {0, 14});
    for (int tick = 0; tick < 5; tick++) {
        Rain::UpdateRain();
    }
    ASSERT_EQ(CountSplashes(false), 1);
    EXPECT_EQ(Rain::Splashes().front().position.Y, 60 * kTileSize + 10);
    EXPECT_EQ(Rain::Splashes().front().slope, 1);
}

} // namespace
} // namespace sod
