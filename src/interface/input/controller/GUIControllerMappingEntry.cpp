// Binding an action of the pad anew.
#include "interface/input/controller/GUIControllerMappingEntry.h"

#include "framework/runner/XNAEmberRunner.h"
#include "interface/input/controller/ControllerDevice.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::AxisButtons;
using Controller::Buttons;
using Entry = GUIControllerMappingEntry;

/// A shoulder button held for longer modifies the next press, and is not meant itself.
constexpr float kShoulderTap = 0.25f;

// `type_identity_t` keeps the list out of type deduction. `Value` comes from the first argument
// alone, and the listed pointers convert to it, even to a pointer to const.
template <class Value>
bool IsOneOf(Value value, std::initializer_list<std::type_identity_t<Value>> others) {
    return std::ranges::find(others, value) != others.end();
}

/// The actions that may go on sharing an input with this one, since the two are never of use together.
ButtonActions SharersOf(const GUIControllerMappings& m, const ControllerActionButton* action) {
    // `RebindButton` passes this list on when it clears the row's own table. Buying and crafting
    // can both stay on one button, for instance, while an action in none of the groups gets an
    // empty list and shares with nobody.
    const ButtonActions pick{m.ShopBuy, m.ReforgeItem, m.PickupPlaceItem, m.CraftItem};
    const ButtonActions arrange{m.Sort, m.ResearchItem, m.FavouriteItem, m.BuilderTools};
    const ButtonActions deposit{m.ChestDepositAll, m.ChestDeposit};
    if (std::ranges::count(pick, action) != 0) {
        return pick;
    }
    if (std::ranges::count(arrange, action) != 0) {
        return deposit;
    }
    if (std::ranges::count(deposit, action) != 0) {
        return arrange;
    }
    if (IsOneOf(action, {m.Fire, m.FireAlt, m.GrappleFire})) {
        return {m.Interact};
    }
    return action == m.Interact ? ButtonActions{m.Fire, m.FireAlt, m.Interact} : ButtonActions{};
}

/// The world's shared bindings and those of the inventory hold at once, without being linked.
bool SharesWithWorld(const GUIControllerMappings& mappings, const GUIControllerMappingStateTable* table) {
    return table == &mappings.Inventory || table == &mappings.BaseInventory;
}

// The left shoulder wins when both are held.
int HeldShoulder(const ControllerDevice& pad) {
    return pad.ButtonState(Buttons::ShoulderLeft) ? 1 : pad.ButtonState(Buttons::ShoulderRight) ? 2 : 0;
}

} // namespace

void Entry::RemoveBinding() {
    if (vector != nullptr) {
        RemoveAxisBindings();
    } else {
        Table->RemoveButtonBindings(button);
    }
}

// X and Y are removed together and from all three shoulder states, so no half of the vector is
// left on an old stick.
void Entry::RemoveAxisBindings() {
    for (GUIControllerMappingState* state : {&Table->Left, &Table->Right, &Table->Normal}) {
        for (const Axis axis : kEvery<Axis>) {
            if (ControllerActionAxis*& bound = state->AxisBindings[axis]; IsOneOf(bound, {vector->X, vector->Y})) {
                bound = nullptr;
            }
        }
    }
}

// The old bindings go first, then whatever holds the new input in this table and in the one it
// shares with. The two assignments come last, so that no clearing can undo them.
void Entry::RebindAxis(GUIControllerMappings& mappings, int state, Axis x, Axis y) {
    RemoveAxisBindings();
    Table->ClearLinkedAxisBindings(state, x, y, false);
    if (Table == &mappings.WorldShared) {
        mappings.Inventory.ClearLinkedAxisBindings(state, x, y, false);
    } else if (SharesWithWorld(mappings, Table)) {
        mappings.WorldShared.ClearLinkedAxisBindings(state, x, y, true);
    }
    Table->GetState(state).AxisBindings[x] = vector->X;
    Table->GetState(state).AxisBindings[y] = vector->Y;
}

