#include "input/touch/GUIVirtualInputController.h"

namespace sod {

void GUIVirtualInputController::Update(float) {
    Pending();
}

void GUIVirtualInputController::LoadContent(ContentManager&) {
    Pending();
}

void GUIVirtualInputController::Hide() {
    Pending();
}

} // namespace sod
