/*
 * Turns the raw buttons and axes of a pad with no known layout into the game's controls, by way of
 * bindings that the player has taught. Of loads the profile of a pad's model from the stored
 * settings when it is first asked for and keeps it in memory; Teach replaces its bindings and
 * writes them back. GetAxis and GetButton look up which taught control stands for an input, and
 * Binding::Read scales the raw value to between 0 and 1.
 */
#include "interface/input/controller/CustomControllerProfile.h"

#include <sstream>

#include "engine/StoredSettings.h"
#include "engine/input/Gamepads.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::Buttons;
using Controller::TaughtControl;
using Binding = CustomControllerProfile::Binding;
namespace Store = engine::StoredSettings;

/// An axis that moves less than this has not been moved.
constexpr float inputTollerance = 0.1f;
/// Few sticks come back to the very middle, or reach their rim in every direction.
constexpr float kDeadZone = 0.2f;
constexpr float kRim = 0.9f;
// Load ignores a stored scheme outside 0 to 7, so this has to cover every scheme that should
// survive a restart.
constexpr int kSchemes = 8;

struct StoredName {
    TaughtControl control;
    const char* name;
    // Under such a name Load accepts an axis and passes over a button.
    bool onlyAxis = false;
};

/// What the bindings are stored under. A control may also go by the names after its first.
constexpr StoredName kNames[] = {{TaughtControl::LeftStickUp, "Left Stick Up"},
                                 {TaughtControl::LeftStickDown, "Left Stick Down"},
                                 {TaughtControl::LeftStickLeft, "Left Stick Left"},
                                 {TaughtControl::LeftStickRight, "Left Stick Right"},
                                 {TaughtControl::RightStickUp, "Right Stick Up"},
                                 {TaughtControl::RightStickDown, "Right Stick Down"},
                                 {TaughtControl::RightStickLeft, "Right Stick Left"},
                                 {TaughtControl::RightStickRight, "Right Stick Right"},
                                 {TaughtControl::DPadUp, "DPad Up"},
                                 {TaughtControl::DPadDown, "DPad Down"},
                                 {TaughtControl::DPadLeft, "DPad Left"},
                                 {TaughtControl::DPadRight, "DPad Right"},
                                 {TaughtControl::Action1, "Action1"},
                                 {TaughtControl::Action2, "Action2"},
                                 {TaughtControl::Action3, "Action3"},
                                 {TaughtControl::Action4, "Action4"},
                                 {TaughtControl::Options, "Options"},
                                 {TaughtControl::Options, "Start"},
                                 {TaughtControl::Options, "System"},
                                 {TaughtControl::Options, "Pause"},
                                 {TaughtControl::Options, "Menu"},
                                 {TaughtControl::Options, "Plus"},
                                 {TaughtControl::Switch, "Switch"},
                                 {TaughtControl::Switch, "View"},
                                 {TaughtControl::Switch, "Back", true},
                                 {TaughtControl::Switch, "Share", true},
                                 {TaughtControl::Switch, "Minus", true},
                                 {TaughtControl::LB1, "LB1"},
                                 {TaughtControl::LB2, "LB2"},
                                 {TaughtControl::LB3, "LB3"},
                                 {TaughtControl::RB1, "RB1"},
                                 {TaughtControl::RB2, "RB2"},
                                 {TaughtControl::RB3, "RB3"}};

/// By `Buttons`, up to the stick clicks.
constexpr TaughtControl kButtonControls[] = {TaughtControl::Action1, TaughtControl::Action2, TaughtControl::Action3,
                                             TaughtControl::Action4, TaughtControl::LB1,     TaughtControl::RB1,
                                             TaughtControl::LB2,     TaughtControl::RB2,     TaughtControl::Options,
                                             TaughtControl::Switch,  TaughtControl::LB3,     TaughtControl::RB3};

