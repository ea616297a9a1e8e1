/*
 * Moves the page groups about the screen in the interface editor. UpdateCursor takes hold of a
 * group under a fresh press, and UpdateInterfaceMovement turns the finger's way or the gamepad's
 * stick into a wanted position. TryMovingGroup then corrects that position by the screen's edges,
 * the rules for the first group and the other groups, and ChangeSides moves the group to the other
 * side's list once it has crossed the middle. All of them work on selectedGrouping, which has to
 * be set before a move.
 */
#include "interface/menus/groups/PageGroupPlacement.h"

#include "framework/runner/XNAEmberRunner.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using namespace Menus;
using Group = GUIPageIconGrouping;
using Groupings = InterfaceProfile_Layout::Groupings;

/// The room that the hotbar and the HUD need to the right of the first group.
constexpr int kTouchHudWidth = 330;
constexpr int kHudWidth = 248;

InterfaceProfile_Layout& Profile() {
    return Deref(InterfaceStyles_Layout::Active());
}

/// A group on the right is measured from the screen's right edge.
void MoveRight(Group& group, float distance) {
    // Location.X grows inwards from the group's own edge: a group 100 from the right edge that is
    // moved right by 30 ends at 70.
    group.Location.X += group.LeftSideGrouping() ? distance : -distance;
}

int MiddleOf(Rectangle region) {
    return region.X + region.Width / 2;
}

} // namespace

PageGroupPlacement::PageGroupPlacement() : _inputLayer(100, [this](Cursor& cursor) { UpdateCursor(cursor); }) {}

bool PageGroupPlacement::IsAbove(const std::shared_ptr<Group>& one, const std::shared_ptr<Group>& other) {
    // Of two groups at the same height, the one with the inventory comes first. Two that are equal
    // in both respects compare as false either way, as sorting requires.
    return one->Location.Y != other->Location.Y ? one->Location.Y < other->Location.Y
                                                : one->AllowedCategories.Contains(PageCategory::Inventory) &&
                                                      !other->AllowedCategories.Contains(PageCategory::Inventory);
}

void PageGroupPlacement::Select(const std::shared_ptr<Group>& group) {
    selectedGrouping = group;
    // The listener is told even if the same group is selected again.
    if (OnSelected) {
        OnSelected();
    }
}

/// A finger that goes down on a group takes hold of it.
void PageGroupPlacement::UpdateCursor(Cursor& cursor) {
    // Gives up a cursor whose finger has been lifted, so that it can be claimed anew.
    if (cursor.InputLayer == &_inputLayer && !cursor.Down) {
        cursor.InputLayer = nullptr;
    }
    const GUIInterfaceEdit& page = *Gui().GUIInterfaceEdit;
    // Only a press that begins in this frame and that no layer has claimed can start a drag.
    if (!page.Enabled || page.Mode != GUIInterfaceEdit::EditMode::InterfacePosition || cursor.InputLayer != nullptr ||
        !cursor.Down || cursor.WasDown) {
        return;
    }
    // Groups are laid out in interface units, so the real screen position is converted before the
    // two are compared.
    const Vector2 point = XNAEmberRunner::AdjustRealScreenForUI(cursor.Position);
    // Until IsOverMenu is set, no group can be taken hold of.
    if (!IsOverMenu || IsOverMenu(point)) {
        return;
    }
    for (const Groupings* side : {&Profile().LeftGroupings, &Profile().RightGroupings}) {
        for (const auto& group : *side) {
            if (group->GetRegion().Contains(point.ToPoint())) {
                cursor.InputLayer = &_inputLayer;
                // The drag is reckoned from these two starting points and not from frame to frame.
                dragCursorStartInterface = point;
                dragControlStartInterface = group->Location;
                draggingInterface = true;
                Select(group);
            }
        }
    }
}

Cursor* PageGroupPlacement::GetCursor() const {
    for (const auto& cursor : CursorManager::Instance->_cursors) {
        // A claimed cursor counts only while it is down, so lifting the finger ends the drag.
        if (cursor->InputLayer == &_inputLayer && cursor->Down) {
            return cursor.get();
        }
    }
    return nullptr;
}

/// Lets the gamepad's page buttons go through the groups of either side.
void PageGroupPlacement::CycleGroups() {
    const auto cycle = [this](const Groupings& side, ControllerActionButton* button, const char* enter,
                              const char* next, bool pressed) {
        if (side.empty()) {
            return false;
        }
        const int current = side.IndexOf(selectedGrouping);
        AddHint(button, current == -1 ? enter : next);
        if (pressed) {
            // A selected group from the other side has the index -1 here, so the first press goes
            // to group 0. After the last group it starts over: with three groups, 2 is followed by
            // 0.
            Select(side[(current + 1) % side.Count()]);
        }
        return pressed;
    };
    const bool left = cycle(Profile().LeftGroupings, Navigation().PreviousPage, "Mobile.ControlsLeftPageActivate",
                            "Mobile.ControlsLeftPageCycle", Navigation().PreviousPagePressed());
    // A press that has already chosen a group on the left is not followed by one on the right in
    // the same frame.
    cycle(Profile().RightGroupings, Navigation().NextPage, "Mobile.ControlsRightPageActivate",
          "Mobile.ControlsRightPageCycle", !left && Navigation().NextPagePressed());
}

