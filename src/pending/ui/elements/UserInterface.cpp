/*
 * State switching and layout recalculation for a user interface.
 */
#include "ui/elements/UserInterface.h"

namespace sod {

// The shared pointer is taken by value and not stored, so this call's share is released when it
// ends.
void UserInterface::SetState(std::shared_ptr<UIState>) {
    Pending();
}

void UserInterface::Recalculate() {
    Pending();
}

} // namespace sod
