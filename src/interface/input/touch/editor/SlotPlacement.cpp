// Where the edited touch controls stand, and how dragging and dropping changes them.
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/touch/editor/GUIVirtualInputControllerEdit.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"

namespace sod {
namespace {

using Editor = GUIVirtualInputControllerEdit;
using Kind = VirtualControlsSlotTypeMapping_Layout::SlotType;

/// The space that a control keeps around itself.
constexpr float kMargin = 2;
/// How far a control may overhang the screen and still be pulled back.
constexpr float kOverhang = 15;

VirtualControlsStyles_Layout& Styles() {
    return Deref(VirtualControlsStyles_Layout::Instance);
}

// Looked up anew on each call, so it follows a change of the active profile.
VirtualControlsHardwareConfiguration_Layout& Hardware() {
    return Deref(Deref(Styles().ActiveProfile()).HardwareConfig());
}

// Actions belong to a profile, while style and place belong to the hardware. Both lists use the
// same index, and a write through this reference reaches the active profile alone.
TouchAction& ActionAt(int index) {
    return Deref(Styles().ActiveProfile()).Controls[index].Action;
}

/// Calls `change` with the bindings of every profile that shares the edited hardware.
template <class Change>
void ForEachBinding(Change change) {
    const auto* hardware = &Hardware();
    for (VirtualControlsProfile_Layout& profile : Styles().Profiles) {
        // Compares the objects themselves, so a profile with an equal but separate configuration
        // is left out.
        if (profile.HardwareConfig() == hardware) {
            change(profile.Controls);
        }
    }
}

// Names count from one: index 0 is "S1".
std::string SlotName(int index) {
    return "S" + std::to_string(index + 1);
}

bool IsMeta(std::string_view style) {
    return style.starts_with("Meta");
}

Vector2 PositionOf(int index) {
    return LayoutCalculator::GetAnchoredPosition(Hardware().Slots[index]);
}

ControlShape ShapeAt(int index) {
    return ControlShape::Of(Hardware().Slots[index].Style, ActionAt(index));
}

/// Another kind of control can't keep its action.
void ChangeKind(int index, Kind kind) {
    // `Count` stands for no action. It is set in all profiles on this hardware, since they share
    // the slot's kind; a caller that wants an action must write it afterwards.
    ForEachBinding([&](auto& controls) { controls[index].Action = TouchAction::Count; });
    Hardware().Slots[index].Style.ControlType = kind;
}

/// The shift that brings a span back between two limits.
float ShiftInto(float start, float end, float low, float high) {
    // Within 0 to 100, a span from -5 to 35 gives 5, one from 80 to 110 gives -10, and one that
    // fits gives 0.
    return start < low ? low - start : Min(high - end, 0.0f);
}

} // namespace

// Where controls overlap, the one with the highest index wins. With none under the position, the
// result is -1 and `slotPosition` is left untouched.
int Editor::GetSlotOver(Vector2 position, Vector2& slotPosition) const {
    int over = -1;
    for (int i = 0; i < Hardware().Slots.Count(); i++) {
        const auto& slot = Hardware().Slots[i];
        const ControlShape shape = ShapeAt(i);
        shape.Place(slot.AnchorControl, slot.Anchor, slot.Location);
        if (shape.IsOver(position)) {
            over = i;
            slotPosition = PositionOf(i);
        }
    }
    return over;
}

// Ties the slot to the stick on its half of the screen. The exact middle counts as left: on a
// width of 1280, 640 goes to the left stick and 641 to the right one.
void Editor::LoadSlotPosition(Vector2 position, int index) const {
    const ControlId side =
        position.X > ToFloat(LayoutCalculator::ScreenSize().X / 2) ? ControlId::RightStick : ControlId::LeftStick;
    auto& slot = Hardware().Slots[index];
    slot.Location = position - LayoutCalculator::GetAnchoredPosition(side, AnchorType::CentreBoth, Vector2::Zero);
    slot.AnchorControl = side;
    slot.Anchor = AnchorType::TopLeft;
}

bool Editor::IsInBadPosition(const ControlShape& shape, Vector2& position) {
    const Vector2 half = shape.HalfSize() + Vector2(kMargin, kMargin);
    const Point screen = LayoutCalculator::ScreenSize();
    Rectangle palette = GUIPanel::Region(VirtualInputControllerEdit_Layout::Instance->ControlsBacking);
    // With the palette grown by half the control's size, testing the centre alone tells whether
    // the control would touch it.
    palette.Inflate(ToInt(half.X), ToInt(half.Y));

    const Vector2 shift(ShiftInto(position.X - half.X, position.X + half.X, 0, ToFloat(screen.X)),
                        ShiftInto(position.Y - half.Y, position.Y + half.Y, 0, ToFloat(screen.Y)));
    const bool bad = palette.Contains(position.ToPoint()) || Abs(shift.X) > kOverhang || Abs(shift.Y) > kOverhang;
    // Each axis is corrected by itself, and one that is too far out keeps its value. With a half
    // size of 22, an X of 15 needs a shift of 7 and becomes 22, while an X of 5 needs 17, stays,
    // and makes the position bad.
    position += Vector2(Abs(shift.X) > kOverhang ? 0 : shift.X, Abs(shift.Y) > kOverhang ? 0 : shift.Y);
    return bad;
}

// Keeps the control on the half of its stick, which is stricter than `IsInBadPosition`. On a width
// of 1280, a left control with a half size of 32 and its centre at 620 reaches 652, so it moves 12
// to the left.
void Editor::ClampSlotToScreen(int index) const {
    auto& slot = Hardware().Slots[index];
    const Vector2 half = ShapeAt(index).HalfSize() + Vector2(kMargin, kMargin);
    const Vector2 centre = PositionOf(index);
    const Point screen = LayoutCalculator::ScreenSize();
    const float middle = ToFloat(screen.X / 2);
    const bool right = slot.AnchorControl == ControlId::RightStick;
    slot.Location.X +=
        ShiftInto(centre.X - half.X, centre.X + half.X, right ? middle : 0, right ? ToFloat(screen.X) : middle);
    slot.Location.Y += ShiftInto(centre.Y - half.Y, centre.Y + half.Y, 0, ToFloat(screen.Y));
}

int Editor::CreateNewSlot(const Style& style, Vector2 position) {
    // Taken before the slot is added, so it is the index that the new slot gets.
    const int index = Hardware().Slots.Count();
    auto& slot = Hardware().Slots.Emplace();
    slot.SlotId = SlotName(index);
    slot.DefaultControl = TouchAction::Count;
    slot.Style = style;
    LoadSlotPosition(position, index);
    // Each profile on this hardware gets an empty binding, or its list would no longer match the
    // slots by index.
    ForEachBinding([&](auto& controls) { controls.Add({SlotName(index), TouchAction::Count}); });
    return index;
}

// The last record fills the gap and takes over its name: removing index 1 of four turns "S4" into
// "S2". An index kept for the last slot is therefore stale afterwards. The bindings and the slots
// are treated alike, which keeps them matched.
void Editor::RemoveSlot(int index) {
    const auto remove = [&](auto& records) {
        const int last = records.Count() - 1;
        // A list that is too short to have this record stays as it is.
        if (index > last) {
            return;
        }
        if (index < last) {
            records[index] = records[last];
            records[index].SlotId = SlotName(index);
        }
        records.RemoveAt(last);
    };
    ForEachBinding(remove);
    remove(Hardware().Slots);
}

void Editor::AssignAction(int index, TouchAction action) {
    Style& style = Hardware().Slots[index].Style;
    // A button can't take the axis form of the grapple, so it gets the firing form instead.
    if (action == TouchAction::GrappleAxis && style.ControlType == Kind::Button) {
        action = TouchAction::GrappleFire;
    }
    const TouchActionTraits& traits = TouchActionTraits::Of(action);
    // The look is replaced only when the kind or the Meta family doesn't suit the action;
    // otherwise the chosen style survives.
    if (IsMeta(style.ControlTypeId) != IsMeta(traits.style) || style.ControlType != traits.kind) {
        style.ControlTypeId = traits.style;
        ChangeKind(index, traits.kind);
    }
    // Has to follow `ChangeKind`, which clears the action.
    ActionAt(index) = action;
    ClampSlotToScreen(index);
}

void Editor::AssignStyle(int index, const Style& style) {
    Style& current = Hardware().Slots[index].Style;
    // Read before `ChangeKind` clears it, as the grapple cases below depend on it.
    const TouchAction old = ActionAt(index);
    const bool otherFamily =
        style.ControlType == Kind::Button && IsMeta(current.ControlTypeId) != IsMeta(style.ControlTypeId);
    if (current.ControlType != style.ControlType || otherFamily) {
        ChangeKind(index, style.ControlType);
        // The grapple exists in both forms, so it is carried over to the matching one. Other
        // actions are lost when the kind or family changes.
        if (old == TouchAction::GrappleFire && style.ControlType == Kind::Axis) {
            ActionAt(index) = TouchAction::GrappleAxis;
        } else if (old == TouchAction::GrappleAxis && !IsMeta(style.ControlTypeId)) {
            ActionAt(index) = TouchAction::GrappleFire;
        }
    }
    current.ControlTypeId = style.ControlTypeId;
    ClampSlotToScreen(index);
}

void Editor::ReplaceControl(int index, TouchAction action) {
    // The same action again changes nothing, so a style picked for it since is kept.
    if (ActionAt(index) != action) {
        const TouchActionTraits& traits = TouchActionTraits::Of(action);
        AssignStyle(index, {traits.style, traits.kind});
        ActionAt(index) = action;
    }
}

} // namespace sod
