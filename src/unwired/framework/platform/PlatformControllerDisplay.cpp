/*
 * Chooses the buttons to show by whether there is an active user with an active controller; no
 * user counts as no controller.
 */
#include "unwired/framework/platform/PlatformControllerDisplay.h"

#include "framework/platform/users/LocalUser.h"

namespace sod {

ControllerDisplayState PlatformControllerDisplay::DisplayedController() {
    const bool hasController = LocalUser::Active != nullptr && LocalUser::Active->ActiveController;
    return hasController ? ControllerDisplayState::Controller_XBO : ControllerDisplayState::Controller_None;
}

} // namespace sod
