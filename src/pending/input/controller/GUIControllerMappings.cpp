/*
 * Starts controller mapping setup by forwarding it to the navigation controller; loading and
 * saving leave preferences untouched.
 */
#include "input/controller/GUIControllerMappings.h"

#include "gui/core/GUIInstance.h"
#include "gui/navigation/GUIControllerNavigationController.h"

namespace sod {

void GUIControllerMappings::SetupMappings() {
    Pending();
    // GUIInstance::Active and its navigation controller must both exist by now, as neither pointer
    // is checked.
    GUIInstance::Active->GUIControllerNavigationController->SetupMappings();
}

void GUIControllerMappings::UpdateUIInteractionOverloads(InteractionOverloadState) {
    Pending();
}

void GUIControllerMappings::LoadConfiguration(const Preferences&, bool) {
    Pending();
}

void GUIControllerMappings::SaveConfiguration(Preferences&) {
    Pending();
}

} // namespace sod
