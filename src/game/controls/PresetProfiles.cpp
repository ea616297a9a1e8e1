// The input profiles that the game comes with, and bindings as text.
#include "game/chat/TagHandlers.h"
#include "game/controls/PlayerInput.h"

namespace sod::PlayerInput {
namespace {

using enum TriggerNames;

struct Binding {
    TriggerNames trigger;
    const char* name;
};

/// A name, or none, for each preset in the order of `PresetProfiles`.
struct PresetBinding {
    TriggerNames trigger;
    // Indexed by the preset's value less one, as None has no column. Names left out at the end are
    // null: QuickHeal's row binds A for Quenmar alone.
    std::array<const char*, 4> names;
};

constexpr Binding kKeyboard[] = {
    {MouseLeft, "Mouse1"},
    {MouseRight, "Mouse2"},
    {Up, "W"},
    {Down, "S"},
    {Left, "A"},
    {Right, "D"},
    {Jump, "Space"},
    {Inventory, "Escape"},
    {Grapple, "E"},
    {SmartSelect, "LeftShift"},
    {SmartCursor, "LeftControl"},
    {QuickMount, "R"},
    {QuickHeal, "H"},
    {QuickMana, "J"},
    {QuickBuff, "B"},
    {MapStyle, "Tab"},
    {MapFull, "M"},
    {MapZoomIn, "Add"},
    {MapZoomOut, "Subtract"},
    {MapAlphaUp, "PageUp"},
    {MapAlphaDown, "PageDown"},
    {Hotbar1, "D1"},
    {Hotbar2, "D2"},
    {Hotbar3, "D3"},
    {Hotbar4, "D4"},
    {Hotbar5, "D5"},
    {Hotbar6, "D6"},
    {Hotbar7, "D7"},
    {Hotbar8, "D8"},
    {Hotbar9, "D9"},
    {Hotbar10, "D0"},
    {ViewZoomOut, "OemMinus"},
    {ViewZoomIn, "OemPlus"},
    {ToggleCreativeMenu, "C"},
    {Loadout1, "F1"},
    {Loadout2, "F2"},
    {Loadout3, "F3"},
    {ToggleCameraMode, "F4"},
};

constexpr Binding kKeyboardUI[] = {
    {MouseLeft, "Mouse1"},
    {MouseLeft, "Space"},
    {MouseRight, "Mouse2"},
    {Up, "W"},
    {Up, "Up"},
    {Down, "S"},
    {Down, "Down"},
    {Left, "A"},
    {Left, "Left"},
    {Right, "D"},
    {Right, "Right"},
    {Inventory, "Escape"},
};

// Shared by KeyboardUI and the pad's UI mode, so d-pad names stand in the keyboard's lists too.
constexpr Binding kMenuDirections[] = {
    {MenuUp, "DPadUp"}, {MenuDown, "DPadDown"}, {MenuLeft, "DPadLeft"}, {MenuRight, "DPadRight"}};

constexpr Binding kPad[] = {
    {Up, "LeftThumbstickUp"},       {Down, "LeftThumbstickDown"}, {Left, "LeftThumbstickLeft"},
    {Right, "LeftThumbstickRight"}, {MapFull, "Start"},
};

constexpr Binding kPadUI[] = {
    {MouseLeft, "A"},
    {MouseRight, "LeftShoulder"},
    {SmartCursor, "RightShoulder"},
    {HotbarMinus, "LeftTrigger"},
    {HotbarPlus, "RightTrigger"},
    {Grapple, "X"},
    {SmartSelect, "Back"},
    {QuickMount, "RightStick"},
};

// The order, clockwise from up, is the one that OnDpad tests.
constexpr Binding kDpadSnaps[] = {{DpadMouseSnap1, "DPadUp"},
                                  {DpadMouseSnap2, "DPadRight"},
                                  {DpadMouseSnap3, "DPadDown"},
                                  {DpadMouseSnap4, "DPadLeft"}};
constexpr Binding kDpadRadials[] = {
    {DpadRadial1, "DPadUp"}, {DpadRadial2, "DPadRight"}, {DpadRadial3, "DPadDown"}, {DpadRadial4, "DPadLeft"}};

// For the pad's play mode. A null adds no button in that preset: Quenmar has none for HotbarMinus
// and HotbarPlus, and has RadialHotbar on RightShoulder instead.
constexpr PresetBinding kPadByPreset[] = {
    {MouseLeft, {"RightTrigger", "RightTrigger", "RightShoulder", "RightTrigger"}},
    {MouseRight, {"B", "B", "B", "B"}},
    {Jump, {"LeftTrigger", "LeftTrigger", "A", "A"}},
    {Inventory, {"Y", "Y", "Y", "Y"}},
    {Grapple, {"B", "LeftShoulder", "LeftShoulder", "LeftTrigger"}},
    {SmartSelect, {"RightStick", "LeftStick", "LeftStick", "LeftStick"}},
    {SmartCursor, {"LeftStick", "RightStick", "RightStick", "RightStick"}},
    {QuickMount, {"A", "X", "Back", "Back"}},
    {QuickHeal, {nullptr, "A"}},
    {LockOn, {"X", nullptr, "X", "X"}},
    {HotbarMinus, {"LeftShoulder", nullptr, "LeftTrigger", "LeftShoulder"}},
    {HotbarPlus, {"RightShoulder", nullptr, "RightTrigger", "RightShoulder"}},
    {RadialHotbar, {nullptr, "RightShoulder"}},
    {MapStyle, {"Back", "Back"}},
};

// Inventory has two rows since a row holds one name for each preset: Tolvane gets both B and Y,
// Quenmar only Y, with B going to LockOn.
constexpr PresetBinding kPadUIByPreset[] = {
    {Inventory, {"B", nullptr, "B", "B"}},
    {Inventory, {"Y", "Y", "Y", "Y"}},
    {LockOn, {nullptr, "B"}},
};

constexpr std::pair<const char*, PresetProfiles> kPresets[] = {
    {"Tolvane's Pick", PresetProfiles::Tolvane},
    {"Quenmar's Pick", PresetProfiles::Quenmar},
    {"Console (Playstation)", PresetProfiles::ConsolePS},
    {"Console (Xbox)", PresetProfiles::ConsoleXBox},
};

// Points into Profiles, so it holds only until that map is cleared; null until the first build.
PlayerInputProfile* _currentProfile = nullptr;

void Bind(KeyConfiguration& configuration, std::span<const Binding> bindings) {
    for (const Binding& binding : bindings) {
        configuration.KeyStatus[binding.trigger].Add(binding.name);
    }
}

void Bind(KeyConfiguration& configuration, std::span<const PresetBinding> bindings, PresetProfiles style) {
    for (const PresetBinding& binding : bindings) {
        // ConsolePS is 3, so Grapple takes names[2], LeftShoulder. None would index outside the
        // array, but Reset returns on it before getting here.
        if (const char* name = binding.names[static_cast<std::size_t>(style) - 1]) {
            configuration.KeyStatus[binding.trigger].Add(name);
        }
    }
}

// Clearing Profiles leaves the current profile's pointer without its target, so a selection must
// follow. It comes last, once Custom has been added, because selecting an unknown name would leave
// the old pointer in place.
void BuildProfiles() {
    Profiles.Clear();
    OriginalProfiles.Clear();
    for (const auto& [name, style] : kPresets) {
        Profiles.Add(name, PlayerInputProfile(name)).Initialize(style);
        // Copied only after Initialize, so that the untouched copy has the preset's bindings and
        // not empty lists.
        OriginalProfiles.Add(name, Profiles.At(name));
    }
    Profiles.Add("Custom", PlayerInputProfile("Custom")).Initialize(PresetProfiles::Tolvane);
    SetSelectedProfile("Custom");
}

} // namespace

// Each call rebuilds the profiles that all users share, which drops any changes made to them.
void Initialize() {
    BuildProfiles();
    Triggers().Initialize();
}

PlayerInputProfile& CurrentProfile() {
    if (_currentProfile == nullptr) {
        // Builds on first use, so a caller need not wait for Initialize; building also selects
        // Custom, which sets the pointer.
        BuildProfiles();
    }
    return *_currentProfile;
}

KeyConfiguration& ProfileGamepadUI() {
    return CurrentProfile().InputModes.At(InputMode::XBoxGamepadUI);
}

void SetSelectedProfile(const std::string& name) {
    if (PlayerInputProfile* profile = Profiles.Find(name)) {
        _currentProfile = profile;
    }
}

void Reset(KeyConfiguration& configuration, PresetProfiles style, InputMode mode) {
    // None adds nothing, so after SetupKeys the lists stay empty. The check also keeps the index
    // into the preset tables within 0 to 3.
    if (style < PresetProfiles::Tolvane || style > PresetProfiles::ConsoleXBox) {
        return;
    }
    if (mode == InputMode::Keyboard) {
        Bind(configuration, kKeyboard);
    } else if (mode == InputMode::KeyboardUI) {
        Bind(configuration, kKeyboardUI);
        Bind(configuration, kMenuDirections);
    } else if (TriggersSet::IsInputFromGamepad(mode)) {
        Bind(configuration, kPad);
        // Relies on the enum's order, with the two console presets last. They get the hotbar
        // radials, so UsingDpadHotbar is true of them as built; Tolvane and Quenmar get the cursor
        // snaps instead.
        Bind(configuration, style >= PresetProfiles::ConsolePS ? kDpadRadials : kDpadSnaps);
        if (mode == InputMode::XBoxGamepad) {
            Bind(configuration, kPadByPreset, style);
        } else {
            Bind(configuration, kPadUI);
            Bind(configuration, kMenuDirections);
            Bind(configuration, kPadUIByPreset, style);
        }
    }
}

std::string GenerateGlyphList(const List<std::string>& bindings) {
    List<std::string> tags;
    for (const std::string& name : bindings) {
        tags.Add(GlyphTagHandler::GenerateTag(name));
    }
    return GenerateRawInputList(tags);
}

std::string GenerateRawInputList(const List<std::string>& bindings) {
    std::string text;
    for (int i = 0; i < bindings.Count(); i++) {
        // The slash goes before each name but the first: W and Up give W/Up, and an empty list
        // gives empty text.
        text += (i > 0 ? "/" : "") + bindings[i];
    }
    return text;
}

} // namespace sod::PlayerInput
