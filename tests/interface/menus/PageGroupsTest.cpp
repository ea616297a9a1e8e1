/*
 * Checks how groups of page icons move in the interface editor: they stop at obstacles and change
 * sides at the middle of the screen. The fixture copies the Compact profile over the active one
 * and turns the editor on. Tests then move a group by a distance and compare its region on the
 * screen.
 */
#include <gtest/gtest.h>

#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/groups/PageGroupPlacement.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

class PageGroupsTest : public testing::Test {
protected:
    PageGroupsTest() {
        profile.Copy(*InterfaceStyles_Layout::Instance->GetDefaultProfile("Compact"), false);
        GUIInstance::Active->GUIInterfaceEdit->Enabled = true;
    }

    Rectangle MoveBy(const std::shared_ptr<GUIPageIconGrouping>& group, Vector2 distance) {
        placement.selectedGrouping = group;
        // Groups on the right count their X from the right edge, so the sign flips to keep a
        // positive distance pointing right.
        distance.X *= group->LeftSideGrouping() ? 1 : -1;
        placement.TryMovingGroup(group->Location + distance);
        return group->GetRegion();
    }

    // Stays first, because the members below read the active profile and the screen size as they
    // are initialised.
    BootedGame game;
    InterfaceProfile_Layout& profile = *InterfaceStyles_Layout::Active();
    Point screen = LayoutCalculator::ScreenSize();
    PageGroupPlacement placement;
};

TEST_F(PageGroupsTest, AGroupThatCrossesTheMiddleBelongsToTheOtherSideAndStaysWhereItIs) {
    const auto group = profile.LeftGroupings[1];
    // Leaves nothing in the way on the right, and makes the moved group the first one there.
    profile.RightGroupings.Clear();
    const Rectangle before = group->GetRegion();
    const int distance = screen.X / 2;
    const Rectangle after = MoveBy(group, {ToFloat(distance), 0});
    // The region is compared, not Location, which is counted from the other side after the move.
    EXPECT_EQ(after.X, Min(before.X + distance, screen.X - before.Width));
    EXPECT_EQ(after.Y, before.Y);
    EXPECT_FALSE(group->LeftSideGrouping());
    EXPECT_EQ(profile.LeftGroupings.Count(), 1);
    EXPECT_EQ(profile.RightGroupings.First(), group);
}

TEST_F(PageGroupsTest, AGroupStopsAtTheEdgesAndAtOtherGroups) {
    const auto first = profile.LeftGroupings[0];
    const auto second = profile.LeftGroupings[1];
    EXPECT_EQ(MoveBy(second, {0, 5000}).Bottom(), screen.Y);
    // Relies on the first group not having moved yet, as it is what stops the second on its way
    // up.
    EXPECT_EQ(MoveBy(second, {0, -5000}).Y, first->GetRegion().Bottom());
    EXPECT_EQ(MoveBy(first, {-5000, -5000}).TopLeft(), Vector2::Zero);
    EXPECT_LE(MoveBy(first, {5000, 0}).Right(), screen.X - 248);
}

} // namespace
} // namespace sod
