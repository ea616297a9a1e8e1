#pragma once

#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

/// Names for a yoyo's ai slots.
struct Yoyo {
    Projectile& spool;

    /// Where it heads. No place has a negative X, which therefore says that it returns.
    float& goalX() const { return spool.ai[0]; }
    float& goalY() const { return spool.ai[1]; }
    float& age() const { return spool.localAI[0]; }
    float& stepsSinceSpark() const { return spool.localAI[1]; }

    Vector2 Goal() const { return {goalX(), goalY()}; }
    bool IsReturning() const { return goalX() < 0; }
    void HeadFor(Vector2 goal) const {
        goalX() = goal.X;
        goalY() = goal.Y;
        spool.netUpdate = true;
    }
};

} // namespace sod::ProjectileAI
