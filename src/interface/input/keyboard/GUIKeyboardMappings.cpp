/*
 * Creates one user's keyboard actions from a table of defaults and links each to the pad action
 * with the matching id. A binding is held in an action's first entry, or in the two sides of a
 * movement axis, and defaults and key clearing write there directly. Escape is kept apart in the
 * second entry of two actions, where neither of them reaches it. SetupMappings has to run before
 * anything that changes a binding, since it creates the actions.
 */
#include "interface/input/keyboard/GUIKeyboardMappings.h"

#include "interface/input/cursors/CursorManager.h"

namespace sod {
namespace {

using K = GUIKeyboardMappings;

struct DefaultKey {
    ControllerActionButton* K::* action;
    // Id of the pad's action. The new action is named after it, as in KeyboardJump for Jump, and
    // it can differ from the member, as UISettings does for Settings.
    std::string_view twinId;
    KeyCode key;
};

// No key but None occurs twice here or among the movement keys. LoadDefaults does not check for
// duplicates, so a new row has to keep to this.
constexpr DefaultKey kDefaultKeys[] = {
    {&K::GrappleFire, "GrappleFire", KeyCode::E},
    {&K::Jump, "Jump", KeyCode::Space},
    {&K::Fire, "Fire", KeyCode::Mouse0},
    {&K::Interact, "Interact", KeyCode::Mouse1},
    {&K::TargetLockOn, "TargetLockOn", KeyCode::L},
    {&K::InventoryToggle, "InventoryToggle", KeyCode::I},
    {&K::AutoSelect, "AutoSelect", KeyCode::LeftShift},
    {&K::SmartCursor, "SmartCursor", KeyCode::LeftControl},
    {&K::ZoomIn, "ZoomIn", KeyCode::Equals},
    {&K::ZoomOut, "ZoomOut", KeyCode::Minus},
    {&K::MapZoomIn, "MapZoomIn", KeyCode::KeypadPlus},
    {&K::MapZoomOut, "MapZoomOut", KeyCode::KeypadMinus},
    {&K::MapZoomDefault, "MapZoomDefault", KeyCode::KeypadEnter},
    {&K::QuickHeal, "QuickHeal", KeyCode::H},
    {&K::QuickMana, "QuickMana", KeyCode::J},
    {&K::QuickBuff, "QuickBuff", KeyCode::B},
    {&K::QuickMount, "QuickMount", KeyCode::R},
    {&K::MapToggle, "MapToggle", KeyCode::M},
    {&K::MiniMapToggle, "MiniMapToggle", KeyCode::Tab},
    {&K::ChatToggle, "ChatToggle", KeyCode::Return},
    {&K::Settings, "UISettings", KeyCode::P},
    {&K::Hotbar1, "Hotbar1", KeyCode::Alpha1},
    {&K::Hotbar2, "Hotbar2", KeyCode::Alpha2},
    {&K::Hotbar3, "Hotbar3", KeyCode::Alpha3},
    {&K::Hotbar4, "Hotbar4", KeyCode::Alpha4},
    {&K::Hotbar5, "Hotbar5", KeyCode::Alpha5},
    {&K::Hotbar6, "Hotbar6", KeyCode::Alpha6},
    {&K::Hotbar7, "Hotbar7", KeyCode::Alpha7},
    {&K::Hotbar8, "Hotbar8", KeyCode::Alpha8},
    {&K::Hotbar9, "Hotbar9", KeyCode::Alpha9},
    {&K::Hotbar10, "Hotbar10", KeyCode::Alpha0},
    {&K::HotbarNext, "HotbarNext", KeyCode::None},
    {&K::HotbarPrevious, "HotbarPrevious", KeyCode::None},
    {&K::LeftPageCycle, "LeftPageCycle", KeyCode::None},
    {&K::RightPageCycle, "RightPageCycle", KeyCode::None},
    {&K::Loadout1, "Loadout1", KeyCode::None},
    {&K::Loadout2, "Loadout2", KeyCode::None},
    {&K::Loadout3, "Loadout3", KeyCode::None},
    {&K::LoadoutCycle, "LoadoutCycle", KeyCode::None},
};

constexpr KeyCode kDefaultMovementKeys[] = {KeyCode::A, KeyCode::D, KeyCode::W, KeyCode::S};

/// The inventory's and the settings' actions have a second entry, which holds Escape or nothing.
constexpr int kEscapeEntry = 1;

} // namespace

std::string GUIKeyboardMappings::GetControlTag(int mappingType) {
    return fmt::format("[km:{0}]", mappingType);
}

void GUIKeyboardMappings::SetupMappings() {
    ControllerActionManager& manager = *ControllerActionManager::Instance;
    MovementAxisX = manager.CreateAxisMapping("KeyboardMovementAxisX", false, 1);
    MovementAxisY = manager.CreateAxisMapping("KeyboardMovementAxisY", false, 1);
    MovementAxisX->MapKeys(KeyCode::None, KeyCode::None);
    MovementAxisY->MapKeys(KeyCode::None, KeyCode::None);
    MovementAxis = manager.CreateVectorMapping("KeyboardMovementAxis", MovementAxisX, MovementAxisY);
    Deref(manager.GetVectorMapping("MovementAxisAlt")).LinkedAction = MovementAxis;

    for (const DefaultKey& row : kDefaultKeys) {
        this->*row.action = CreateButtonMapping(row.twinId);
    }
    // This adds the second entry to both actions, after CreateButtonMapping has added the first.
    // SetupEscapeKeySetting indexes it, so it has to exist before that call.
    InventoryToggle->MapKey(KeyCode::None, false);
    Settings->MapKey(KeyCode::None, false);

    LoadDefaults();
    SetupEscapeKeySetting();
}

ControllerActionButton* GUIKeyboardMappings::CreateButtonMapping(std::string_view twinId) {
    ControllerActionManager& manager = *ControllerActionManager::Instance;
    ControllerActionButton* action = manager.CreateButtonMapping(fmt::format("Keyboard{}", twinId));
    action->MapKey(KeyCode::None, false);
    Deref(manager.GetButtonMapping(twinId)).LinkedAction = action;
    AllButtonMappings.Add(action);
    return action;
}

KeyCode& GUIKeyboardMappings::MovementKey(int index) {
    // Indices 0 and 1 are the X axis, 2 and 3 the Y axis; even ones are Key0 and odd ones Key1. So
    // 2 is Key0 of Y, the key for up. The reference lets callers rebind by assignment.
    ControllerActionAxis::Entry& entry = (index < 2 ? MovementAxisX : MovementAxisY)->FirstEntry();
    return index % 2 == 0 ? entry.Key0 : entry.Key1;
}

void GUIKeyboardMappings::LoadDefaults() {
    for (int i = 0; i < 4; i++) {
        MovementKey(i) = kDefaultMovementKeys[i];
    }
    // Rows with None are written too, which takes away a key that the user had given them.
    for (const DefaultKey& row : kDefaultKeys) {
        (this->*row.action)->FirstEntry().InputKey = row.key;
    }
}

void GUIKeyboardMappings::ClearBinding(KeyCode key) {
    const auto unbind = [key](KeyCode& binding) {
        if (binding == key) {
            binding = KeyCode::None;
        }
    };
    for (int i = 0; i < 4; i++) {
        unbind(MovementKey(i));
    }
    for (ControllerActionButton* action : AllButtonMappings) {
        action->DisableUnitlClear = true;
        // Looks at the first entry alone, so Escape in a second entry survives.
        unbind(action->FirstEntry().InputKey);
    }
}

void GUIKeyboardMappings::SetKeyboardEnabled(bool enabled) {
    _keyboardEnabled = enabled;
    // The flag above is stored even when there is no cursor manager to pass it to.
    if (CursorManager::Instance != nullptr) {
        CursorManager::Instance->ActivateMouseMode = enabled;
    }
}

void GUIKeyboardMappings::SetEscapeOpensInventory(bool opensInventory) {
    // An unchanged value returns before the actions are touched; a changed one needs them to
    // exist.
    if (std::exchange(_escapeOpensInventory, opensInventory) != opensInventory) {
        SetupEscapeKeySetting();
    }
}

void GUIKeyboardMappings::SetupEscapeKeySetting() {
    // Both entries are set together, so that Escape moves from one action to the other and is not
    // left on both.
    InventoryToggle->_entries[kEscapeEntry].InputKey = _escapeOpensInventory ? KeyCode::Escape : KeyCode::None;
    Settings->_entries[kEscapeEntry].InputKey = _escapeOpensInventory ? KeyCode::None : KeyCode::Escape;
}

void GUIKeyboardMappings::DisableEscapeKeyUsage() {
    Deref(_escapeOpensInventory ? InventoryToggle : Settings).DisableUnitlClear = true;
}

} // namespace sod
