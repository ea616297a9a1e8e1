/*
 * Steps the underground backdrop through changes of style and checks that an interrupted fade
 * reverses smoothly.
 */
#include <gtest/gtest.h>

#include "render/scene/UndergroundBands.h"
#include "support/SmallWorld.h"

namespace sod {

TEST(BackdropChoiceTest, ACavesFadeTurnsBackFromWhereItIsAndAThirdWaits) {
    using namespace Main::UndergroundStyle;
    SmallWorld world;
    Main::undergroundBackground() = Snow;
    Main::ugBackTransition() = 0;
    for (int tick = 0; tick < 15; tick++) {
        Main::AdvanceUndergroundStyle(Mushroom);
    }
    // Fifteen steps leave the fade at about 0.67.
    const float left = Main::ugBackTransition();
    EXPECT_NEAR(left, 0.67f, 0.05f);

    // Turning back swaps the roles of the two styles, so the fade goes on from 1 - 0.67 = 0.33 and
    // the picture doesn't jump.
    Main::AdvanceUndergroundStyle(Snow);
    EXPECT_EQ(Main::undergroundBackground(), Snow);
    EXPECT_NEAR(Main::ugBackTransition(), 1 - left, 0.05f);

    // A third style can't join a running fade. It waits until Snow is fully back, which happens
    // within the next twenty steps.
    Main::AdvanceUndergroundStyle(Jungle);
    EXPECT_EQ(Main::undergroundBackground(), Snow);
    for (int tick = 0; tick < 20; tick++) {
        Main::AdvanceUndergroundStyle(Jungle);
    }
    EXPECT_EQ(Main::undergroundBackground(), Jungle);
}

} // namespace sod
