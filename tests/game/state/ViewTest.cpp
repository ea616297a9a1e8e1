#include "game/state/View.h"
#include "framework/services/LaunchParameters.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/state/WorldInfo.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

TEST(View, ReversedGravityMirrorsThePointerAndBoxes) {
    const SmallWorld world;
    Main::screenPosition() = {500, 2000};
    Main::mouseX() = 30;
    Main::mouseY() = 100;
    const Rectangle box(10, 100, 20, 30);
    Main::LocalPlayer().gravDir = 1;
    EXPECT_EQ(Main::MouseWorld(), Vector2(530, 2100));
    EXPECT_EQ(Main::ReverseGravitySupport(box), box);

    Main::LocalPlayer().gravDir = -1;
    EXPECT_EQ(Main::MouseWorld(), Vector2(530, 2764));
    EXPECT_EQ(Main::ReverseGravitySupport(box), Rectangle(10, 734, 20, 30));
    EXPECT_EQ(Main::ReverseGravitySupport(Vector2(10, 100), 30), Vector2(10, 734));
}

TEST(View, TheScreenCapsTheInterfaceScaleButTheWishIsKept) {
    const struct {
        int width, height;
        float wanted, used;
    } cases[] = {{1600, 900, 3, 1.5f}, {1600, 900, 0.5f, 0.5f}, {1152, 864, 2, 1.44f}, {640, 480, 2, 1}};
    for (const auto& row : cases) {
        PlayerInput::_originalScreenWidth = row.width;
        PlayerInput::_originalScreenHeight = row.height;
        Main::SetUIScale(row.wanted);
        EXPECT_FLOAT_EQ(Main::UIScale(), row.used);
        EXPECT_FLOAT_EQ(Main::UIScaleMatrix.M22, row.used);
        EXPECT_EQ(Main::UIScaleWanted, row.wanted);
    }
    Main::SetUIScale(1);
}

TEST(AnnouncementBox, KeepsItsRangeWhenTheOptionIsNoNumber) {
    for (const auto& [text, range] : {std::pair{"800", 800}, {"12x", 800}, {"99999999999", 800}, {"-1", -1}}) {
        Program::LaunchParameters = {{"-announcementboxrange", text}};
        Main::FindAnnouncementBoxStatus();
        EXPECT_EQ(Main::AnnouncementBoxRange, range) << text;
    }
    Program::LaunchParameters.clear();
}

} // namespace
} // namespace sod
