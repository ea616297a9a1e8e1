/*
 * Receives controller connection updates without using either argument.
 */
#include "input/controller/ControllerDeviceManager.h"

namespace sod {

void ControllerDeviceManager::UpdateConnectedControllers(float, bool) {
    Pending();
}

} // namespace sod
