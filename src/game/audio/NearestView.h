#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

/// The view from which something at that place is heard: of those on a shared screen, the one whose middle is nearest.
inline const LocalUserGameState& NearestView(Vector2 position) {
    const LocalUserGameState* nearest = &LocalUserGameState::Current();
    if (UserManagement::LocalUsers.Count() <= 1) {
        return *nearest;
    }
    const auto distance = [position](const LocalUserGameState& view) {
        const Vector2 halfScreen = Vector2(view.screenWidth, view.screenHeight) / 2;
        return view.gameMenu ? std::numeric_limits<float>::max()
                             : (view.screenPosition + halfScreen).DistanceSQ(position);
    };
    for (const auto& user : UserManagement::LocalUsers) {
        if (distance(*user->GameState) < distance(*nearest)) {
            nearest = user->GameState.get();
        }
    }
    return *nearest;
}

} // namespace sod
