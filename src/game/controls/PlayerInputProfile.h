#pragma once

#include "game/controls/TriggersSet.h"

namespace sod {

enum class PresetProfiles { None, Tolvane, Quenmar, ConsolePS, ConsoleXBox };

/// The names of the keys and buttons that hold each trigger, in one input mode.
class KeyConfiguration {
public:
    using Bindings = OrderedMap<TriggerNames, List<std::string>>;

    /// Gives every trigger an empty list.
    void SetupKeys();
    /// Holds every trigger that the name is bound to.
    void Processkey(TriggersSet& set, std::string_view name) const;
    /// Those triggers keep the state they had.
    void CopyKeyState(const TriggersSet& oldSet, TriggersSet& newSet, std::string_view name) const;
    bool DoGrappleAndInteractShareTheSameKey() const;

    /// Triggers that `stored` lacks keep their lists.
    void ReadPreferences(const Bindings& stored);
    /// The bound triggers. The result can always click and open the inventory.
    Bindings WritePreferences() const;

    Bindings KeyStatus;
};

class PlayerInputProfile {
public:
    explicit PlayerInputProfile(std::string name);

    /// Gives every mode the preset's bindings.
    void Initialize(PresetProfiles style);

    const std::string& ShowName() const { return Name; }
    bool HotbarAllowsRadial() const { return HotbarRadialHoldTimeRequired != -1; }
    bool UsingDpadHotbar() const;
    bool UsingDpadMovekeys() const;

    void CopyKeysFrom(const PlayerInputProfile& profile, InputMode mode,
                      std::initializer_list<TriggerNames> keysToCopy);
    void CopyGameplaySettingsFrom(const PlayerInputProfile& profile, InputMode mode);
    void CopyHotbarSettingsFrom(const PlayerInputProfile& profile, InputMode mode);
    void CopyMapSettingsFrom(const PlayerInputProfile& profile, InputMode mode);
    /// For both gamepad modes.
    void CopyGamepadSettingsFrom(const PlayerInputProfile& profile);
    void CopyGamepadAdvancedSettingsFrom(const PlayerInputProfile& profile);

    /// Every mode but `Mouse`.
    OrderedMap<InputMode, KeyConfiguration> InputModes;
    std::string Name;
    bool AllowEditting = true;
    /// Ticks for which a hotbar trigger is held before its wheel opens; -1 for never.
    int HotbarRadialHoldTimeRequired = 16;
    float TriggersDeadzone = 0.3f;
    float InterfaceDeadzoneX = 0.2f;
    float LeftThumbstickDeadzoneX = 0.25f;
    float LeftThumbstickDeadzoneY = 0.4f;
    float RightThumbstickDeadzoneX = 0;
    float RightThumbstickDeadzoneY = 0;
    bool LeftThumbstickInvertX = false;
    bool LeftThumbstickInvertY = false;
    bool RightThumbstickInvertX = false;
    bool RightThumbstickInvertY = false;
    int InventoryMoveCD = 6;

private:
    bool OnDpad(TriggerNames firstOfFour) const;
};

} // namespace sod
