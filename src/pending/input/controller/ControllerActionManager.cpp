#include "input/controller/ControllerActionManager.h"

namespace sod {

bool ControllerActionManager::AnyControllerConnected() {
    Pending();
    return false;
}

void ControllerActionManager::OnUpdate(float) {
    Pending();
}

void ControllerActionManager::SetActiveController(const std::shared_ptr<ControllerDevice>&) {
    Pending();
}

bool ControllerActionManager::HasController() const {
    Pending();
    return false;
}

bool ControllerActionManager::IsControllerActive() const {
    Pending();
    return false;
}

} // namespace sod
