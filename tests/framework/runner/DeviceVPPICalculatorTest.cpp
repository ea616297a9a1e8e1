/*
 * Checks how the pixel scale follows from the physical height of the screen, and how the safe area
 * is kept clear of a notch, limited and stretched. The fixture replaces the static screen values
 * and limits for the length of each test.
 */
#include "framework/runner/DeviceVPPICalculator.h"

#include "interface/layouts/SafeRegionEdit_Layout.h"

namespace sod {
namespace {

class DisplayMetrics : public testing::Test {
protected:
    void SetUp() override {
        // A tenth of the width of 2000 lets an edge move in by 200 at most, so 200 is accepted
        // below and 230 is not.
        limits.MaxEdgeMovementScale = 0.1f;
        calculator.PhysicalToResolution = {{{2, 400}, {4, 680}}};
        calculator.UpdateViewport({0, 0, 1, 1});
    }

    SafeRegionEdit_Layout limits;
    // These stand before the calculator, so that it is built with the test's screen and limits in
    // place.
    const ScopedValue<SafeRegionEdit_Layout*> useLimits{SafeRegionEdit_Layout::Instance, &limits};
    const ScopedValue<Rect> safeArea{DeviceVPPICalculator::SafeArea, {}};
    const ScopedValue<int> width{engine::Screen::width, 2000};
    const ScopedValue<int> height{engine::Screen::height, 1080};
    DeviceVPPICalculator calculator;
};

TEST_F(DisplayMetrics, AScreenWithoutADpiIsThreeInchesHigh) {
    const ScopedValue dpi(engine::Screen::dpi, 0);
    calculator.UpdatePixelScale(false);
    EXPECT_EQ(calculator.DPI, 360);
    // Three inches lie midway between 2 and 4, which gives 540 lines, and 1080 / 540 is 2.
    EXPECT_EQ(calculator.PixelScale, 2);

    calculator.ZoomScale = 2;
    calculator.OverrideVerticalResolution(360);
    calculator.UpdatePixelScale(false);
    // 1080 / 360 is 3, and the zoom of 2 halves that.
    EXPECT_EQ(calculator.PixelScale, 1.5f);
}

TEST_F(DisplayMetrics, TheNotchChangesSideWithTheDevice) {
    const ScopedValue notch(engine::Screen::insetLeft, 132);
    EXPECT_EQ(calculator.GetViewportSafeRegion(), (Rect{132, 0, 1868, 1080}));
    // Lying face up says nothing about the side, so the notch stays where the turn before had put
    // it.
    for (const auto orientation : {DeviceOrientation::LandscapeRight, DeviceOrientation::FaceUp}) {
        const ScopedValue turned(engine::Screen::orientation, orientation);
        EXPECT_EQ(calculator.GetSafeArea(), (Rect{0, 0, 1868, 1080}));
    }
}

TEST_F(DisplayMetrics, AnEdgeOutOfReachGivesTheDefaultArea) {
    calculator.SetSafeArea({200, 0, 1800, 1080});
    EXPECT_EQ(calculator.GetSafeArea().x, 200);
    calculator.SetSafeArea({230, 0, 1770, 1080});
    EXPECT_EQ(calculator.GetSafeArea().x, 0);
}

TEST_F(DisplayMetrics, TheSafeAreaGrowsWithTheWindow) {
    calculator.SetSafeArea({200, 0, 1800, 1080});
    engine::Screen::width = 2050;
    // The edges keep their share of the width: 200 of 2000 becomes 205 of 2050, and 1800 becomes
    // 1845.
    EXPECT_EQ(calculator.GetSafeArea(), (Rect{205, 0, 1845, 1080}));
}

} // namespace
} // namespace sod
