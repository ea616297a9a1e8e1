/*
 * Draws the name of something in the world with the pointer fixed at 420, 200 and checks where the
 * text lands for different owners.
 */
#include "interface/overlays/MouseText.h"

#include "game/state/LocalUserGameState.h"
#include "support/GuiStage.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(MouseTextTest, ANameInTheWorldStandsBelowItsOwnerAndClearOfThePointer) {
    GuiStage stage(800, 480);
    const auto shownFor = [&stage](int middle, int feet) {
        stage.Frame([middle, feet] {
            Main::worldMouseX() = 420;
            Main::worldMouseY() = 200;
            Main::MouseText("Antlion: 15/51", 0, 0, middle, feet);
            Main::DrawPendingMouseText(true);
        });
        return Main::namedInWorld;
    };
    const Rectangle name = shownFor(400, 260);
    EXPECT_NEAR(name.Center().X, 400, 1);
    EXPECT_EQ(name.Y, 260);
    // Feet at 205 would put the name right under the pointer, so it has to go lower.
    EXPECT_GT(shownFor(400, 205).Y, 210) << "feet beside the pointer";
    // Centred on 3, the name would begin left of the screen.
    EXPECT_GE(shownFor(3, 260).X, 0) << "at the side of the screen";
}

} // namespace
} // namespace sod