// The sharers are spared in the row's own table only. The tables on the other side of the world
// link are cleared with no exceptions.
void Entry::RebindButton(GUIControllerMappings& mappings, int state, AxisButtons direction) {
    const ButtonActions sharers = SharersOf(mappings, button);
    Table->RemoveButtonBindings(button);
    Table->ClearLinkedButtonBindings(state, direction, &sharers, false);
    if (Table == &mappings.WorldShared) {
        mappings.Inventory.ClearLinkedButtonBindings(state, direction, nullptr, false);
    } else if (SharesWithWorld(mappings, Table)) {
        mappings.WorldShared.ClearLinkedButtonBindings(state, direction, nullptr, true);
        mappings.WorldShared.GetState(state).AxisButtonBindings[direction] = nullptr;
    }
    Table->GetState(state).AxisButtonBindings[direction] = button;
}

// Here the slot in the linked table is also emptied directly, whichever way the link runs, before
// the action takes its own slot.
void Entry::RebindButton(GUIControllerMappings& mappings, int state, Buttons pressed) {
    const ButtonActions sharers = SharersOf(mappings, button);
    Table->RemoveButtonBindings(button);
    Table->ClearLinkedButtonBindings(state, pressed, &sharers);
    if (Table == &mappings.WorldShared) {
        mappings.Inventory.ClearLinkedButtonBindings(state, pressed, nullptr);
        mappings.Inventory.GetState(state).ButtonBindings[pressed] = nullptr;
    } else if (SharesWithWorld(mappings, Table)) {
        mappings.WorldShared.GetState(state).ButtonBindings[pressed] = nullptr;
    }
    Table->GetState(state).ButtonBindings[pressed] = button;
}

// Elsewhere the shoulders serve as modifiers, so only these six stepping actions may be bound to
// one.
bool Entry::TakesShoulders(const GUIControllerMappings& m) const {
    return IsOneOf(button,
                   {m.HotbarNext, m.HotbarPrevious, m.BuffNext, m.BuffPrevious, m.LeftPageCycle, m.RightPageCycle});
}

// Takes at most one input for each call and returns false if there was none, so it has to be
// polled.
bool Entry::Capture(GUIControllerMappings& mappings, const ControllerDevice& pad) {
    const int state = HeldShoulder(pad);
    if (vector != nullptr) {
        for (const Axis axis : kEvery<Axis>) {
            const float value = pad.GetAxis(axis);
            // Triggers cannot steer a vector, so only axes ahead of `LeftTrigger` count. NaN needs
            // its own test because it also compares unequal to 0.
            if (axis < Axis::LeftTrigger && value != 0 && !std::isnan(value)) {
                const Axis partner = Controller::PartnerOf(axis);
                // Either axis of a stick binds both. The lower enum value always becomes X, so
                // pushing the stick up first does not swap them.
                RebindAxis(mappings, state, Min(axis, partner), Max(axis, partner));
                return true;
            }
        }
        return false;
    }

    for (const AxisButtons direction : kEvery<AxisButtons>) {
        // `GetAxisThreshold` fills in `threshold`, whose sign gives the side to test. With -0.5, a
        // value of -0.7 binds and -0.3 does not.
        float threshold = 0;
        const float value = pad.GetAxis(ControllerActionManager::GetAxisThreshold(direction, threshold));
        if (threshold < 0 ? value < threshold : value > threshold) {
            RebindButton(mappings, state, direction);
            return true;
        }
    }
    // Directions were tried before this, so an input that reports as both is bound as a direction.
    // `Options` is never bound.
    for (const Buttons pressed : kEvery<Buttons>) {
        if (pressed == Buttons::Options || !pad.ButtonUp(pressed)) {
            continue;
        }
        const bool shoulder = IsOneOf(pressed, {Buttons::ShoulderLeft, Buttons::ShoulderRight});
        // A shoulder counts only as a tap: 0.1 is taken, while 0.25 or longer is passed over as a
        // modifier.
        if (shoulder && (!TakesShoulders(mappings) || pad.ButtonTime(pressed) >= kShoulderTap)) {
            continue;
        }
        LastButtonMapped = XNAEmberRunner::_frame;
        // A shoulder is bound in state 0 even if the other one is held, so it never needs a
        // modifier itself.
        RebindButton(mappings, shoulder ? 0 : state, pressed);
        return true;
    }
    return false;
}

} // namespace sod
