/*
 * Stores which action each input drives, plain or with a shoulder held, and turns those slots into
 * the entries that the actions work from. A change goes to the slots first; LoadMappingValues,
 * called on the root of a tree, then maps the actions of all linked tables. Plain bindings yield
 * to shoulder bindings of the same input through a requirement that the shoulder be up. Conflicts
 * with an open interface are settled on the actions, through `Enabled`, and leave the slots alone.
 */
#include "interface/input/controller/GUIControllerMappingState.h"

#include "interface/core/GUIInstance.h"
#include "interface/input/controller/GUIControllerMappings.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::AxisButtons;
using Controller::Buttons;
using Modifiers = ControllerActionButton::RequiredButtonState;
using Requirement = ControllerActionButton::Requirement;
using State = GUIControllerMappingState;
using Table = GUIControllerMappingStateTable;

GUIControllerMappings& Registry() {
    return *GUIInstance::Active->GUIControllerMappings;
}

/// Forbids each shoulder with which the table gives the input another meaning.
template <class Input>
void GiveWayTo(const Table& table, Input input, Modifiers& modifiers) {
    // A shoulder without a conflict keeps its fields, so calls for two tables add up: a left
    // conflict in the first and a right one in the second forbid both.
    if (table.IsAnyLeftConflict(input)) {
        modifiers.Button = table.Left.RequiredState->Button;
        modifiers.state = false;
    }
    if (table.IsAnyRightConflict(input)) {
        modifiers.Button2 = table.Right.RequiredState->Button;
        modifiers.state2 = false;
    }
}

void Map(ControllerActionButton& action, Buttons button, Requirement requirement) {
    action.MapButton(button, std::move(requirement), true);
}

void Map(ControllerActionButton& action, AxisButtons direction, Requirement requirement) {
    action.MapAxisButton(direction, std::move(requirement), true);
}

void Map(ControllerActionAxis& action, Axis axis, Requirement requirement) {
    action.MapAxis(axis, 0, std::move(requirement));
}

void ClearUnlessAllowed(ControllerActionButton*& slot, const ButtonActions* allowed) {
    if (allowed == nullptr || !allowed->Contains(slot)) {
        slot = nullptr;
    }
}

} // namespace

void State::Copy(const State& other) {
    // Clear copies from an empty state, whose requirement is null. If that were copied too, Left
    // and Right would lose their shoulder.
    ButtonBindings = other.ButtonBindings;
    AxisButtonBindings = other.AxisButtonBindings;
    AxisBindings = other.AxisBindings;
}

bool State::IsSame(const State& other) const {
    return std::ranges::equal(ButtonBindings, other.ButtonBindings) &&
           std::ranges::equal(AxisButtonBindings, other.AxisButtonBindings) &&
           std::ranges::equal(AxisBindings, other.AxisBindings);
}

void State::TransferMapping(ControllerActionButton* action, State& other) {
    const auto transfer = [action](auto& from, auto& to) {
        for (int i = 0; i < from.Length(); i++) {
            // A null action would match each unbound slot and wipe its counterpart, so it must not
            // be null.
            if (from[i] == action) {
                to[i] = std::exchange(from[i], nullptr);
            }
        }
    };
    transfer(ButtonBindings, other.ButtonBindings);
    transfer(AxisButtonBindings, other.AxisButtonBindings);
}

bool State::Uses(AxisButtons direction) const {
    return AxisButtonBindings[direction] != nullptr || AxisBindings[AxisOf(direction)] != nullptr;
}

bool State::Uses(Axis axis) const {
    // One direction bound as a button takes the whole stick: a binding on the upward push also
    // blocks the horizontal axis. The reverse does not hold above, where only the direction's own
    // axis counts.
    return AxisBindings[axis] != nullptr || std::ranges::any_of(kEvery<AxisButtons>, [&](AxisButtons direction) {
               return OnSameStick(direction, axis) && AxisButtonBindings[direction] != nullptr;
           });
}

void State::SetupMappings(const Table* alternative) {
    ForEachSlot([&](auto input, auto* action) {
        if (action == nullptr) {
            return;
        }
        // Left and Right give one requirement object to all their actions, so it must not be
        // altered in place.
        Requirement requirement = RequiredState;
        if (alternative != nullptr) {
            requirement = std::make_shared<Modifiers>();
            GiveWayTo(*alternative, input, *requirement);
            // An address test, true for BaseInventory and the tables directly above it. Their
            // plain bindings also yield to the world's shoulder bindings.
            if (alternative == &Registry().BaseInventory) {
                GiveWayTo(Registry().World, input, *requirement);
            }
        }
        Map(*action, input, std::move(requirement));
    });
}

void State::DisableConflictingActions(const State& other) {
    ForEachSlot([&](auto input, auto* action) {
        if (action != nullptr && other.Uses(input)) {
            action->Enabled = false;
        }
    });
}

void State::SetupWorldRequiredStateOverloads(const Table* alternative) {
    ForEachSlot([&](auto input, auto* action) {
        if (action == nullptr || !action->HasMapping()) {
            return;
        }
        // A fresh object: the old one may be shared with other bindings.
        const auto modifiers = std::make_shared<Modifiers>();
        if (alternative != nullptr) {
            GiveWayTo(*alternative, input, *modifiers);
        }
        GiveWayTo(Registry().World, input, *modifiers);
        // Replaces the requirement outright, so a later call without `alternative` drops what a
        // call with one had added.
        action->FirstEntry().RequiredState = modifiers;
    });
}

