// Where a pad's bindings are kept. The actions' own entries are rebuilt from these tables after every change.
#pragma once

#include "interface/input/controller/ControllerActions.h"

namespace sod {

class GUIControllerMappingStateTable;
class Preferences;

using ButtonActions = List<ControllerActionButton*>;
using AxisActions = List<ControllerActionAxis*>;

/// The action that each input drives while one modifier, or none, is held. A null slot is unbound.
class GUIControllerMappingState {
public:
    void Clear() { Copy({}); }
    /// The slots, not the requirement.
    void Copy(const GUIControllerMappingState& other);
    bool IsSame(const GUIControllerMappingState& other) const;
    /// Moves the action's bindings to the same slots of `other`.
    void TransferMapping(ControllerActionButton* action, GUIControllerMappingState& other);

    // Whether the input is taken, by itself or as part of its stick.
    bool Uses(Controller::Buttons button) const { return ButtonBindings[button] != nullptr; }
    bool Uses(Controller::AxisButtons direction) const;
    bool Uses(Controller::Axis axis) const;

    /// Gives the actions their entries. With a table, each gives way to that table's modified bindings of its input.
    void SetupMappings(const GUIControllerMappingStateTable* alternative);
    /// Switches off this state's actions whose inputs `other` uses.
    void DisableConflictingActions(const GUIControllerMappingState& other);
    /// Has each action give way to the modified bindings of the world's tables, and of `alternative` if there is one.
    void SetupWorldRequiredStateOverloads(const GUIControllerMappingStateTable* alternative);

    void SaveConfiguration(const std::string& prefix, Preferences& settings);
    /// Assigns every slot. Sets `found` if any stored binding is accepted.
    void LoadConfiguration(const std::string& prefix, const Preferences& settings, bool& found,
                           const ButtonActions& allowedButtons, const AxisActions& allowedAxes);

    /// Calls `visit(input, slot)` for the buttons, the directions and the axes, bound or not.
    template <class Visit>
    void ForEachSlot(Visit visit) {
        for (const auto button : kEvery<Controller::Buttons>) {
            visit(button, ButtonBindings[button]);
        }
        for (const auto direction : kEvery<Controller::AxisButtons>) {
            visit(direction, AxisButtonBindings[direction]);
        }
        for (const auto axis : kEvery<Controller::Axis>) {
            visit(axis, AxisBindings[axis]);
        }
    }

    ControllerActionButton::Requirement RequiredState;
    EnumArray<Controller::Buttons, ControllerActionButton*> ButtonBindings;
    EnumArray<Controller::AxisButtons, ControllerActionButton*> AxisButtonBindings;
    EnumArray<Controller::Axis, ControllerActionAxis*> AxisBindings;
};

/// The bindings of one context: plain, with the left shoulder held and with the right. Tables form a tree in which
/// the child is the more general one, in force whenever any of its parents is.
class GUIControllerMappingStateTable {
public:
    GUIControllerMappingStateTable();
    GUIControllerMappingStateTable(const GUIControllerMappingStateTable&) = delete;
    GUIControllerMappingStateTable& operator=(const GUIControllerMappingStateTable&) = delete;

    /// 1 is `Left`, 2 is `Right`, anything else `Normal`.
    GUIControllerMappingState& GetState(int state) { return state == 1 ? Left : state == 2 ? Right : Normal; }
    void SetChildState(GUIControllerMappingStateTable& child);

    /// Whether this table or any above it uses a button, direction or axis together with the left shoulder.
    template <class Input>
    bool IsAnyLeftConflict(Input input) const {
        return Left.Uses(input) || std::ranges::any_of(LinkedParentStates, [input](const auto* parent) {
                   return parent->IsAnyLeftConflict(input);
               });
    }

    template <class Input>
    bool IsAnyRightConflict(Input input) const {
        return Right.Uses(input) || std::ranges::any_of(LinkedParentStates, [input](const auto* parent) {
                   return parent->IsAnyRightConflict(input);
               });
    }

    void ClearMappings();
    void Backup();
    void RestoreBackup();
    void Copy(const GUIControllerMappingStateTable& other);
    bool IsSame(const GUIControllerMappingStateTable& other) const;
    void TransferMapping(ControllerActionButton* action, GUIControllerMappingStateTable& other);

    /// Applies this table and all above it to their actions, whose old entries the caller has cleared.
    void LoadMappingValues();
    /// Against `other` and all above it. With `alsoFromNormal`, its plain bindings displace modified ones too.
    void DisableConflictingActions(const GUIControllerMappingStateTable& other, bool alsoFromNormal);

    void RemoveButtonBindings(const ControllerActionButton* action);
    // These free an input that is about to be bound, in the linked tables too. Actions in `allowed` may go on sharing
    // it.
    void ClearLinkedButtonBindings(int state, Controller::Buttons button, const ButtonActions* allowed);
    void ClearLinkedButtonBindings(int state, Controller::AxisButtons direction, const ButtonActions* allowed,
                                   bool tableOnly);
    void ClearLinkedAxisBindings(int state, Controller::Axis x, Controller::Axis y, bool tableOnly);

    void SaveConfiguration(const std::string& name, Preferences& settings);
    void LoadConfiguration(const std::string& name, const Preferences& settings, bool& found,
                           const ButtonActions& allowedButtons, const AxisActions& allowedAxes);

    GUIControllerMappingState Normal;
    GUIControllerMappingState Left;
    GUIControllerMappingState Right;
    GUIControllerMappingState BackupNormal;
    GUIControllerMappingState BackupLeft;
    GUIControllerMappingState BackupRight;
    GUIControllerMappingStateTable* LinkedChildState = nullptr;
    List<GUIControllerMappingStateTable*> LinkedParentStates;

private:
    /// The tables up to two links below and above.
    List<GUIControllerMappingStateTable*> Neighbours() const;
};

} // namespace sod
