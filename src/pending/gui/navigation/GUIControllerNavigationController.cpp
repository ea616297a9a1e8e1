/*
 * Receives navigation updates, activation and cursor refreshes, without using the float that
 * UpdateUINavigation is given.
 */
#include "gui/navigation/GUIControllerNavigationController.h"

namespace sod {

void GUIControllerNavigationController::UpdateUINavigation(float) {
    Pending();
}

void GUIControllerNavigationController::Activate() {
    Pending();
}

void GUIControllerNavigationController::UpdateCursorPosition() {
    Pending();
}

} // namespace sod
