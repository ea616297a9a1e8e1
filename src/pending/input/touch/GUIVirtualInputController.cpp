#include "input/touch/GUIVirtualInputController.h"

namespace sod {

void GUIVirtualInputController::Update(float) {
    Pending();
}

} // namespace sod
