#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

/// Whether somebody who shares the screen has this place in view and has drawn already. What drawing throws off there,
/// such as a torch's sparks, is then in the world, and must not come twice.
inline bool IsInEarlierView(Vector2 position) {
    for (const auto& user : UserManagement::LocalUsers) {
        if (user.get() == LocalUser::Active) {
            return false;
        }
        const LocalUserGameState& view = *user->GameState;
        const Vector2 place = position - view.screenPosition;
        if (!view.gameMenu && !view.mapFullscreen && place.X >= 0 && place.Y >= 0 && place.X < view.screenWidth &&
            place.Y < view.screenHeight) {
            return true;
        }
    }
    return false;
}

} // namespace sod
