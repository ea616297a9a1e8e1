#include <gtest/gtest.h>

#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/BackdropStyles.h"
#include "game/state/TileSize.h"
#include "render/scene/UndergroundBands.h"
#include "render/sky/SurfaceBackground.h"
#include "support/SmallWorld.h"

namespace sod {

TEST(BackdropChoiceTest, ADesertRisesBehindSandAndNotBehindGrass) {
    SmallWorld world(1200, 600);
    Main::LocalPlayer().SetZoneDesert(true);
    Main::screenWidth() = 1280;
    Main::screenHeight() = 720;
    Main::screenPosition() = Vector2(560, 100) * kTileSize;
    const auto chosenWithSandOn = [](int columns) {
        SmallWorld::Fill(560, 130, 80, 10, TileID::Grass);
        SmallWorld::Fill(560, 130, columns, 10, TileID::Sand);
        Main::bgStyle() = Main::GetPreferredBGStyleForPlayer();
        return Main::bgStyle() == Main::BackdropStyle::Desert;
    };
    EXPECT_TRUE(chosenWithSandOn(80));
    EXPECT_TRUE(chosenWithSandOn(40)) << "it stays while the two share the view";
    EXPECT_FALSE(chosenWithSandOn(20));
    EXPECT_FALSE(chosenWithSandOn(40)) << "and then stays away";
}

TEST(BackdropChoiceTest, ACavesFadeTurnsBackFromWhereItIsAndAThirdWaits) {
    using namespace Main::UndergroundStyle;
    SmallWorld world;
    Main::undergroundBackground() = Snow;
    Main::ugBackTransition() = 0;
    for (int tick = 0; tick < 15; tick++) {
        Main::AdvanceUndergroundStyle(Mushroom);
    }
    const float left = Main::ugBackTransition();
    EXPECT_NEAR(left, 0.67f, 0.05f);

    Main::AdvanceUndergroundStyle(Snow);
    EXPECT_EQ(Main::undergroundBackground(), Snow);
    EXPECT_NEAR(Main::ugBackTransition(), 1 - left, 0.05f);

    Main::AdvanceUndergroundStyle(Jungle);
    EXPECT_EQ(Main::undergroundBackground(), Snow);
    for (int tick = 0; tick < 20; tick++) {
        Main::AdvanceUndergroundStyle(Jungle);
    }
    EXPECT_EQ(Main::undergroundBackground(), Jungle);
}

} // namespace sod
