#pragma once

// The other projectiles of a kind, for those that push each other apart or replace each other.

#include "content/ids/Limits.h"
#include "game/entities/ProjectilePool.h"

namespace sod::ProjectileAI {

/// Calls `visit` for each other live projectile of the same owner and type.
template <class Visit>
void ForEachSibling(const Projectile& projectile, Visit visit) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& other = Main::projectile[slot];
        // Most are of another type, so that is asked first.
        if (other.type == projectile.type && other.owner == projectile.owner && other.active && &other != &projectile) {
            visit(other);
        }
    }
}

/// Of several, only the one with the most time left stays.
inline void KeepOnlyNewest(Projectile& projectile) {
    ForEachSibling(projectile, [&](const Projectile& other) {
        if (other.timeLeft > projectile.timeLeft) {
            projectile.Kill();
        }
    });
}

} // namespace sod::ProjectileAI
