#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

/// In world pixels.
inline Vector2 MiddleOf(const LocalUserGameState& view) {
    return view.screenPosition + Vector2(view.screenWidth, view.screenHeight) / 2;
}

/// The view from which something at that place is heard: of those on a shared screen, the one whose middle is nearest.
inline const LocalUserGameState& NearestView(Vector2 position) {
    const LocalUserGameState* nearest = &LocalUserGameState::Current();
    if (UserManagement::LocalUsers.Count() <= 1) {
        return *nearest;
    }
    const auto distance = [position](const LocalUserGameState& view) {
        return view.gameMenu ? std::numeric_limits<float>::max() : MiddleOf(view).DistanceSQ(position);
    };
    for (const auto& user : UserManagement::LocalUsers) {
        if (distance(*user->GameState) < distance(*nearest)) {
            nearest = user->GameState.get();
        }
    }
    return *nearest;
}

} // namespace sod
