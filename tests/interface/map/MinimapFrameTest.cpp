/*
 * Checks the buttons of the minimap frame by placing the mouse and calling Update once per
 * simulated frame. Zooming repeats while the button is held, whereas a reset is ignored if the
 * mouse was already on the interface in the frame before.
 */
#include "interface/overlays/MinimapFrame.h"

#include "framework/graphics/Texture2D.h"
#include "game/entities/PlayerPool.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(MinimapFrameTest, AHeldButtonKeepsZooming) {
    const SmallWorld world;
    MinimapFrame frame({}, {-8, -15});
    frame.SetZoomInButton({}, {202, 240});
    frame.SetResetButton({}, {150, 240});
    frame.SetZoomOutButton({}, {176, 240});
    frame.MinimapPosition = {100, 50};
    EXPECT_EQ(frame.FramePosition(), Vector2(92, 35));

    const float before = Main::mapMinimapScale();
    // Frame position plus button offset is the button's upper left corner, which counts as a hit.
    Main::mouseX() = 92 + 202;
    Main::mouseY() = 35 + 240;
    Main::mouseLeft() = true;
    for (int i = 0; i < 3; ++i) {
        frame.Update();
    }
    // Each update multiplies the scale by 1.025, so three make about 1.077.
    EXPECT_FLOAT_EQ(Main::mapMinimapScale(), before * std::pow(1.025f, 3.0f));
    EXPECT_TRUE(Main::LocalPlayer().mouseInterface);

    Main::mouseX() = 92 + 150;
    // The mouse button is still down from zooming; sliding onto the reset button like this must
    // not trigger it.
    Main::LocalPlayer().lastMouseInterface = true;
    frame.Update();
    EXPECT_NE(Main::mapMinimapScale(), MinimapFrame::DEFAULT_ZOOM);
    Main::LocalPlayer().lastMouseInterface = false;
    frame.Update();
    EXPECT_EQ(Main::mapMinimapScale(), MinimapFrame::DEFAULT_ZOOM);
}

} // namespace
} // namespace sod
