/*
 * Gathers the keyboard's actions and remembers whether the user plays with keyboard and mouse. As
 * with the controller's mappings, each action is requested from ControllerActionManager::Instance
 * during construction, so that pointer must be set first. Movement is kept as two separate axis
 * actions, where the controller's class has one vector.
 */
#pragma once

#include "input/controller/ControllerActionManager.h"

namespace sod {

class Preferences;

class GUIKeyboardMappings {
public:
    // Both movement axes are created as not time based and with a scale of 1, so the two
    // directions are set up alike.
    ControllerActionAxis* MovementAxisX =
        ControllerActionManager::Instance->CreateAxisMapping("KeyboardMovementAxisX", false, 1);
    ControllerActionAxis* MovementAxisY =
        ControllerActionManager::Instance->CreateAxisMapping("KeyboardMovementAxisY", false, 1);
    ControllerActionButton* Fire = ControllerActionManager::Instance->CreateButtonMapping("KeyboardFire");
    ControllerActionButton* Jump = ControllerActionManager::Instance->CreateButtonMapping("KeyboardJump");
    ControllerActionButton* Interact = ControllerActionManager::Instance->CreateButtonMapping("KeyboardInteract");
    ControllerActionButton* InventoryToggle =
        ControllerActionManager::Instance->CreateButtonMapping("KeyboardInventoryToggle");
    ControllerActionButton* LeftPageCycle =
        ControllerActionManager::Instance->CreateButtonMapping("KeyboardLeftPageCycle");
    ControllerActionButton* RightPageCycle =
        ControllerActionManager::Instance->CreateButtonMapping("KeyboardRightPageCycle");
    ControllerActionButton* HotbarPrevious =
        ControllerActionManager::Instance->CreateButtonMapping("KeyboardHotbarPrevious");
    ControllerActionButton* HotbarNext = ControllerActionManager::Instance->CreateButtonMapping("KeyboardHotbarNext");
    ControllerActionButton* Settings = ControllerActionManager::Instance->CreateButtonMapping("KeyboardSettings");
    ControllerActionButton* ZoomIn = ControllerActionManager::Instance->CreateButtonMapping("KeyboardZoomIn");
    ControllerActionButton* ZoomOut = ControllerActionManager::Instance->CreateButtonMapping("KeyboardZoomOut");

    /// Whether the user plays with keyboard and mouse.
    bool KeyboardEnabled() const { return _keyboardEnabled; }
    /// Also switches the cursor manager's mouse mode.
    void SetKeyboardEnabled(bool enabled);
    /// Keeps this press of Escape from closing a page as well.
    void DisableEscapeKeyUsage();

    void LoadConfiguration(const Preferences& store);
    void SaveConfiguration(Preferences& store);
    bool EscapeOpensInventory = true;

private:
    // Private so that a change from outside has to go through SetKeyboardEnabled, which switches
    // the cursor manager's mouse mode with it. Setting the flag alone would leave the two
    // disagreeing.
    bool _keyboardEnabled = false;
};

} // namespace sod
