/*
 * Builds the GUI's owned parts when the instance is created, so they exist before other code
 * reaches them through it.
 */
#include "gui/core/GUIInstance.h"

#include "gui/menus/GUIInterfaceEdit.h"
#include "gui/menus/GUISettingsOverlay.h"
#include "gui/navigation/GUIControllerNavigationController.h"
#include "input/keyboard/GUIKeyboardMappings.h"
#include "input/touch/GUIVirtualInputController.h"

namespace sod {

GUIInstance::GUIInstance() {
    Pending();
    // The members have the same names as their types and hide them inside the class, so the sod::
    // prefix is needed to name the type.
    GUIControllerNavigationController = std::make_unique<sod::GUIControllerNavigationController>();
    GUIInterfaceEdit = std::make_unique<sod::GUIInterfaceEdit>();
    GUIKeyboardMappings = std::make_unique<sod::GUIKeyboardMappings>();
    GUISettingsOverlay = std::make_unique<sod::GUISettingsOverlay>();
    GUIVirtualInputController = std::make_unique<sod::GUIVirtualInputController>();
}

// Defined here, where the included headers make the owned types complete; unique_ptr needs that to
// delete them.
GUIInstance::~GUIInstance() = default;

void GUIInstance::SetupControllerMappings() {
    Pending();
}

} // namespace sod
