// Short bursts on the spot: the swipe of the zoologist's claws, and the sparkle of the princess's weapon.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/Hsl.h"
#include "game/state/TypeProperties.h"

namespace sod::ProjectileAI {
namespace {

// Drives two brief effects from state kept on the projectile itself. The strike brakes, faces its
// motion and runs through its frames. The sparkle counts its age up to kLife and derives its
// opacity and the sizes of two rings from it on each step. ShedSparkles has to come last, because
// it tints its sparks with that opacity and places them by that scale.
struct Sparkle {
    static constexpr float kLife = 60;
    Projectile& burst;

    float& age() const { return burst.ai[0]; }
    /// Of the second, slower ring.
    float& innerScale() const { return burst.localAI[0]; }
    float Radius() const { return burst.scale * ToFloat(burst.width) / 2; }
};

/// Grows fast and then slowly. `share` goes from 0 to 1.
float Grow(float share) {
    // The fourth power of what is left makes the growth level off. Sizes run from 0.4 to 1, and
    // half way through it is already 0.96.
    const float rest = (1 - share) * (1 - share);
    return (1 - rest * rest) * 0.6f + 0.4f;
}

void Request(const Projectile& burst, Vector2 place, Vector2 velocity) {
    ParticleOrchestrator::RequestParticleSpawn(/*clientOnly=*/true, ParticleOrchestraType::PrincessWeapon,
                                               {.PositionInWorld = place, .MovementVector = velocity}, burst.owner);
}

/// Sparks that run along the ring, with a white core.
void ShedOnRing(Sparkle sparkle, Color color, float side) {
    const Projectile& burst = sparkle.burst;
    const Vector2 out = Main::rand().NextVector2Unit();
    // A quarter turn from the outward direction gives the tangent; `side` of 1 or -1 picks which
    // way round the ring the spark runs.
    const Vector2 along = out.RotatedBy(ToDouble(MathHelper::PiOver2 * side));
    const Vector2 place = burst.Center() + out * sparkle.Radius() + along * 6;
    Dust& spark = Emit(place, {.type = DustID::RainbowMk2,
                               .color = color,
                               .pace = 0,
                               .push = along * (2 * burst.scale) + burst.velocity * 0.5f,
                               .place = place,
                               .size = 0.3f * burst.scale,
                               .fadeIn = 1.2f * burst.scale * Main::rand().NextFloat(),
                               .noGravity = true});
    // The white copy is made only for a spark that was accepted, so no core shows without its
    // color.
    if (spark.dustIndex != Dust::Refused) {
        Dust::CloneDust(spark).color = Color::White;
    }
}

void ShedSparkles(Sparkle sparkle) {
    const Projectile& burst = sparkle.burst;
    const float share = sparkle.age() / Sparkle::kLife;
    const Color color = Main::hslToRgb(0.92f, 1, 0.5f) * burst.Opacity();
    for (const float side : {1.0f, -1.0f}) {
        // Each way round gets three tries at even odds, 1.5 sparks a step on average, until about
        // step 54.
        for (int i = 0; i < 3 && share < 0.9f; i++) {
            if (OneIn(2)) {
                ShedOnRing(sparkle, color, side);
            }
        }
    }
    if (share < 0.95f && OneIn(4)) {
        Request(burst, burst.Center() + Main::rand().NextVector2Unit() * sparkle.Radius(), burst.velocity);
    }
    // Age rises by exactly 1 a step, so equality holds once. Four directions at two speeds send
    // out eight particles.
    if (sparkle.age() == 50) {
        for (int quarter = 0; quarter < 4; quarter++) {
            const Vector2 way = Utils::ToRotationVector2(ToFloat(quarter) * MathHelper::PiOver2);
            Request(burst, burst.Center(), way);
            Request(burst, burst.Center(), way * 2);
        }
    }
}

} // namespace

void AI_183_ZoologistStrike(Projectile& projectile) {
    // A fifth of the speed is left each step: 10 becomes 2, then 0.4. Vertical motion is dropped.
    projectile.velocity = {projectile.velocity.X * 0.2f, 0};
    projectile.direction = projectile.spriteDirection = projectile.velocity.X < 0 ? -1 : 1;
    // Stops on the last frame instead of starting over.
    projectile.frame = Min(projectile.frame + 1, Main::projFrames[projectile.type] - 1);
}

void AI_186_PrincessWeapon(Projectile& projectile) {
    const Sparkle sparkle{projectile};
    if (++sparkle.age() >= Sparkle::kLife) {
        projectile.Kill();
        return;
    }
    const float age = sparkle.age();
    projectile.SetOpacity(Utils::Remap(age, 0, Sparkle::kLife, 1, 0));
    // Shrinking starts at step 45 and is squared to begin gently: at step 54 the share is 0.6,
    // which leaves 0.64 of the size.
    const float collapse = Utils::Remap(age, 45, Sparkle::kLife, 0, 1);
    projectile.scale = (1 - collapse * collapse) * Grow(age / Sparkle::kLife);
    // The second ring waits at 0.4 of full size until step 20 and then grows, so it lags behind
    // the first; both collapse together.
    sparkle.innerScale() = (1 - collapse * collapse) * Grow(Utils::Remap(age, 20, Sparkle::kLife, 0, 1));
    ShedSparkles(sparkle);
}

} // namespace sod::ProjectileAI
