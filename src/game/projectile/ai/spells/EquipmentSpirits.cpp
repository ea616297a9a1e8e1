// What worn things let out: a confusing brain, and spores that guard their owner and end as gas.

#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {
namespace {

// Moves three separate things: a brain that swells and fades, spores that drift and hunt, and the
// gas they leave. The spore routine is the fullest: it pulses, drifts, ages and then chases prey,
// with the counters for all this in the slots that Spore names. Spore holds a reference, so
// passing it by value still changes the one projectile.
struct Spore {
    static constexpr float kLife = 5400;
    Projectile& shot;

    float& age() const { return shot.ai[0]; }
    // Set to 1 once the life is over; nothing here sets it back.
    float& isSpent() const { return shot.ai[1]; }
    float& pulse() const { return shot.localAI[0]; }
    float& drift() const { return shot.localAI[1]; }
};

void Drift(Spore spore) {
    constexpr Vector2 kPushes[] = {{-0.002f, 0.002f}, {0.002f, -0.002f}, {-0.002f, -0.002f},
                                   {0.0f, 0.002f},    {0.002f, 0.0f},    {0.002f, 0.002f}};
    Projectile& shot = spore.shot;
    // Neighbouring identities get different pushes, so spores let out together spread apart.
    const Vector2 push = kPushes[shot.identity % 6];
    // The count runs from -180 to 60 and turns the push round below -60, about 120 steps each way,
    // so the drift roughly cancels out.
    if (++spore.drift() > 60) {
        spore.drift() = -180;
    }
    shot.velocity += spore.drift() >= -60 ? push : -push;
}

/// Far from its owner a spore wears off ever faster.
float WearAtDistance(float hundreds) {
    constexpr float kFactors[] = {1.1f, 1.2f, 1.3f, 1.4f, 1.5f, 1.6f, 1.7f};
    float limit = 4;
    for (const float factor : kFactors) {
        // Compares the already enlarged value with limits 4 to 10, so one factor can trigger the
        // next. At 600 pixels, 6 grows to 6.6, 7.92 and on to about 59; at 400 or less nothing
        // changes.
        if (hundreds > limit++) {
            hundreds *= factor;
        }
    }
    return hundreds;
}

void Age(Spore spore) {
    Projectile& shot = spore.shot;
    // A spent spore deals no damage, fades by 5 a step and is killed by its owner's machine. It
    // returns before the wear below.
    if (++spore.age() > Spore::kLife) {
        shot.damage = 0;
        spore.isSpent() = 1;
        shot.alpha = Min(shot.alpha + 5, kInvisible);
        if (shot.alpha == kInvisible && IsOwnedHere(shot)) {
            shot.Kill();
        }
        return;
    }

    const Player& owner = OwnerOf(shot);
    // At 200 pixels a spore ages 1 + 2 = 3 a step and lasts 1800 steps. Without the sac, the extra
    // 100 ends it within about 54.
    spore.age() += WearAtDistance(shot.Distance(owner.Center()) / 100) + (owner.sporeSac ? 0.0f : 100.0f);
    if (shot.alpha > 50) {
        shot.alpha = Max(50, shot.alpha - 10);
    }
}

} // namespace

// Fades in while growing, then flips ai[0] and fades out while shrinking, rising all the time.
// From alpha 255 the first part takes 37 steps and the second 84.
void AI_104_BrainOfConfusion(Projectile& projectile) {
    float& isFading = projectile.ai[0];
    if (isFading == 1) {
        projectile.scale *= 0.995f;
        projectile.alpha += 3;
        if (projectile.alpha >= 250) {
            projectile.Kill();
        }
    } else {
        projectile.scale *= 1.01f;
        projectile.alpha -= 7;
        if (projectile.alpha < 0) {
            projectile.alpha = 0;
            isFading = 1;
        }
    }
    Animate(projectile, 7, 4);
    projectile.velocity.X *= 0.97f;
    projectile.velocity.Y -= 0.03f;
}

void AI_105_SporeTrap(Projectile& projectile) {
    const Spore spore{projectile};
    Glow(projectile, Vector3(0.2f, 0.275f, 0.075f) * (projectile.scale * projectile.Opacity()));
    // Jumps from 90 to -90 and counts up again: 90 steps of shrinking, then 90 of growing, so the
    // scale returns to where it was.
    if (++spore.pulse() >= 90) {
        spore.pulse() *= -1;
    }
    projectile.scale += spore.pulse() >= 0 ? 0.003f : -0.003f;
    projectile.rotation += projectile.scale * 0.0025f;
    Drift(spore);
    Age(spore);

    // Looks through walls, as no line of sight is asked for.
    const int prey = FindPrey(projectile, {.range = 340, .measure = Measure::Manhattan, .sight = Sight::None});
    if (prey >= 0) {
        BlendVelocity(projectile, WithLength(Main::npc[prey].Center() - projectile.Center(), 4), 41);
    } else if (projectile.velocity.Length() > 0.2f) {
        projectile.velocity *= 0.98f;
    }
}

void AI_106_SporeGas(Projectile& projectile) {
    const Vector2 velocity = projectile.velocity;
    float& age = projectile.ai[0];
    // Spins by the sum of both speeds, in the sideways direction: (-3, 4) gives -7 * 0.02 = -0.14.
    projectile.rotation += (velocity.X + (velocity.X < 0 ? -1 : 1) * Abs(velocity.Y)) * 0.02f;
    projectile.velocity *= 0.98f;
    // For 59 steps the gas clears to alpha 80, then it fades by 5 a step until the owner's machine
    // kills it.
    if (++age < 60) {
        if (projectile.alpha > 80) {
            projectile.alpha = Max(80, projectile.alpha - 30);
        }
        return;
    }
    projectile.alpha = Min(projectile.alpha + 5, kInvisible);
    if (projectile.alpha == kInvisible && IsOwnedHere(projectile)) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
