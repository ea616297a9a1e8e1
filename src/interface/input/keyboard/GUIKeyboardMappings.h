#pragma once

#include "interface/input/controller/ControllerActionManager.h"

namespace sod {

class KeyboardMappingPage;
class Preferences;
enum class MappingCategory;

/// One user's keys. Each action is the keyboard's twin of a pad's action, and answers for it when no pad is read.
/// It is also the settings page on which the keys are changed.
class GUIKeyboardMappings {
public:
    /// The text tag that shows the key of a kind of hint.
    static std::string GetControlTag(int mappingType);

    /// After the pad's actions have been created.
    void SetupMappings();
    void LoadDefaults();
    /// Unbinds the key wherever it is bound, and keeps every action silent until its own keys are let go.
    void ClearBinding(KeyCode key);

    /// Settings without any key give the defaults; with some, the others are unbound.
    void LoadConfiguration(const Preferences& settings);
    void SaveConfiguration(Preferences& settings);

    /// Whether the user plays with keyboard and mouse.
    bool KeyboardEnabled() const { return _keyboardEnabled; }
    /// Also switches the cursor manager's mouse mode.
    void SetKeyboardEnabled(bool enabled);

    /// Otherwise it opens the settings.
    bool EscapeOpensInventory() const { return _escapeOpensInventory; }
    void SetEscapeOpensInventory(bool opensInventory);
    /// For whatever closes itself on Escape: keeps the same press from opening the inventory or the settings.
    void DisableEscapeKeyUsage();

    // The page. It is opened by setting `Enabled`, then `SetCategory` and `Backup`.
    void SetCategory(MappingCategory category);
    void Draw();
    void Backup();
    void RestoreBackup();
    void Close();

    bool Enabled = false;
    /// The page is waiting for a key, so no key may act.
    bool performingBinding = false;

    ControllerActionAxis* MovementAxisX = nullptr;
    ControllerActionAxis* MovementAxisY = nullptr;
    ControllerActionVector* MovementAxis = nullptr;
    ControllerActionButton *GrappleFire{}, *Jump{}, *Fire{}, *Interact{}, *TargetLockOn{}, *InventoryToggle{},
        *AutoSelect{}, *SmartCursor{}, *Settings{}, *HotbarNext{}, *HotbarPrevious{}, *LeftPageCycle{},
        *RightPageCycle{};
    ControllerActionButton *ZoomIn{}, *ZoomOut{}, *MapZoomIn{}, *MapZoomOut{}, *MapZoomDefault{}, *QuickMount{},
        *QuickHeal{}, *QuickBuff{}, *QuickMana{}, *MapToggle{}, *MiniMapToggle{}, *ChatToggle{};
    ControllerActionButton *Hotbar1{}, *Hotbar2{}, *Hotbar3{}, *Hotbar4{}, *Hotbar5{}, *Hotbar6{}, *Hotbar7{},
        *Hotbar8{}, *Hotbar9{}, *Hotbar10{}, *Loadout1{}, *Loadout2{}, *Loadout3{}, *LoadoutCycle{};
    /// In the order of their creation.
    List<ControllerActionButton*> AllButtonMappings;

    /// The keys for left, right, up and down.
    KeyCode& MovementKey(int index);

private:
    ControllerActionButton* CreateButtonMapping(std::string_view twinId);
    void SetupEscapeKeySetting();
    KeyboardMappingPage& Page();

    bool _keyboardEnabled = false;
    bool _escapeOpensInventory = true;
    std::shared_ptr<KeyboardMappingPage> _page;
};

} // namespace sod
