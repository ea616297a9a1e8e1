#include "input/controller/GUIControllerMappings.h"

#include "gui/core/GUIInstance.h"
#include "gui/navigation/GUIControllerNavigationController.h"

namespace sod {

void GUIControllerMappings::SetupMappings() {
    Pending();
    GUIInstance::Active->GUIControllerNavigationController->SetupMappings();
}

void GUIControllerMappings::UpdateUIInteractionOverloads(InteractionOverloadState) {
    Pending();
}

} // namespace sod