void PageGroupPlacement::UpdateInterfaceMovement() {
    if (PadActive()) {
        CycleGroups();
        // The gamepad ends a drag, as its steps would not agree with the drag's starting points.
        draggingInterface = false;
        if (selectedGrouping != nullptr) {
            Vector2 step = Navigation().UIScrollAxis->GetValue(ControllerActionManager::Instance->ActiveController()) *
                           VirtualInputControllerEdit_Layout::Instance->ControllerDragSpeed;
            // Location.X of a group on the right grows to the left, so the sideways step is turned
            // round.
            step.X *= selectedGrouping->LeftSideGrouping() ? 1 : -1;
            if (step != Vector2::Zero) {
                TryMovingGroup(selectedGrouping->Location + step);
            }
        }
        return;
    }
    const Cursor* cursor = draggingInterface && selectedGrouping != nullptr ? GetCursor() : nullptr;
    draggingInterface = cursor != nullptr;
    if (cursor != nullptr) {
        // Measured from the start of the drag, so a group held up by an obstacle is back under the
        // finger as soon as the way is free.
        Vector2 moved = XNAEmberRunner::AdjustRealScreenForUI(cursor->Position) - dragCursorStartInterface;
        moved.X *= selectedGrouping->LeftSideGrouping() ? 1 : -1;
        TryMovingGroup(dragControlStartInterface + moved);
    }
}

void PageGroupPlacement::DrawInterfaceBacking() const {
    const VirtualInputControllerEdit_Layout& layout = *VirtualInputControllerEdit_Layout::Instance;
    // A copy, so that the colours of the selected group do not get into the shared layout.
    Panel_Layout selected = layout.LeftInterfaceRegion;
    selected.BackingColor = layout.LeftInterfaceRegionDraggingBackingColor;
    selected.BorderColor = layout.LeftInterfaceRegionDraggingBorderColor;
    Profile().ForEachGrouping([&](Group& group) {
        const Rectangle region = group.GetRegion();
        GUIPanel::DrawAtPosition(&group == selectedGrouping.get() ? selected : layout.LeftInterfaceRegion,
                                 region.TopLeft(), region.Size());
    });
}

void PageGroupPlacement::TryMovingGroup(Vector2 position) {
    InterfaceProfile_Layout& profile = Profile();
    Group& group = *selectedGrouping;
    const Point screen = LayoutCalculator::ScreenSize();
    // Where the group stood before the move decides from which side it may touch the others.
    const Rectangle before = group.GetRegion();
    group.Location = position;
    Rectangle region = group.GetRegion();
    // First back onto the screen: a top at -12 moves the group down by 12, a bottom 8 below the
    // screen moves it up by 8. The next line does the same sideways.
    group.Location.Y -= ToFloat(region.Y < 0 ? region.Y : Max(region.Bottom() - screen.Y, 0));
    MoveRight(group, ToFloat(region.X < 0 ? -region.X : Min(screen.X - region.Right(), 0)));

    // A reference into the list, so it is good only until ChangeSides reorders the groups below.
    const auto& first = profile.LeftGroupings[0];
    if (&group == first.get()) {
        KeepFirstGroupClear(profile);
    }
    for (const Groupings* side : {&profile.LeftGroupings, &profile.RightGroupings}) {
        for (const auto& other : *side) {
            if (other.get() != &group) {
                // The groups are taken one after another, and each check starts from the position
                // that the one before has left.
                ResolveCollisions(before, *other, other == first);
            }
        }
    }
    ChangeSides(profile);
    profile.InvalidateMinResolution();
}

/// It keeps to the left half, above the second one, and leaves room for the HUD.
void PageGroupPlacement::KeepFirstGroupClear(const InterfaceProfile_Layout& profile) {
    Group& group = *selectedGrouping;
    const int width = LayoutCalculator::ScreenSize().X;
    // Each step here moves the group only left or up, since Min cuts off the other direction. On a
    // screen 1000 wide, a group centred at 540 moves left by 40.
    MoveRight(group, ToFloat(Min(width / 2 - MiddleOf(group.GetRegion()), 0)));
    if (profile.LeftGroupings.Count() > 1) {
        // The list is sorted from top to bottom, so the next group is the nearest one below. The
        // first may touch its top but not pass it.
        group.Location.Y += ToFloat(Min(profile.LeftGroupings[1]->GetRegion().Y - group.GetRegion().Bottom(), 0));
    }
    const int hud = Gui().GUIPageIcons->DisplayTouchOptions() ? kTouchHudWidth : kHudWidth;
    // On a screen 800 wide, the right edge may go as far as 470 with the touch options shown, and
    // otherwise as far as 552.
    MoveRight(group, ToFloat(Min(width - hud - group.GetRegion().Right(), 0)));
}