/// By `Axis`, up to the d-pad: the control for its negative end, and for its positive end.
constexpr std::pair<TaughtControl, TaughtControl> kAxisControls[] = {
    {TaughtControl::LeftStickLeft, TaughtControl::LeftStickRight},
    {TaughtControl::LeftStickUp, TaughtControl::LeftStickDown},
    {TaughtControl::RightStickLeft, TaughtControl::RightStickRight},
    {TaughtControl::RightStickUp, TaughtControl::RightStickDown},
    {TaughtControl::DPadLeft, TaughtControl::DPadRight},
    {TaughtControl::DPadUp, TaughtControl::DPadDown}};

// The name "LB1" of a model "X" is stored as "Controller_X_LB1".
std::string KeyOf(const std::string& modelId, std::string_view name) {
    return fmt::format("Controller_{}_{}", modelId, name);
}

// Writes the four fields in the order in which FromText reads them, so the two must change
// together.
std::string ToText(const Binding& binding) {
    return fmt::format("{} {} {} {}", binding.kind == Binding::Kind::Axis ? "axis" : "button", binding.index,
                       binding.from, binding.to);
}

// Reads "axis 3 0 -1" as axis 3, at rest at 0 and fully worked at -1. Text that is missing,
// incomplete or out of range gives no binding, so the control simply counts as not taught.
std::optional<Binding> FromText(const std::string& text) {
    std::istringstream words(text);
    std::string kind;
    Binding binding;
    words >> kind >> binding.index >> binding.from >> binding.to;
    // The index is checked because Read looks it up with at, which throws when out of range, and
    // equal ends are refused because Read divides by their difference.
    const bool valid = !words.fail() && (kind == "axis" || kind == "button") && binding.index >= 0 &&
                       binding.index < engine::Gamepad::kRawInputs && std::isfinite(binding.from) &&
                       std::isfinite(binding.to) && binding.from != binding.to;
    binding.kind = kind == "axis" ? Binding::Kind::Axis : Binding::Kind::Button;
    return valid ? std::optional(binding) : std::nullopt;
}

} // namespace

// Snaps the measured values to -1, 0 or 1. An axis at rest near neither end runs from 0: moved to
// 0.6 it gives 0 to 1, moved to -0.5 it gives 0 to -1. One that rests at -1, as some triggers do,
// gives -1 to 1 when it is moved to 0.8, but -1 to 0 when it only gets to 0.
Binding Binding::ToAnalogue(int index, float rest, float moved) {
    if (rest < -inputTollerance) {
        return {Kind::Axis, index, -1, moved > inputTollerance ? 1.0f : 0.0f};
    }
    if (rest > inputTollerance) {
        return {Kind::Axis, index, 1, moved < -inputTollerance ? -1.0f : 0.0f};
    }
    // Anything that is not above the tolerance counts as the negative direction here, so the axis
    // must really have moved.
    return {Kind::Axis, index, 0, moved > inputTollerance ? 1.0f : -1.0f};
}

float Binding::Read(const engine::Gamepad& pad) const {
    const auto slot = static_cast<std::size_t>(index);
    if (kind == Kind::Button) {
        return pad.rawButtons.at(slot) ? 1 : 0;
    }
    // This is 0 at from and 1 at to, whichever of them is larger, and negative on the far side of
    // from, which the clamp turns into 0. For a binding from 0 to -1, a raw -0.55 gives 0.55 and
    // then (0.55 - 0.2) / 0.7 = 0.5.
    const float moved = (pad.rawAxes.at(slot) - from) / (to - from);
    return Clamp((moved - kDeadZone) / (kRim - kDeadZone), 0.0f, 1.0f);
}

CustomControllerProfile* CustomControllerProfile::Of(const engine::Gamepad& pad) {
    // Pads of the same model share one profile. A map does not move its elements when others are
    // added, so the returned pointers stay valid.
    static std::map<std::string, CustomControllerProfile> byModel;
    if (pad.hasKnownLayout) {
        return nullptr;
    }
    const auto known = byModel.find(pad.modelId);
    return known != byModel.end() ? &known->second : &byModel.emplace(pad.modelId, Load(pad.modelId)).first->second;
}

