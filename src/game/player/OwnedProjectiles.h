#pragma once

#include "content/ids/Limits.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"

namespace sod {

/// Calls `visit` with each of the player's active projectiles, in slot order.
template <class Visitor>
void ForEachOwnedProjectile(const Player& player, Visitor visit) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& projectile = Main::projectile[slot];
        if (projectile.active && projectile.owner == player.whoAmI) {
            visit(projectile);
        }
    }
}

} // namespace sod