/// Stops the group at the edge of another that it was clear of before.
void PageGroupPlacement::ResolveCollisions(Rectangle before, Group& other, bool otherIsFirst) {
    Group& group = *selectedGrouping;
    Rectangle obstacle = other.GetRegion();
    // The left edge of this group when it stands centred: 400 for a width of 200 on a screen of
    // 1000.
    const int middle = LayoutCalculator::ScreenSize().X / 2 - before.Width / 2;
    if (otherIsFirst) {
        // Nothing may stand above or beside it in the left half.
        if (group.LeftSideGrouping()) {
            obstacle = {0, 0, obstacle.Right(), obstacle.Bottom()};
        }
        // The blocked area reaches at least as far as that centred position, so a group cannot be
        // put between the first one and the middle.
        obstacle.Width = Max(obstacle.Width, middle - obstacle.X);
    }

    Rectangle now = group.GetRegion();
    // Tests the whole stretch between the old and the new place, so a quick move cannot jump over
    // an obstacle. From 0-100 to 300-400, a group at 150-200 is met, though neither place touches
    // it.
    const auto inTheWay = [&] { return Rectangle::Union(before, now).Intersects(obstacle); };
    if (inTheWay()) {
        // Up and down come first. A group that was wholly below or above is stopped at that edge
        // and can still slide along it. One that already overlapped the obstacle matches no case
        // and stays free to move out.
        if (before.Y >= obstacle.Bottom()) {
            group.Location.Y += ToFloat(Max(obstacle.Bottom() - now.Y, 0));
        } else if (obstacle.Y >= before.Bottom()) {
            group.Location.Y -= ToFloat(Max(now.Bottom() - obstacle.Y, 0));
        }
        now = group.GetRegion();
    }
    // Still in the way means that the group was level with the obstacle, so it is stopped at the
    // left or right edge instead.
    if (inTheWay()) {
        if (before.Right() <= obstacle.X) {
            MoveRight(group, ToFloat(Min(obstacle.X - now.Right(), 0)));
        } else if (obstacle.Right() <= before.X) {
            MoveRight(group, ToFloat(Max(obstacle.Right() - now.X, 0)));
        }
        now = group.GetRegion();
    }
    if (otherIsFirst && !group.LeftSideGrouping() && now.Y < obstacle.Bottom() && now.X <= middle) {
        // Beside the first group, one from the right has to stay beyond the middle. The extra 1
        // puts its centre past the half, at 501 for a screen of 1000, so ChangeSides leaves it on
        // its side.
        MoveRight(group, ToFloat(middle - now.X + 1));
    }
}

void PageGroupPlacement::ChangeSides(InterfaceProfile_Layout& profile) {
    const int width = LayoutCalculator::ScreenSize().X;
    const Rectangle region = selectedGrouping->GetRegion();
    const bool wasLeft = selectedGrouping->LeftSideGrouping();
    // The centre decides, and a group exactly in the middle stays where it is, so it does not flip
    // back and forth.
    if (wasLeft ? MiddleOf(region) > width / 2 : MiddleOf(region) < width / 2) {
        // Both distances are turned into ones from the other edge, with the place on the screen
        // unchanged. On a screen of 1000, a group 200 wide at 410 from the left is at 390 from the
        // right. The drag's start has to follow, or the next frame would reckon from the wrong
        // edge: 300 becomes 500, and a way of 110 to the right leads to 390 again.
        for (float* x : {&selectedGrouping->Location.X, &dragControlStartInterface.X}) {
            *x = ToFloat(width) - (*x + ToFloat(region.Width));
        }
        selectedGrouping->Anchor = wasLeft ? AnchorType::TopRight : AnchorType::TopLeft;
        (wasLeft ? profile.LeftGroupings : profile.RightGroupings).Remove(selectedGrouping);
        (wasLeft ? profile.RightGroupings : profile.LeftGroupings).Add(selectedGrouping);
    }
    for (Groupings* side : {&profile.LeftGroupings, &profile.RightGroupings}) {
        // Sorted after each move, because LeftGroupings[0] is held to special rules and
        // CycleGroups goes through the groups in this order.
        std::ranges::stable_sort(*side, IsAbove);
    }
}

} // namespace sod
