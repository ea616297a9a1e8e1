// What is let go at a celebration: doves, which climb away, and lanterns, which bob on the wind.

#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/Weather.h"

namespace sod::ProjectileAI {
namespace {

// Moves doves and lanterns through one entry point, which gives each a random first picture,
// animates it and then hands it to Climb or Bob by its type. Both fade out and are killed towards
// the end of their time.
void Climb(Projectile& dove) {
    dove.rotation = dove.velocity.X * 0.15f;
    dove.velocity.Y = Max(dove.velocity.Y - 0.025f, -3);
    dove.velocity.X = Clamp(dove.velocity.X, -5.0f, 5.0f);
}

void Bob(Projectile& lantern) {
    constexpr int kPeriod = 200;
    Glow(lantern, Vector3(1, 0.6f, 0.1f) * lantern.Opacity());
    lantern.rotation = lantern.velocity.X * 0.2f;
    float& rise = lantern.velocity.Y;
    // A fast launch is slowed by 1% a step; the clamp below would cut it to -1.5 at once.
    if (rise < -1) {
        rise *= 0.99f;
    } else {
        rise += std::sin(MathHelper::TwoPi * ToFloat(lantern.timeLeft % kPeriod) / kPeriod) * 0.25f;
        // Sinking faster than 0.5 is damped by a fifth, so 0.6 becomes 0.48, while rising is not.
        rise = Clamp(rise * (rise > 0.5f ? 0.8f : 1), -1.5f, 1.5f);
    }
    const float wind = Main::windSpeedCurrent;
    // In still air a wind of 0.1 is assumed, so lanterns still drift.
    lantern.velocity.X = Clamp(lantern.velocity.X + (wind == 0 ? 0.1f : wind) * 0.0525f, -2.0f, 2.0f);
}

} // namespace

void AI_166_Dove(Projectile& projectile) {
    constexpr int kFadingTicks = 90;
    const bool isLantern = projectile.type == ProjectileID::ReleaseLantern;
    if (FirstTime(projectile.localAI[0])) {
        projectile.frame = Main::rand().Next(4);
    }
    Animate(projectile, isLantern ? 7 : 5, 4);
    projectile.spriteDirection = projectile.velocity.X > 0 ? 1 : -1;
    if (isLantern) {
        Bob(projectile);
    } else {
        Climb(projectile);
    }
    if (projectile.timeLeft < kFadingTicks) {
        // At 3 a step an opaque projectile needs 85 steps to reach 255, which fits into the last
        // 90 ticks.
        projectile.alpha += 3;
        if (projectile.alpha >= kInvisible) {
            projectile.Kill();
        }
    }
}

} // namespace sod::ProjectileAI
