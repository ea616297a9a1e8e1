/*
 * Keeps the chosen slot of a radial menu and translates it into an inventory slot. Bindings holds
 * an item slot for each radial slot, and SelectedBinding_ is an index into it or one of two
 * negative markers. In Dpad4 mode the player sets the bindings and toggles them with presses; in
 * the other modes Update numbers them in order and the sticks choose. SelectedItem gives the
 * result.
 */
#include "content/ids/ItemID.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"

namespace sod {
namespace {

constexpr int kNothing = -1;
constexpr int kHeldUpToNPC = -2;
constexpr int kBindableSlots = 50;
constexpr float kStickDeadZone = 0.3f;

/// The d-pad directions pressed in this tick, by radial slot.
Array<bool, 4> FreshDpadPresses() {
    const TriggersSet& pressed = PlayerInput::Triggers().JustPressed;
    return {pressed[TriggerNames::DpadRadial1], pressed[TriggerNames::DpadRadial2], pressed[TriggerNames::DpadRadial3],
            pressed[TriggerNames::DpadRadial4]};
}

} // namespace

// Bindings takes its length from RadialCount, so the class has to declare RadialCount first.
SelectionRadial::SelectionRadial(SelectionMode mode)
    : Mode(mode), RadialCount(mode == SelectionMode::RadialCircular ? 10 : 4), Bindings(RadialCount, kNothing) {}

int SelectionRadial::SelectedItem() {
    if (SelectedBinding_ >= 0) {
        return Bindings[SelectedBinding_];
    }
    if (SelectedBinding_ == kHeldUpToNPC) {
        const Player& player = Main::LocalPlayer();
        const Item& held = player.inventory[NPCHeldItem_];
        if (!held.IsAir() && held.type == ItemID::BriskoCola && player.talkNPC != -1) {
            return NPCHeldItem_;
        }
        // Reading the selection also ends it once the drink is gone or the talk is over.
        SelectedBinding_ = kNothing;
    }
    return kNothing;
}

void SelectionRadial::LoadNPCHeldItem(int heldItem) {
    SelectedBinding_ = kHeldUpToNPC;
    NPCHeldItem_ = heldItem;
}

void SelectionRadial::ChangeSelection(int to) {
    // Choosing the selected slot again deselects it.
    SelectedBinding_ = to == SelectedBinding_ ? kNothing : to;
}

void SelectionRadial::ChangeBinding(int itemSlot) {
    if (itemSlot < 0 || itemSlot >= kBindableSlots || Mode != SelectionMode::Dpad4) {
        return;
    }
    const Array<bool, 4> pressed = FreshDpadPresses();
    for (int radialSlot = 0; radialSlot < pressed.Length(); ++radialSlot) {
        if (pressed[radialSlot]) {
            Bind(itemSlot, radialSlot);
        }
    }
}

// Keeps an item in at most one radial slot. With item 12 in slot 0, binding it to slot 2 empties
// slot 0; binding it to slot 2 once more empties that too.
void SelectionRadial::Bind(int itemSlot, int radialSlot) {
    SelectedBinding_ = kNothing;
    if (Bindings[radialSlot] == itemSlot) {
        Bindings[radialSlot] = kNothing;
        return;
    }
    std::replace(Bindings.begin(), Bindings.end(), itemSlot, kNothing);
    Bindings[radialSlot] = itemSlot;
}

int SelectionRadial::GetSlotBinding(int itemSlot) const {
    return Bindings.IndexOf(itemSlot);
}

int SelectionRadial::GetDrawMode(int itemSlot) const {
    // The sign check keeps the negative markers from being used as an index.
    if (SelectedBinding_ >= 0 && Bindings[SelectedBinding_] == itemSlot) {
        return 2;
    }
    return Bindings.Contains(itemSlot) ? 1 : 0;
}

void SelectionRadial::CopyTo(SelectionRadial& that) const {
    that.SelectedBinding_ = SelectedBinding_;
    that.Mode = Mode;
    that.RadialCount = RadialCount;
    that.Bindings = Bindings;
}

void SelectionRadial::Update() {
    if (Mode == SelectionMode::Dpad4) {
        const Array<bool, 4> pressed = FreshDpadPresses();
        for (int radialSlot = 0; radialSlot < pressed.Length(); ++radialSlot) {
            if (pressed[radialSlot]) {
                ChangeSelection(radialSlot);
            }
        }
        return;
    }
    std::iota(Bindings.begin(), Bindings.end(), 0);
    const TriggersSet& held = PlayerInput::Triggers().Current;
    if (Mode == SelectionMode::RadialCircular ? held[TriggerNames::RadialHotbar] : held[TriggerNames::RadialQuickbar]) {
        FollowSticks();
    }
}

void SelectionRadial::FollowSticks() {
    const float sectorAngle = MathHelper::TwoPi / RadialCount;
    // The turn puts the middle of sector 0 at (0, -1). With ten slots a sector is 36 degrees and
    // the turn is -72, so -90 becomes -162; adding 180 gives 18, half of the first sector.
    const double turn = ToDouble(sectorAngle * 0.5f - MathHelper::PiOver2);
    Vector2 stick = PlayerInput::GamepadThumbstickRight.RotatedBy(turn);
    // The left stick counts only while the right one reads exactly zero.
    if (stick.Length() == 0) {
        stick = PlayerInput::GamepadThumbstickLeft.RotatedBy(turn);
    }
    if (stick.Length() > kStickDeadZone) {
        const int sector = ToInt((std::atan2(stick.Y, stick.X) + MathHelper::Pi) / sectorAngle);
        // An angle of exactly pi gives sector 10 of 10, which wraps to 0.
        SelectedBinding_ = sector < RadialCount ? sector : sector - RadialCount;
    } else if (Mode == SelectionMode::RadialQuicks && stick == Vector2::Zero) {
        // Letting go of the stick cancels a quick action, but keeps a chosen item.
        SelectedBinding_ = kNothing;
    }
}

} // namespace sod
