/*
 * Answers controller action queries with neutral values: buttons are never held, pressed, released
 * or in conflict, and vectors return a default Vector2.
 */
#include "input/controller/ControllerActions.h"

namespace sod {

// The button and required state are not stored, so mapping a button does not change what the state
// queries below return.
void ControllerActionButton::MapButton(Controller::Buttons, std::shared_ptr<RequiredButtonState>, bool) {
    Pending();
}

bool ControllerActionButton::GetButtonState(ControllerDevice*) {
    Pending();
    return {};
}

bool ControllerActionButton::GetButtonDown(ControllerDevice*) {
    Pending();
    return {};
}

bool ControllerActionButton::GetButtonUp(ControllerDevice*) {
    Pending();
    return {};
}

bool ControllerActionButton::Conflicts(const ControllerActionButton*) const {
    Pending();
    return {};
}

void ControllerActionAxis::MapAxis(Controller::Axis, float,
                                   std::shared_ptr<ControllerActionButton::RequiredButtonState>) {
    Pending();
}

Vector2 ControllerActionVector::GetValue(ControllerDevice*) {
    Pending();
    return {};
}

} // namespace sod
