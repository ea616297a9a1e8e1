/*
 * Holds the shared input profile and answers the related mode checks with false.
 */
#include "input/PlayerInputProfile.h"

namespace sod {

PlayerInputProfile& PlayerInput::CurrentProfile() {
    Pending();
    // Built on the first call and then shared, so a change by one caller reaches all.
    static PlayerInputProfile profile;
    return profile;
}

bool PlayerInput::GrappleAndInteractAreShared() {
    Pending();
    return false;
}

bool PlayerInput::InBuildingMode() {
    Pending();
    return false;
}

bool PlayerInput::IgnoreMouseInterface() {
    Pending();
    return false;
}

} // namespace sod