CustomControllerProfile CustomControllerProfile::Load(const std::string& modelId) {
    CustomControllerProfile profile;
    // Goes through the names in table order, and the first usable one wins: "Start" counts only if
    // "Options" gave no binding. A "Back" that holds a button is skipped, while one that holds an
    // axis can still serve as Switch.
    for (const auto& [control, name, onlyAxis] : kNames) {
        const std::optional<Binding> stored = FromText(Store::Get(KeyOf(modelId, name), std::string()));
        if (!profile.bindings[control] && stored && !(onlyAxis && stored->kind == Binding::Kind::Button)) {
            profile.bindings[control] = stored;
        }
    }
    const int scheme = Store::Get(KeyOf(modelId, "Scheme"), static_cast<int>(profile.ForcedScheme));
    // Checked before the cast, so a bad number leaves the default scheme in place.
    if (scheme >= 0 && scheme < kSchemes) {
        profile.ForcedScheme = static_cast<Controller::ControlScheme>(scheme);
    }
    // Worked out from the bindings and not stored, so it cannot disagree with them.
    profile.Configured = profile.HasEssentials();
    return profile;
}

void CustomControllerProfile::Teach(const std::string& modelId, const Bindings& taught,
                                    Controller::ControlScheme scheme) {
    bindings = taught;
    ForcedScheme = scheme;
    Configured = HasEssentials();

    // Every name goes, the alternative ones too. Otherwise an old binding under "Start" would
    // return at the next load after Options had been left unbound.
    for (const StoredName& stored : kNames) {
        Store::Remove(KeyOf(modelId, stored.name));
    }
    for (const TaughtControl control : kEvery<TaughtControl>) {
        if (taught[control]) {
            // Stores under the control's first name. The result of the search is used unchecked,
            // so each control needs an entry in kNames.
            Store::Set(KeyOf(modelId, std::ranges::find(kNames, control, &StoredName::control)->name),
                       ToText(*taught[control]));
        }
    }
    Store::Set(KeyOf(modelId, "Scheme"), static_cast<int>(scheme));
    // A failed save is only logged, as the bindings set above already work for this run.
    try {
        Store::Save();
    } catch (const std::exception& error) {
        Log::Warning("The controller's buttons will be forgotten when the game ends: {}", error.what());
    }
}

// Needs the seven buttons and one complete set of directions, from the left stick or from the
// d-pad; two directions of each are not enough. The right stick, LB2, RB2, the stick clicks and
// Switch may be missing.
bool CustomControllerProfile::HasEssentials() const {
    using enum TaughtControl;
    const auto bound = [this](std::initializer_list<TaughtControl> controls) {
        return std::ranges::all_of(controls, [this](TaughtControl control) { return bindings[control].has_value(); });
    };
    return bound({Action1, Action2, Action3, Action4, Options, LB1, RB1}) &&
           (bound({LeftStickUp, LeftStickDown, LeftStickLeft, LeftStickRight}) ||
            bound({DPadUp, DPadDown, DPadLeft, DPadRight}));
}

// A control that was not taught reads as 0, as if it were never touched.
float CustomControllerProfile::Read(const engine::Gamepad& pad, TaughtControl control) const {
    return bindings[control] ? bindings[control]->Read(pad) : 0;
}

// Gives -1 to 1 for a stick or the d-pad, and 0 to 1 for a trigger. Up is the negative end, so a
// stick pushed halfway up gives 0 - 0.5 = -0.5.
float CustomControllerProfile::GetAxis(const engine::Gamepad& pad, Axis axis) const {
    // The triggers must be dealt with first, because kAxisControls ends at the d-pad and has no
    // entry for them.
    if (axis == Axis::LeftTrigger || axis == Axis::RightTrigger) {
        return Read(pad, axis == Axis::LeftTrigger ? TaughtControl::LB2 : TaughtControl::RB2);
    }
    const auto& [negative, positive] = kAxisControls[static_cast<std::size_t>(axis)];
    return Read(pad, positive) - Read(pad, negative);
}

float CustomControllerProfile::GetButton(const engine::Gamepad& pad, Buttons button) const {
    const auto index = static_cast<std::size_t>(button);
    // Buttons beyond the stick clicks have no taught control and read as 0.
    return index < std::size(kButtonControls) ? Read(pad, kButtonControls[index]) : 0;
}

} // namespace sod
