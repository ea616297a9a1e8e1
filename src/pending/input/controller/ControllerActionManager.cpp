/*
 * Reports no connected or active controller, yet hands out mapping objects that are never null.
 * Each mapping kind has one shared static object, so names do not produce separate mappings.
 */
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

ControllerActionButton* ControllerActionManager::CreateButtonMapping(const std::string&) {
    Pending();
    // Every name gets this same button, so state set through one mapping shows in all. The static
    // owns it, and callers must not delete it.
    static ControllerActionButton unbound;
    return &unbound;
}

ControllerActionAxis* ControllerActionManager::CreateAxisMapping(const std::string&, bool, float) {
    Pending();
    static ControllerActionAxis unbound;
    return &unbound;
}

ControllerActionVector* ControllerActionManager::CreateVectorMapping(const std::string&, ControllerActionAxis*,
                                                                     ControllerActionAxis*) {
    Pending();
    // Declared before the vector, which takes its address for both components. The axes passed in
    // are ignored.
    static ControllerActionAxis axis;
    static ControllerActionVector unbound{&axis, &axis};
    return &unbound;
}

ControllerDevice* ControllerActionManager::ActiveController() const {
    Pending();
    return {};
}

} // namespace sod
