#pragma once

#include "game/entities/OwnPlayers.h"
#include "game/entities/Projectile.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

/// Whether it is in or near somebody's view, and so worth throwing things off.
inline bool IsNearScreen(const Projectile& projectile) {
    return AnyOwnPlayer([&](const Player&) {
        constexpr int kMargin = 200;
        const Point corner = Main::screenPosition().ToPoint();
        return projectile.Hitbox().Intersects({corner.X - kMargin, corner.Y - kMargin,
                                               Main::screenWidth() + 2 * kMargin, Main::screenHeight() + 2 * kMargin});
    });
}

} // namespace sod
