/*
 * Keeps, for each input mode, the names bound to each trigger, and turns a held name into triggers
 * by searching those lists. Setup first gives each trigger an empty list; presets, stored
 * preferences and copies from another profile then fill or replace the lists. Lookups such as
 * those for the d-pad count on that setup having run.
 */
#include "game/controls/PlayerInputProfile.h"

#include "game/controls/PlayerInput.h"

namespace sod {

using enum TriggerNames;

void KeyConfiguration::SetupKeys() {
    KeyStatus.Clear();
    for (const TriggerNames trigger : kEvery<TriggerNames>) {
        KeyStatus.Add(trigger, {});
    }
}

// Takes one name at a time and only sets triggers, so with Up bound to both W and Up either key
// holds it. The set must be cleared elsewhere before a release can show.
void KeyConfiguration::Processkey(TriggersSet& set, std::string_view name) const {
    for (const auto& [trigger, names] : KeyStatus) {
        set[trigger] |= names.Contains(name);
    }

    // Reads the whole set, so triggers held by an earlier name count too. Menu directions count
    // only in the main menu or the in-game options.
    const bool moves = set[Up] || set[Down] || set[Left] || set[Right] || set[HotbarPlus] || set[HotbarMinus];
    const bool navigates = set[MenuUp] || set[MenuDown] || set[MenuLeft] || set[MenuRight];
    set.UsedMovementKey |= moves || (navigates && (Main::gameMenu() || Main::ingameOptionsWindow()));
}

// Assigns instead of merging, so a state already in the new set is overwritten, even by a released
// one.
void KeyConfiguration::CopyKeyState(const TriggersSet& oldSet, TriggersSet& newSet, std::string_view name) const {
    for (const auto& [trigger, names] : KeyStatus) {
        if (names.Contains(name)) {
            newSet[trigger] = oldSet[trigger];
        }
    }
}

bool KeyConfiguration::DoGrappleAndInteractShareTheSameKey() const {
    // Only Grapple's first name is compared, against all of MouseRight's. B first for Grapple and
    // also on MouseRight gives true; E against Mouse2, or an unbound Grapple, gives false.
    return !KeyStatus[Grapple].empty() && KeyStatus[MouseRight].Contains(KeyStatus[Grapple].First());
}

void KeyConfiguration::ReadPreferences(const Bindings& stored) {
    for (const auto& [trigger, names] : stored) {
        // A trigger without an entry here is skipped, but an empty stored list does unbind one.
        if (List<std::string>* own = KeyStatus.Find(trigger)) {
            *own = names;
        }
    }
}

KeyConfiguration::Bindings KeyConfiguration::WritePreferences() const {
    Bindings stored = KeyStatus;
    // Empty lists go first, since TryAdd leaves an existing entry alone and an unbound MouseLeft
    // would otherwise stay empty instead of getting Mouse1.
    stored.RemoveAll([](TriggerNames, const List<std::string>& names) { return names.empty(); });
    stored.TryAdd(MouseLeft, {"Mouse1"});
    stored.TryAdd(Inventory, {"Escape"});
    return stored;
}

PlayerInputProfile::PlayerInputProfile(std::string name) : Name(std::move(name)) {
    using enum InputMode;
    for (const InputMode mode : {Keyboard, KeyboardUI, XBoxGamepad, XBoxGamepadUI}) {
        InputModes[mode].SetupKeys();
    }
}

void PlayerInputProfile::Initialize(PresetProfiles style) {
    for (auto& [mode, configuration] : InputModes) {
        // Reset appends, so without this a second call would keep the old names beside the new.
        configuration.SetupKeys();
        PlayerInput::Reset(configuration, style, mode);
    }
}

// Walks four triggers from the given one, so their enum values must be consecutive and run
// clockwise from up: from DpadRadial1, i = 1 gives DpadRadial2, which must hold DPadRight. Both
// pad modes must match; further names on a trigger don't matter.
bool PlayerInputProfile::OnDpad(TriggerNames firstOfFour) const {
    constexpr std::string_view kClockwise[] = {"DPadUp", "DPadRight", "DPadDown", "DPadLeft"};
    for (const InputMode mode : {InputMode::XBoxGamepad, InputMode::XBoxGamepadUI}) {
        for (int i = 0; i < 4; i++) {
            if (!InputModes[mode].KeyStatus[static_cast<TriggerNames>(static_cast<int>(firstOfFour) + i)].Contains(
                    kClockwise[i])) {
                return false;
            }
        }
    }
    return true;
}

bool PlayerInputProfile::UsingDpadHotbar() const {
    return OnDpad(DpadRadial1);
}

bool PlayerInputProfile::UsingDpadMovekeys() const {
    return OnDpad(DpadMouseSnap1);
}

void PlayerInputProfile::CopyKeysFrom(const PlayerInputProfile& profile, InputMode mode,
                                      std::initializer_list<TriggerNames> keysToCopy) {
    for (const TriggerNames trigger : keysToCopy) {
        // The list is replaced whole, so an empty one in the source unbinds the trigger here.
        if (const List<std::string>* names = profile.InputModes[mode].KeyStatus.Find(trigger)) {
            InputModes.At(mode).KeyStatus.Set(trigger, *names);
        }
    }
}

void PlayerInputProfile::CopyGameplaySettingsFrom(const PlayerInputProfile& profile, InputMode mode) {
    CopyKeysFrom(profile, mode,
                 {MouseLeft,
                  MouseRight,
                  Up,
                  Down,
                  Left,
                  Right,
                  Jump,
                  Grapple,
                  SmartSelect,
                  SmartCursor,
                  QuickMount,
                  QuickHeal,
                  QuickMana,
                  QuickBuff,
                  Throw,
                  Inventory,
                  ViewZoomIn,
                  ViewZoomOut,
                  Loadout1,
                  Loadout2,
                  Loadout3,
                  ToggleCreativeMenu,
                  ToggleCameraMode});
}

void PlayerInputProfile::CopyHotbarSettingsFrom(const PlayerInputProfile& profile, InputMode mode) {
    CopyKeysFrom(profile, mode,
                 {HotbarMinus, HotbarPlus, Hotbar1, Hotbar2, Hotbar3, Hotbar4, Hotbar5, Hotbar6, Hotbar7, Hotbar8,
                  Hotbar9, Hotbar10});
}

void PlayerInputProfile::CopyMapSettingsFrom(const PlayerInputProfile& profile, InputMode mode) {
    CopyKeysFrom(profile, mode, {MapZoomIn, MapZoomOut, MapAlphaUp, MapAlphaDown, MapFull, MapStyle});
}

// Snaps and radials are copied together because they share the d-pad's buttons: taking one set
// without the other could leave both bound to DPadUp.
void PlayerInputProfile::CopyGamepadSettingsFrom(const PlayerInputProfile& profile) {
    for (const InputMode mode : {InputMode::XBoxGamepad, InputMode::XBoxGamepadUI}) {
        CopyKeysFrom(profile, mode,
                     {RadialHotbar, RadialQuickbar, DpadMouseSnap1, DpadMouseSnap2, DpadMouseSnap3, DpadMouseSnap4,
                      DpadRadial1, DpadRadial2, DpadRadial3, DpadRadial4});
    }
}

void PlayerInputProfile::CopyGamepadAdvancedSettingsFrom(const PlayerInputProfile& profile) {
    TriggersDeadzone = profile.TriggersDeadzone;
    InterfaceDeadzoneX = profile.InterfaceDeadzoneX;
    LeftThumbstickDeadzoneX = profile.LeftThumbstickDeadzoneX;
    LeftThumbstickDeadzoneY = profile.LeftThumbstickDeadzoneY;
    RightThumbstickDeadzoneX = profile.RightThumbstickDeadzoneX;
    RightThumbstickDeadzoneY = profile.RightThumbstickDeadzoneY;
    LeftThumbstickInvertX = profile.LeftThumbstickInvertX;
    LeftThumbstickInvertY = profile.LeftThumbstickInvertY;
    RightThumbstickInvertX = profile.RightThumbstickInvertX;
    RightThumbstickInvertY = profile.RightThumbstickInvertY;
    InventoryMoveCD = profile.InventoryMoveCD;
}

} // namespace sod
