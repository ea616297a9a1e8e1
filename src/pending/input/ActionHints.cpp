/*
 * Reports no controller mapping for any action, with an empty tag and KeyCode::None as its key.
 */
#include "input/ActionHints.h"

namespace sod {

bool ActionHints::HasControllerMapping(Action) {
    Pending();
    return false;
}

std::string ActionHints::ControllerTag(Action) {
    Pending();
    return {};
}

KeyCode ActionHints::FirstKey(Action) {
    Pending();
    return KeyCode::None;
}

} // namespace sod
