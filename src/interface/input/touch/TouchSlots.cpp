/*
 * Turns the entries of the active control profile into buttons and sticks with a place on the
 * screen. Callers loop from zero to Count and call Place for each index, which joins the profile's
 * action with the hardware slot of the same index and picks a layout by that action. With one
 * local user the profile's shared layouts are moved into place and returned. With more, each slot
 * gets its own enlarged copy, fitted to the room on the screen. A placed slot should be used
 * before the next Place call, as that call may move the same shared layout.
 */
#include "interface/input/touch/TouchSlots.h"

#include "framework/platform/users/LocalUsers.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"

namespace sod {
namespace {

using Mapping = VirtualControlsHardwareConfigurationMapping_Layout;
using Look = VirtualControlsButtonConfiguration_Layout::Style;
using Icon = QuickActionButton_Layout::QuickActionControl;
using Flag = GUIVirtualInputController::ControlType;

// One row ties an action to the style it is drawn in, its icon, and the flag that indexes its
// pressed state and scale.
struct ButtonAction {
    TouchAction action;
    Look look;
    Icon icon;
    Flag flag;
};

/// The actions that are not here are sticks.
constexpr ButtonAction kButtons[] = {
    {TouchAction::AutoFire, Look::Teal, Icon::AutoFire, Flag::AutoFire},
    {TouchAction::SmartCursor, Look::Teal, Icon::SmartCursor, Flag::SmartCursor},
    {TouchAction::CombatTargetting, Look::Teal, Icon::TargetLockOn, Flag::TargetLockOn},
    {TouchAction::Jump, Look::Teal, Icon::Jump, Flag::Jump},
    {TouchAction::Heal, Look::Blue, Icon::Heal, Flag::QuickHeal},
    {TouchAction::Mana, Look::Blue, Icon::Mana, Flag::QuickMana},
    {TouchAction::Buff, Look::Blue, Icon::Buff, Flag::QuickBuff},
    {TouchAction::Mount, Look::Green, Icon::Mount, Flag::QuickMount},
    {TouchAction::Interact, Look::Blue, Icon::Interact, Flag::Interact},
    {TouchAction::Fire, Look::Blue, Icon::Fire, Flag::Fire},
    {TouchAction::AutoSelect, Look::Blue, Icon::AutoSelect, Flag::AutoSelect},
    {TouchAction::ZoomIn, Look::Teal, Icon::ZoomIn, Flag::ZoomIn},
    {TouchAction::ZoomOut, Look::Teal, Icon::ZoomOut, Flag::ZoomOut},
    {TouchAction::GrappleFire, Look::Green, Icon::Grapple, Flag::Grapple},
    {TouchAction::ProfileSwitch, Look::Teal, Icon::ProfileSwitch, Flag::ProfileSwitch},
    {TouchAction::InventoryToggle, Look::Teal, Icon::Inventory, Flag::InventoryToggle},
    {TouchAction::Settings, Look::Teal, Icon::Settings, Flag::Settings},
    {TouchAction::Loadout1, Look::Teal, Icon::Loadout1, Flag::Loadout1},
    {TouchAction::Loadout2, Look::Teal, Icon::Loadout2, Flag::Loadout2},
    {TouchAction::Loadout3, Look::Teal, Icon::Loadout3, Flag::Loadout3},
    {TouchAction::LoadoutCycle, Look::Teal, Icon::LoadoutCycle, Flag::LoadoutCycle},
};

// Gives null while the styles are not loaded. Count then returns 0, which keeps Place from going
// on to use the profile.
const VirtualControlsProfile_Layout* ActiveProfile() {
    VirtualControlsStyles_Layout* styles = VirtualControlsStyles_Layout::Instance;
    return styles != nullptr ? styles->ActiveProfile() : nullptr;
}

/// The corner of the screen that the thumb reaches from.
Vector2 CornerOf(const Mapping& slot) {
    // Slots anchored to the right stick belong to the bottom right corner, and all others to the
    // bottom left.
    const Point screen = LayoutCalculator::ScreenSize();
    return Vector2(slot.AnchorControl == ControlId::RightStick ? screen.X : 0, screen.Y);
}

/// How the touch controls are fitted into the screen.
struct Fit {
    float growth = 1;
    /// They first move down by this much.
    float drop = 0;
};

/// A shared screen has a small interface, so that the pages fit, but fingers stay as they are. There the controls take
/// what room is left below the HUD and beside the middle.
Fit FitControls() {
    if (UserManagement::LocalUsers.Count() < 2) {
        return {};
    }
    constexpr Vector2 kHalfControl(38);
    constexpr float kHudHeight = 228;
    constexpr float kMiddleWidth = 240;
    constexpr float kMostGrowth = 2;
    const Point screen = LayoutCalculator::ScreenSize();
    // Starts at the full height so that the first slot can lower it.
    float drop = ToFloat(screen.Y);
    Vector2 leftReach;
    Vector2 rightReach;
    for (int i = 0; i < TouchSlot::Count(); i++) {
        const Mapping& slot = ActiveProfile()->HardwareConfig()->Slots[i];
        const Vector2 fromCorner = LayoutCalculator::GetAnchoredPosition(slot) - CornerOf(slot);
        Vector2& reach = slot.AnchorControl == ControlId::RightStick ? rightReach : leftReach;
        // Keeps the furthest extent on each side. Heights are negated because Y grows downwards,
        // which makes a control above the corner negative.
        reach = Vector2::Max(reach, Vector2(Abs(fromCorner.X), -fromCorner.Y) + kHalfControl);
        // Finds the smallest gap below a control: a centre 98 above the bottom edge, less the half
        // size of 38, leaves 60.
        drop = Min(drop, -fromCorner.Y - kHalfControl.Y);
    }
    drop = Max(drop, 0.0f);
    const float across = (ToFloat(screen.X) - kMiddleWidth) / (leftReach.X + rightReach.X);
    // On a 960 by 540 screen with reaches of 240 and 280, across is 720 / 520, about 1.38. With a
    // height of 268 and a drop of 60, upward is 312 / 208, or 1.5. The smaller one is taken, and
    // the clamp keeps controls from shrinking or more than doubling.
    const float upward = (ToFloat(screen.Y) - kHudHeight) / (Max(leftReach.Y, rightReach.Y) - drop);
    return {Clamp(Min(across, upward), 1.0f, kMostGrowth), drop};
}

Vector2 CentreOf(const Mapping& slot) {
    const Fit fit = FitControls();
    const Vector2 corner = CornerOf(slot);
    // Growing away from the corner keeps the controls' arrangement. A centre 98 above the edge
    // drops to 38 and at growth 1.5 rises to 57, which is also the grown half size, so the lowest
    // control just touches the edge.
    return corner + (LayoutCalculator::GetAnchoredPosition(slot) + Vector2(0.0f, fit.drop) - corner) * fit.growth;
}

Vector2& LocationOf(QuickActionButton_Layout& button) {
    return button.Location;
}

Vector2& LocationOf(Axis_Layout& stick) {
    return stick.CentreLocation;
}

void Grow(QuickActionButton_Layout& button, float growth) {
    button.Scale *= growth;
    button.DisabledScale *= growth;
    button.PressedScale *= growth;
}

// The pick sizes grow with the picture, so that the touch area matches what is seen.
void Grow(Axis_Layout& stick, float growth) {
    stick.Scale *= growth;
    stick.PickSize *= growth;
    stick.NubbinPickSize *= growth;
}

} // namespace

// The shorter of the two lists sets the limit, so an index below it is valid in both.
int TouchSlot::Count() {
    const VirtualControlsProfile_Layout* profile = ActiveProfile();
    const auto* hardware = profile != nullptr ? profile->HardwareConfig() : nullptr;
    return hardware != nullptr ? Min(hardware->Slots.Count(), profile->Controls.Count()) : 0;
}

// An index out of range or an action with no meaning gives an empty slot, so callers test the
// pointers and not the index.
TouchSlot TouchSlot::Place(int index) {
    if (index < 0 || index >= Count() || ActiveProfile()->Controls[index].Action >= TouchAction::Count) {
        return {};
    }
    const auto& mapping = ActiveProfile()->HardwareConfig()->Slots[index];
    TouchSlot slot{ActiveProfile()->Controls[index].Action, &mapping};
    const float growth = FitControls().growth;
    // Slots of one look share a style, so the position is written into it anew at each call.
    const auto place = [&]<class Layout>(Layout& style) {
        style.AnchorControl = mapping.AnchorControl;
        style.Anchor = mapping.Anchor;
        LocationOf(style) = mapping.Location;
        if (UserManagement::LocalUsers.Count() < 2) {
            return &style;
        }
        // Growth is multiplied in, so it must go to a copy; on the shared style it would build up
        // with every call.
        const auto grown = std::make_shared<Layout>(style);
        grown->AnchorControl = ControlId::Screen;
        grown->Anchor = AnchorType::TopLeft;
        LocationOf(*grown) = CentreOf(mapping);
        Grow(*grown, growth);
        // The slot owns the copy, which keeps the raw pointer returned here valid for as long as
        // the slot lives.
        slot.look = grown;
        return grown.get();
    };

    const ButtonAction* row = std::ranges::find(kButtons, slot.action, &ButtonAction::action);
    if (row == std::end(kButtons)) {
        if (auto* style = mapping.Style.AxisConfiguration()) {
            Axis_Layout& layout = slot.action == TouchAction::GrappleAxis ? style->GreenLayout : style->BlueLayout;
            slot.stick = place(layout);
        }
    } else if (auto* style = mapping.Style.ButtonConfiguration()) {
        QuickActionButton_Layout& layout = style->GetStyle(row->look);
        slot.button = place(layout);
        slot.icon = row->icon;
        slot.flag = row->flag;
    }
    return slot;
}

// Uses the same fit as Place, so it agrees with where the control is drawn; an empty slot gives
// zero.
Vector2 TouchSlot::Centre() const {
    return mapping != nullptr ? CentreOf(*mapping) : Vector2::Zero;
}

} // namespace sod