Table::GUIControllerMappingStateTable() {
    Left.RequiredState = std::make_shared<Modifiers>(Modifiers{Buttons::ShoulderLeft, true});
    Right.RequiredState = std::make_shared<Modifiers>(Modifiers{Buttons::ShoulderRight, true});
}

void Table::SetChildState(Table& child) {
    // Call once per table: a second call would leave it in the former child's list, or twice in
    // the same one.
    LinkedChildState = &child;
    child.LinkedParentStates.Add(this);
}

void Table::ClearMappings() {
    Normal.Clear();
    Left.Clear();
    Right.Clear();
}

void Table::Backup() {
    BackupNormal.Copy(Normal);
    BackupLeft.Copy(Left);
    BackupRight.Copy(Right);
}

// The actions keep their old entries until LoadMappingValues runs.
void Table::RestoreBackup() {
    Normal.Copy(BackupNormal);
    Left.Copy(BackupLeft);
    Right.Copy(BackupRight);
}

void Table::Copy(const Table& other) {
    Normal.Copy(other.Normal);
    Left.Copy(other.Left);
    Right.Copy(other.Right);
}

bool Table::IsSame(const Table& other) const {
    return Normal.IsSame(other.Normal) && Left.IsSame(other.Left) && Right.IsSame(other.Right);
}

void Table::TransferMapping(ControllerActionButton* action, Table& other) {
    Normal.TransferMapping(action, other.Normal);
    Left.TransferMapping(action, other.Left);
    Right.TransferMapping(action, other.Right);
}

void Table::LoadMappingValues() {
    // The search for conflicts goes upward, so starting at the child takes in the siblings too. A
    // plain button of Chest yields to a shoulder binding of Equipment, as both are above
    // BaseInventory.
    Normal.SetupMappings(LinkedChildState != nullptr ? LinkedChildState : this);
    Left.SetupMappings(nullptr);
    Right.SetupMappings(nullptr);
    for (Table* parent : LinkedParentStates) {
        parent->LoadMappingValues();
    }
}

void Table::DisableConflictingActions(const Table& other, bool alsoFromNormal) {
    // A shoulder binding of `other` does not switch off a plain one here;
    // SetupWorldRequiredStateOverloads keeps such pairs apart.
    Normal.DisableConflictingActions(other.Normal);
    if (alsoFromNormal) {
        Left.DisableConflictingActions(other.Normal);
        Right.DisableConflictingActions(other.Normal);
    }
    Left.DisableConflictingActions(other.Left);
    Right.DisableConflictingActions(other.Right);
    for (const Table* parent : other.LinkedParentStates) {
        DisableConflictingActions(*parent, true);
    }
}

void Table::RemoveButtonBindings(const ControllerActionButton* action) {
    for (State* state : {&Left, &Right, &Normal}) {
        std::ranges::replace(state->ButtonBindings, action, nullptr);
        std::ranges::replace(state->AxisButtonBindings, action, nullptr);
    }
}

List<Table*> Table::Neighbours() const {
    List<Table*> tables;
    // Two links cover the deepest chain, from ChestInv through Inventory to BaseInventory.
    // Siblings are left out, so Chest and Shop may use one button differently.
    for (Table* child = LinkedChildState; child != nullptr && tables.Count() < 2; child = child->LinkedChildState) {
        tables.Add(child);
    }
    for (Table* parent : LinkedParentStates) {
        tables.Add(parent);
        tables.AddRange(parent->LinkedParentStates);
    }
    return tables;
}

void Table::ClearLinkedButtonBindings(int state, Buttons button, const ButtonActions* allowed) {
    // This table's own slot is left to the caller, and only the same shoulder state is freed.
    for (Table* table : Neighbours()) {
        ClearUnlessAllowed(table->GetState(state).ButtonBindings[button], allowed);
    }
}

void Table::ClearLinkedButtonBindings(int state, AxisButtons direction, const ButtonActions* allowed, bool tableOnly) {
    const auto clear = [&](Table& table, const ButtonActions* spared) {
        State& slots = table.GetState(state);
        // A stick read as a pair of axes must not also serve as buttons, so one direction frees
        // both axes, whatever `allowed` says.
        slots.AxisBindings[AxisOf(direction)] = nullptr;
        slots.AxisBindings[PartnerOf(AxisOf(direction))] = nullptr;
        ClearUnlessAllowed(slots.AxisButtonBindings[direction], spared);
    };
    clear(*this, allowed);
    if (tableOnly) {
        return;
    }

    for (Table* child = LinkedChildState; child != nullptr; child = child->LinkedChildState) {
        clear(*child, allowed);
    }
    for (Table* parent : LinkedParentStates) {
        clear(*parent, nullptr);
        for (Table* grandparent : parent->LinkedParentStates) {
            clear(*grandparent, allowed);
        }
    }
}

void Table::ClearLinkedAxisBindings(int state, Axis x, Axis y, bool tableOnly) {
    State& slots = GetState(state);
    slots.AxisBindings[x] = nullptr;
    slots.AxisBindings[y] = nullptr;
    for (const AxisButtons direction : kEvery<AxisButtons>) {
        if (AxisOf(direction) == x || AxisOf(direction) == y) {
            slots.AxisButtonBindings[direction] = nullptr;
        }
    }
    if (!tableOnly) {
        for (Table* table : Neighbours()) {
            // Each neighbour counts this table among its own, so without the flag the calls would
            // never end.
            table->ClearLinkedAxisBindings(state, x, y, true);
        }
    }
}

} // namespace sod
