// The pad's bindings and the keys in the settings file.
#include <charconv>

#include "game/saves/Preferences.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/MappingTables.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/VirtualControllerInputState.h"

namespace sod {
namespace {

/// The names of a state's slots, all in the one string, as there are hundreds of them.
class SlotNames {
public:
    // The prefix stays at the front of the string for the object's whole life, and its length
    // marks where each name is cut off again.
    explicit SlotNames(const std::string& prefix) : _name(prefix), _prefixLength(prefix.size()) {}

    // The result refers to the shared string, so it holds only until the next call of any Of. With
    // the prefix "T_", a button's name is "T_Button_" followed by what NameOf gives.
    const std::string& Of(Controller::Buttons button) { return Join("Button_", NameOf(button)); }
    const std::string& Of(Controller::AxisButtons direction) { return Join("AxisButton_", NameOf(direction)); }
    const std::string& Of(Controller::Axis axis) { return Join("Axis_", NameOf(axis)); }

private:
    const std::string& Join(std::string_view kind, std::string_view input) {
        // Cuts off the last slot's name. Without this, each name would be added to the one before
        // it.
        _name.resize(_prefixLength);
        return _name.append(kind).append(input);
    }

    std::string _name;
    std::size_t _prefixLength;
};

// Null both for an empty id and for one that is not in the allowed list; the caller tells the two
// apart by the id.
template <class Action>
Action* FindAllowed(const List<Action*>& allowed, const std::string& id) {
    // Most slots are empty.
    const int index = id.empty() ? -1 : allowed.FindIndex([&id](const Action* action) { return action->Id == id; });
    return index >= 0 ? allowed[index] : nullptr;
}

/// By name or by number; `None` for anything else.
KeyCode ParseStoredKey(const std::string& text) {
    int code = 0;
    const char* end = text.data() + text.size();
    // The whole text must be digits to count as a number, so "12x" goes on to the name parser.
    // Empty text stops at its own end at once and goes on as code 0, as does a number too large
    // for an int.
    if (std::from_chars(text.data(), end, code).ptr != end) {
        return ParseKeyCode(text).value_or(KeyCode::None);
    }
    // A number is accepted only if some key has that code, as seen by its having a name.
    return KeyCodeName(static_cast<KeyCode>(code)).empty() ? KeyCode::None : static_cast<KeyCode>(code);
}

/// Calls `visit(name, key)` for every key that is stored.
template <class Visit>
void ForEachStoredKey(GUIKeyboardMappings& keys, Visit visit) {
    // Only the first entry of each action is stored, so every action here must have one. The
    // visitor gets the key itself and not a copy, which lets loading write through the same walk
    // that saving reads.
    for (ControllerActionAxis* axis : {keys.MovementAxisX, keys.MovementAxisY}) {
        visit(axis->Id + "0", axis->FirstEntry().Key0);
        visit(axis->Id + "1", axis->FirstEntry().Key1);
    }
    for (ControllerActionButton* action : keys.AllButtonMappings) {
        visit(action->Id, action->FirstEntry().InputKey);
    }
}

} // namespace

void GUIControllerMappingState::SaveConfiguration(const std::string& prefix, Preferences& settings) {
    SlotNames names(prefix);
    ForEachSlot([&](auto input, const auto* action) {
        if (action != nullptr) {
            settings.Put(names.Of(input), action->Id);
        } else {
            // An emptied slot must also go from the settings, or its old action would come back at
            // the next load.
            settings.Clear(names.Of(input));
        }
    });
}

// Overwrites every slot, with null where nothing usable is stored. The found flag is only ever
// raised, so one flag can be passed through many tables.
void GUIControllerMappingState::LoadConfiguration(const std::string& prefix, const Preferences& settings, bool& found,
                                                  const ButtonActions& allowedButtons, const AxisActions& allowedAxes) {
    SlotNames names(prefix);
    ForEachSlot([&]<class Input>(Input input, auto*& slot) {
        const std::string id = settings.Get(names.Of(input), "");
        // Axis slots take axis actions. Buttons and axis directions both act as buttons and share
        // the other list.
        if constexpr (std::is_same_v<Input, Controller::Axis>) {
            slot = FindAllowed(allowedAxes, id);
        } else {
            slot = FindAllowed(allowedButtons, id);
        }
        if (slot != nullptr) {
            // An id that is not allowed does not count as found, so a table of nothing but bad ids
            // is treated like an empty one.
            found = true;
        } else if (!id.empty()) {
            Log::Warning("Bad mapping {} in {}", id, prefix);
        }
    });
}

// The three states share one table name and differ by the ending: "T" gives "T_", "TLeft_" and
// "TRight_". Loading must use the same endings.
void GUIControllerMappingStateTable::SaveConfiguration(const std::string& name, Preferences& settings) {
    Normal.SaveConfiguration(name + "_", settings);
    Left.SaveConfiguration(name + "Left_", settings);
    Right.SaveConfiguration(name + "Right_", settings);
}

void GUIControllerMappingStateTable::LoadConfiguration(const std::string& name, const Preferences& settings,
                                                       bool& found, const ButtonActions& allowedButtons,
                                                       const AxisActions& allowedAxes) {
    Normal.LoadConfiguration(name + "_", settings, found, allowedButtons, allowedAxes);
    Left.LoadConfiguration(name + "Left_", settings, found, allowedButtons, allowedAxes);
    Right.LoadConfiguration(name + "Right_", settings, found, allowedButtons, allowedAxes);
}

// The stored tables are read first, then old slots are moved, and only then is it decided whether
// a preset is needed.
void GUIControllerMappings::LoadConfiguration(const Preferences& settings, bool configurationExisted) {
    GUIInstance::Active->VirtualControllerInputState->GlobalAimAndUseEnabled = false;
    bool found = false;
    for (const MappingTableInfo& table : MappingTables()) {
        (this->*table.live)
            .LoadConfiguration(table.storedName, settings, found, this->*table.allowedButtons,
                               this->*table.allowedAxes);
    }

    // Older files kept these in the world's table.
    World.TransferMapping(Interact, WorldInteract);
    for (ControllerActionButton* action : {Fire, FireAlt, GrappleFire}) {
        World.TransferMapping(action, WorldInteractFallback);
    }

    // One valid slot in any table is enough to keep the stored layout. With none, a player who
    // already had a configuration gets the advanced preset and a new one the console preset.
    if (found) {
        RefreshConfigurationState();
    } else {
        SetMapping(configurationExisted ? MappingType::Advanced : MappingType::Console);
    }
    LoadMappingValues();
}

void GUIControllerMappings::SaveConfiguration(Preferences& settings) {
    for (const MappingTableInfo& table : MappingTables()) {
        (this->*table.live).SaveConfiguration(table.storedName, settings);
    }
}

void GUIKeyboardMappings::LoadConfiguration(const Preferences& settings) {
    bool found = false;
    ForEachStoredKey(*this, [&](const std::string& name, KeyCode& key) {
        // The raw text decides whether anything was stored, so even an unreadable key counts.
        // Defaults come back only when every key is missing; a single missing one does not get its
        // default.
        const std::string text = settings.Get(name, "");
        found |= !text.empty();
        key = ParseStoredKey(text);
    });
    if (!found) {
        LoadDefaults();
    }
}

void GUIKeyboardMappings::SaveConfiguration(Preferences& settings) {
    ForEachStoredKey(*this, [&](const std::string& name, KeyCode key) { settings.Put(name, key); });
}

} // namespace sod
