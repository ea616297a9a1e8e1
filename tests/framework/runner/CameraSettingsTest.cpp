/*
 * Checks how the world and interface cameras choose their size and scale from the screen. A test
 * sets the static screen values through UseScreen, lets the camera settings recalculate, and reads
 * the resulting sizes. A user state is current throughout.
 */
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

class CameraSettingsTest : public testing::Test {
protected:
    // The screen values are static and outlive the test, so the usual size is put back for those
    // that follow.
    ~CameraSettingsTest() override { UseScreen(1280, 720); }

    static void UseScreen(int width, int height, float dpi = engine::Screen::kDesktopDpi, float notch = 0) {
        engine::Screen::width = width;
        engine::Screen::height = height;
        engine::Screen::dpi = dpi;
        engine::Screen::insetLeft = notch;
        DeviceVPPICalculator::SafeArea = {};
    }

    LocalUserGameState user;
    // Refers to the user, who therefore has to be declared first.
    UserStateScope scope{user};
};

TEST_F(CameraSettingsTest, DesktopWindowsShowTheWorldPixelForPixel) {
    XNAWorldCameraSettings world;
    for (int height = 720; height <= 1080; height += 9) {
        // The heights are multiples of 9, so the division is exact: 720 gives 1280 + 1, always one
        // pixel wider than 16:9.
        const int width = height * 16 / 9 + 1;
        UseScreen(width, height);
        world.ApplyCamera();
        EXPECT_EQ(Point(world._cameraWidth, world._cameraHeight), Point(width, height));
        EXPECT_EQ(world.Camera->x + world.Camera->projection.right, width);
    }
}

TEST_F(CameraSettingsTest, TheInterfaceGrowsWithADesktopWindowInHalfSteps) {
    // The scale is the height over 720, rounded down to a half and never below 1. So 900 gives
    // 1.25 and stays at 1, while 1080 gives 1.5.
    const std::tuple<int, int, float> sizes[] = {
        {800, 480, 1}, {1280, 720, 1}, {1600, 900, 1}, {1920, 1080, 1.5f}, {2560, 1440, 2}, {3840, 2160, 3},
    };
    XNAUICameraSettings ui;
    for (const auto& [width, height, scale] : sizes) {
        UseScreen(width, height);
        ui.ApplyCamera();
        EXPECT_FLOAT_EQ(ui.PixelScale, scale) << height;
        EXPECT_EQ(ui._cameraHeight, ToInt(ToFloat(height) / scale));
    }
}

TEST_F(CameraSettingsTest, SmallPhonesZoomOutInTheMenus) {
    UseScreen(1334, 750, 326);
    XNAWorldCameraSettings world;
    world.ApplyCamera();
    // 600 units over 750 pixels make 1.25 pixels for each.
    EXPECT_EQ(world._cameraHeight, 600);
}

TEST_F(CameraSettingsTest, ZoomIsLimitedByTheViewport) {
    UseScreen(1280, 720);
    XNAWorldCameraSettings world;
    world.RecalculateVirtualScreen();
    EXPECT_EQ(Point(world.MaxWorldWidth(), world.MaxWorldHeight()), Point(1920, 1080));
    world.UpdateViewport({0, 0, 1, 1});
    const float alone = world.ZoomScale;
    // A guest halves the viewport and leaves again, which must not change the zoom.
    world.UpdateViewport({0, 0.5f, 1, 0.5f});
    world.UpdateViewport({0, 0, 1, 1});
    EXPECT_FLOAT_EQ(world.ZoomScale, alone) << "after a guest";
    world.ZoomScale = 0.01f;
    world.UpdateViewport({0, 0, 1, 0.5f});
    // Too small a zoom is raised to 0.3, and too large a one, below, is lowered to the limit of
    // the viewport.
    EXPECT_EQ(world.ZoomScale, 0.3f);
    world.ZoomScale = 5;
    world.UpdateViewport({0, 0, 0.5f, 0.5f});
    EXPECT_EQ(world.ZoomScale, world.MaxPixelScale());
    EXPECT_EQ(world.MaxWorldWidth(), 1072);
}

TEST_F(CameraSettingsTest, TheInterfaceWidensWhenNarrowAndStartsAtTheSafeRegion) {
    UseScreen(600, 720);
    XNAUICameraSettings ui;
    ui.ApplyCamera();
    // At a scale of 1 the window would give only 600 units.
    EXPECT_NEAR(ui._cameraWidth, 776, 1);

    UseScreen(1280, 720, engine::Screen::kDesktopDpi, 40);
    ui.ApplyCamera();
    // The notch takes 40 of the 1280 pixels. The camera begins at -40, so that 0 falls where the
    // safe region starts.
    EXPECT_EQ(ui._cameraWidth, 1240);
    EXPECT_EQ(ui.realVirtualScreenOffsetX, -40);
    EXPECT_EQ(ui.Camera->x + ui.Camera->projection.left, -40);
}

} // namespace
} // namespace sod
