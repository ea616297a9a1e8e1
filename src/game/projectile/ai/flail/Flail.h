#pragma once

#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

enum class FlailPhase {
    Spinning = 0,
    Thrown = 1,
    Returning = 2,
    Unused = 3,
    HauledIn = 4,
    Rebounding = 5,
    Dropped = 6
};

/// Names for a flail's ai slots.
struct Flail {
    Projectile& ball;

    FlailPhase phase() const { return static_cast<FlailPhase>(ToInt(ball.ai[0])); }
    float& phaseSteps() const { return ball.ai[1]; }
    float& bounces() const { return ball.localAI[0]; }
    /// The flower shares this slot with its bounces.
    float& petalClock() const { return ball.localAI[0]; }
    float& spinSteps() const { return ball.localAI[1]; }

    /// Changes the phase and leaves its clock running.
    void Become(FlailPhase next) const {
        ball.ai[0] = static_cast<float>(next);
        ball.netUpdate = true;
    }

    void Enter(FlailPhase next) const {
        Become(next);
        phaseSteps() = 0;
    }
};

/// Ticks before a flail that is not spinning may hit the same creature again.
inline constexpr int kFlailHitCooldown = 10;

/// Bounces a flail whose velocity a tile has just changed from `lastVelocity`.
void AI_015_HandleMovementCollision(Projectile& projectile, Vector2& wetVelocity, Vector2 lastVelocity);

void AI_015_Flails_Dust(const Projectile& projectile, bool doFastThrowDust);

} // namespace sod::ProjectileAI
