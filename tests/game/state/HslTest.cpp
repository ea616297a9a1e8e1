#include "game/state/Hsl.h"

namespace sod {
namespace {

TEST(Hsl, KnownColours) {
    EXPECT_EQ(Main::hslToRgb(0, 0, 0.5f, 9), Color(128, 128, 128, 9));
    EXPECT_EQ(Main::hslToRgb(0, 1, 0.5f), Color(255, 0, 0));
    EXPECT_EQ(Main::hslToRgb(1, 1, 0.5f), Color(255, 0, 0));
    EXPECT_EQ(Main::hslToRgb(1.125f, 1, 0.5f), Main::hslToRgb(0.125f, 1, 0.5f));
    EXPECT_EQ(Main::rgbToHsl(Color(0, 0, 255)), Vector3(4.0f / 6, 1, 0.5f));
    EXPECT_EQ(Main::rgbToHsl(Color(51, 51, 51)), Vector3(0, 0, 0.2f));
}

TEST(Hsl, ColoursSurviveTheRoundTrip) {
    for (int r = 0; r < 256; r += 15) {
        for (int g = 0; g < 256; g += 15) {
            for (int b = 0; b < 256; b += 15) {
                ASSERT_EQ(Main::hslToRgb(Main::rgbToHsl(Color(r, g, b))), Color(r, g, b));
            }
        }
    }
}

} // namespace
} // namespace sod
