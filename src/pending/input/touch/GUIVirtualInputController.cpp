/*
 * Handles virtual input updates and content loading through Pending(), using neither argument;
 * construction is defaulted.
 */
#include "input/touch/GUIVirtualInputController.h"

namespace sod {

GUIVirtualInputController::GUIVirtualInputController() = default;

void GUIVirtualInputController::Update(float) {
    Pending();
}

void GUIVirtualInputController::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod
