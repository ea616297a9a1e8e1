/*
 * Turns a style and an action into a control that can be placed, hit-tested and drawn, be it a
 * button or a stick. ControlShape::Of picks a shared layout in the right colours, Place writes a
 * position into it, and IsOver and Draw then go by that position, so a caller with a place of its
 * own has to call Place first. A table gives the name, icon and colours of an action. An empty
 * shape can be placed and measured without effect, but not drawn.
 */
#include "interface/input/touch/editor/ControlShape.h"

#include "framework/graphics/Texture2D.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/touch/GUIAxis.h"
#include "interface/input/touch/GUIVirtualInputController.h"

namespace sod {
namespace {

using Look = VirtualControlsButtonConfiguration_Layout::Style;
using Icon = QuickActionButton_Layout::QuickActionControl;
using Kind = TouchActionTraits::Kind;

/// In the order of `TouchAction`.
constexpr TouchActionTraits kTraits[] = {
    {Kind::Button, "Action_39", "ControllerMappings.AutoFire", Icon::AutoFire, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.SmartCursor", Icon::SmartCursor, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.TargetLockOn", Icon::TargetLockOn, Look::Teal},
    {Kind::Button, "Action_52", "ControllerMappings.Jump", Icon::Jump, Look::Teal},
    {Kind::Button, "Action_52", "ControllerMappings.QuickHeal", Icon::Heal, Look::Blue},
    {Kind::Button, "Action_39", "ControllerMappings.QuickMana", Icon::Mana, Look::Blue},
    {Kind::Button, "Action_39", "ControllerMappings.QuickBuff", Icon::Buff, Look::Blue},
    {Kind::Button, "Action_39", "ControllerMappings.QuickMount", Icon::Mount, Look::Green},
    {Kind::Button, "Action_52", "ControllerMappings.Interact", Icon::Interact, Look::Blue},
    {Kind::Button, "Action_52", "ControllerMappings.Fire", Icon::Fire, Look::Blue},
    {Kind::Axis, "Axis_60", "ControllerMappings.GrappleAxis", Icon::Grapple, Look::Blue},
    {Kind::Button, "Action_39", "ControllerMappings.AutoSelect", Icon::AutoSelect, Look::Blue},
    {Kind::Button, "Meta_28", "ControllerMappings.ZoomIn", Icon::ZoomIn, Look::Teal},
    {Kind::Button, "Meta_28", "ControllerMappings.ZoomOut", Icon::ZoomOut, Look::Teal},
    {Kind::Axis, "Axis_104", "ControllerMappings.MovementAxis", Icon::Unbound, Look::Blue},
    {Kind::Axis, "Axis_104", "ControllerMappings.FireAxis", Icon::Unbound, Look::Blue},
    {Kind::Button, "Action_39", "ControllerMappings.GrappleFire", Icon::GrappleFire, Look::Green},
    {Kind::Button, "Action_39", "ControllerMappings.ProfileSwitch", Icon::ProfileSwitch, Look::Teal},
    {Kind::Button, "Meta_39", nullptr, Icon::Inventory, Look::Teal},
    {Kind::Button, "Meta_39", nullptr, Icon::Settings, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.Loadout1", Icon::Loadout1, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.Loadout2", Icon::Loadout2, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.Loadout3", Icon::Loadout3, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.LoadoutCycle", Icon::LoadoutCycle, Look::Teal},
    {Kind::Button, "Action_39", "ControllerMappings.None", Icon::Unbound, Look::Blue},
};
// The extra entry belongs to TouchAction::Count, which stands for no action. The number of rows is
// checked here but their order isn't, so a new action needs its row in the matching place.
static_assert(std::size(kTraits) == static_cast<size_t>(TouchAction::Count) + 1);

// The movement and aiming sticks have textures of their own, which may be null and then come with
// an empty frame. Other actions get their icon from the quick action buttons.
std::pair<Texture2D*, Rectangle> PictureOf(TouchAction action) {
    if (action == TouchAction::Move || action == TouchAction::Aim) {
        Texture2D* texture = action == TouchAction::Move ? GUIVirtualInputController::_movement
                                                         : GUIVirtualInputController::_autoFireOff;
        return {texture, texture != nullptr ? texture->Bounds() : Rectangle()};
    }
    Texture2D* texture = nullptr;
    Rectangle frame;
    GUIQuickActionButton::GetIconFrame(TouchActionTraits::Of(action).icon, texture, frame);
    return {texture, frame};
}

/// The icons of all three loadouts in a pile, the first on top.
void DrawLoadouts(QuickActionButton_Layout icons, float scale) {
    constexpr std::pair<TouchAction, float> kPile[] = {
        {TouchAction::Loadout3, 6.0f}, {TouchAction::Loadout2, 2.0f}, {TouchAction::Loadout1, -2.0f}};
    // The layout came by value, so neither the moved icons nor the transparent colours reach the
    // shared style. Draw has already put the button itself beneath.
    const Vector2 place = icons.Location;
    icons.Color = icons.PressedColour = icons.DisabledColour = Color::Transparent;
    for (const auto& [action, offset] : kPile) {
        const auto [icon, frame] = PictureOf(action);
        icons.Location = place + Vector2(offset, offset);
        GUIQuickActionButton::DrawFrame(icons, icon, frame, GUIQuickActionButton::InteractionState::Normal, scale);
    }
}

} // namespace

const TouchActionTraits& TouchActionTraits::Of(TouchAction action) {
    // A value out of range takes the nearest entry: one past Count gives the entry for no action,
    // and a negative one gives the first.
    return kTraits[Clamp(static_cast<int>(action), 0, static_cast<int>(TouchAction::Count))];
}

// The style decides between stick and button, whatever the action is, so the hook's stick on a
// button style becomes a button in that action's colours. If the style has no configuration, both
// pointers are null and the shape tests false.
ControlShape ControlShape::Of(const VirtualControlsSlotTypeMapping_Layout& style, TouchAction action, bool badPlace) {
    using AxisLook = VirtualControlsAxisConfiguration_Layout::Style;
    if (style.ControlType == Kind::Axis) {
        auto* sticks = style.AxisConfiguration();
        const AxisLook look = badPlace                             ? AxisLook::BadPosition
                              : action == TouchAction::GrappleAxis ? AxisLook::Green
                                                                   : AxisLook::Blue;
        return {nullptr, sticks != nullptr ? &sticks->GetStyle(look) : nullptr};
    }
    auto* buttons = style.ButtonConfiguration();
    const Look look = badPlace ? Look::Bad : TouchActionTraits::Of(action).look;
    return {buttons != nullptr ? &buttons->GetStyle(look) : nullptr, nullptr};
}

// The method is const, yet it writes to the shared layout behind the pointer. A stick is placed by
// its centre.
void ControlShape::Place(ControlId anchorControl, AnchorType anchor, Vector2 location) const {
    if (button != nullptr) {
        button->AnchorControl = anchorControl;
        button->Anchor = anchor;
        button->Location = location;
    } else if (stick != nullptr) {
        stick->AnchorControl = anchorControl;
        stick->Anchor = anchor;
        stick->CentreLocation = location;
    }
}

bool ControlShape::IsOver(Vector2 position) const {
    if (button != nullptr) {
        return GUIQuickActionButton::IsCursorOver(position, *button);
    }
    // GUIAxis::IsCursorOver wants somewhere to put these three. They are dropped, for just the hit
    // matters here.
    Vector2 knob;
    Vector2 value;
    Vector2 centre;
    return stick != nullptr && GUIAxis::IsCursorOver(position, *stick, knob, value, centre, false, false, false);
}

// A backing of 100 by 80 at a scale of 0.5 gives (25, 20).
Vector2 ControlShape::HalfSize() const {
    return button != nullptr  ? button->BackingNormal.Size() * button->Scale / 2
           : stick != nullptr ? stick->Backing.Size() * stick->Scale / 2
                              : Vector2::Zero;
}

// The caller keeps scale between frames, and a stick leaves it alone. One of the two pointers must
// be set, for the button is used without a test.
void ControlShape::Draw(TouchAction action, State state, float& scale) const {
    const auto [icon, frame] = PictureOf(action);
    if (stick != nullptr) {
        Vector2 knob;
        Vector2 centre;
        GUIAxis::Draw(*stick, icon, frame, knob, centre, false, state == State::Pressed, state == State::Disabled);
        return;
    }
    using Shown = GUIQuickActionButton::InteractionState;
    // Both last until the method ends, so the button and the pile of loadouts on it are drawn in
    // the same forced state.
    const ScopedValue force(GUIQuickActionButton::ForceOverrideState, true);
    const ScopedValue shown(GUIQuickActionButton::ForcedState, state == State::Pressed    ? Shown::Pressed
                                                               : state == State::Disabled ? Shown::Disabled
                                                                                          : Shown::Normal);
    const bool cycles = action == TouchAction::LoadoutCycle;
    // The button for cycling is drawn bare, and the three loadout icons go on top in place of one.
    GUIQuickActionButton::DrawFrame(*button, cycles ? nullptr : icon, frame, Shown::Normal, scale);
    if (cycles) {
        DrawLoadouts(*button, scale);
    }
}

} // namespace sod
