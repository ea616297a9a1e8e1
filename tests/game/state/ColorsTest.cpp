#include "game/state/Colors.h"
#include "content/ids/TorchID.h"
#include "content/ids/WallID.h"

#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/world/light/TorchLight.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(Colors, DerivedColoursRoundAndTruncate) {
    EXPECT_EQ(Colors::JourneyMode, Color(255, 120, 188));
    EXPECT_EQ(Colors::Hardcore, Color(255, 38, 26));
    EXPECT_EQ(Colors::InventoryDefaultColorWithOpacity, Color(49, 51, 118, 200));
    EXPECT_EQ(Colors::GetSelectionGlowColor(true, 200), Color(200, 200, 66, 200));
    EXPECT_EQ(Colors::GetSelectionGlowColor(false, 200), Color(100, 100, 100, 200));
}

TEST(Colors, TheFirstVisibleLiquidCountsInFullAndLaterOnesByTheirAlpha) {
    const auto user = std::make_unique<LocalUserGameState>();
    LocalUserGameState* const previous = std::exchange(LocalUserGameState::Instance, user.get());
    auto& alpha = Main::liquidAlpha();
    alpha.Fill(0);
    alpha[WaterStyleID::Honey] = 1;
    EXPECT_EQ(Colors::CurrentLiquidColor(), Color::Transparent);
    alpha[WaterStyleID::Jungle] = 0.2f;
    EXPECT_EQ(Colors::CurrentLiquidColor(), Color(7, 145, 142));
    alpha[WaterStyleID::Bloodmoon] = 0.5f;
    EXPECT_EQ(Colors::CurrentLiquidColor(), Color(104, 72, 71));
    LocalUserGameState::Instance = previous;
}

TEST(TorchLight, SteadyAndAnimatedStyles) {
    Main::demonTorch = 0.5f;
    Main::DiscoR = 255;
    Main::DiscoG = 0;
    Main::DiscoB = 127;
    Main::mouseTextColor = 255;
    const std::pair<int, Vector3> cases[] = {
        {TorchID::Torch, {1, 0.95f, 0.8f}},
        {TorchID::Demon, {0.75f, 0.3f, 0.75f}},
        {TorchID::Rainbow, {1, 0, 127 / 255.0f}},
        {TorchID::Shimmer, {0.825f, 0.55f, 1.1f}},
        {-1, {}},
        {TorchID::Count, {}},
    };
    for (const auto& [style, expected] : cases) {
        SCOPED_TRACE(style);
        Vector3 light{9, 9, 9};
        TorchID::TorchColor(style, light.X, light.Y, light.Z);
        EXPECT_FLOAT_EQ(light.X, expected.X);
        EXPECT_FLOAT_EQ(light.Y, expected.Y);
        EXPECT_FLOAT_EQ(light.Z, expected.Z);
    }
}

} // namespace
} // namespace sod
