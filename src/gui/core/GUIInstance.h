#pragma once

#include "framework/runner/ForcedInputMode.h"

namespace sod {

class GUIControllerNavigationController;
class GUIInterfaceEdit;
class GUIKeyboardMappings;
class GUISettingsOverlay;
class GUIVirtualInputController;
class InterfaceProfile_Layout;

/// One local user's pages and controls.
class GUIInstance {
public:
    /// That of the user whose state is loaded.
    static inline GUIInstance* Active = nullptr;

    GUIInstance();
    ~GUIInstance();

    void SetupControllerMappings();

    ForcedInputMode LastPrimaryInputMode = ForcedInputMode::None;
    /// The user's interface profile; null until one is chosen.
    InterfaceProfile_Layout* _active = nullptr;

    std::unique_ptr<sod::GUIControllerNavigationController> GUIControllerNavigationController;
    std::unique_ptr<sod::GUIInterfaceEdit> GUIInterfaceEdit;
    std::unique_ptr<sod::GUIKeyboardMappings> GUIKeyboardMappings;
    std::unique_ptr<sod::GUISettingsOverlay> GUISettingsOverlay;
    std::unique_ptr<sod::GUIVirtualInputController> GUIVirtualInputController;
};

} // namespace sod
