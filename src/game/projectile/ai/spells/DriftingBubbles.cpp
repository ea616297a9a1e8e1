// Bubbles: they slow down, and the toxic ones rise.

#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

// Moves three kinds of bubble, each with its own routine and its own use of the ai slots. All of
// them fade in and lose speed, though toxic ones gain speed upwards after a while.
void AI_072_Bubble(Projectile& projectile) {
    float& size = projectile.ai[1];
    if (++projectile.localAI[0] > 3) {
        projectile.alpha = Max(50, projectile.alpha - 25);
    }
    projectile.velocity *= 0.96f;
    // A size of 0 means none was given: one from 0.6 to 1.2 is rolled and a net update is asked
    // for.
    if (size == 0) {
        size = Main::rand().Next(60, 121) / 100.0f;
        projectile.netUpdate = true;
    }
    // A size handed in at the spawn may lie outside the range, so it is clamped before it sets
    // scale and hitbox.
    size = Clamp(size, 0.6f, 1.2f);
    projectile.scale = size;
    projectile.Resize(ToInt(size * 14), ToInt(size * 14));
}

/// Turns towards the way its owner aimed, and bursts into shots there.
void AI_078_Xenopopper(Projectile& projectile) {
    const float aim = projectile.ai[0];
    FadeIn(projectile, 30);
    // Wrapping takes the short way round: an aim of 3 and a heading of -3 differ by 6, which
    // becomes about -0.28. A twentieth of that is turned per step.
    const float turn = MathHelper::WrapAngle(aim - projectile.velocity.ToRotation());
    projectile.velocity = projectile.velocity.RotatedBy(ToDouble(turn * 0.05f)) * 0.96f;
    PointAlongFlight(projectile, -MathHelper::PiOver2);
    if (IsOwnedHere(projectile)) {
        projectile.timeLeft = Min(projectile.timeLeft, 60);
    }
}

void AI_095_ToxicBubble(Projectile& projectile) {
    constexpr float kFastestRise = -8;
    Vector2& velocity = projectile.velocity;
    float& ticksAdrift = projectile.ai[0];
    float& ticksUnseen = projectile.localAI[0];
    if (ticksUnseen <= 2) {
        ticksUnseen++;
    } else {
        projectile.alpha = Max(100, projectile.alpha - 20);
    }

    // Drifts for 31 steps before it starts to rise.
    if (ticksAdrift <= 30) {
        ticksAdrift++;
    } else {
        if (velocity.Y > kFastestRise) {
            velocity.Y -= 0.05f;
        }
        velocity.X *= 0.98f;
    }
    projectile.rotation = velocity.X * 0.1f;

    // Water adds to the rise above: a fall is braked first, then up to 0.2 more lift is given, and
    // sideways speed fades faster.
    if (projectile.wet) {
        if (velocity.Y > 0) {
            velocity.Y *= 0.98f;
        }
        if (velocity.Y > kFastestRise) {
            velocity.Y -= 0.2f;
        }
        velocity.X *= 0.94f;
    }
}

} // namespace sod::ProjectileAI
