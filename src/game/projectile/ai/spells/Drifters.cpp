// Light things on the air: leaves, petals, spores and orbs.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Moves light airborne things, one step per call. AI_040 keeps leaves within a band of speeds,
// AI_041 spins petals, and AI_044 picks a flight by projectile type and then animates it at the
// pace chosen there. Ages and drifts are kept in the projectile's ai and localAI slots.
void FlyAsSpark(Projectile& spark) {
    spark.alpha += 20;
    if (spark.alpha > kInvisible) {
        spark.Kill();
    }
    if (OneIn(5)) {
        Emit(spark, {.type = DustID::Electric, .alpha = 150, .scale = 0.8f, .pace = 1.2f, .noGravity = true});
    }
    spark.rotation = spark.velocity.ToRotation();
    Glow(spark, {0.3f, 0.6f, 0.8f});
}

// Flies straight for 20 steps, then falls by 0.3 a step while its sideways speed fades. The sound
// belongs to age 0 and so plays once.
void FlyAsOrb(Projectile& orb) {
    float& age = orb.ai[0];
    if (age == 0) {
        SoundEngine::PlaySound(SoundID::Item8, orb.position);
    }
    if (++age > 20) {
        orb.velocity.X *= 0.98f;
        orb.velocity.Y += 0.3f;
    }
}

void FlyAsSpores(Projectile& cloud) {
    cloud.velocity *= 0.96f;
    cloud.alpha += 2;
    // From alpha 0, at 2 a step, the cloud passes 200 on its 101st step.
    if (cloud.alpha > 200) {
        cloud.Kill();
    }
}

} // namespace

/// Leaves, which keep an even speed and change their drift once.
void AI_040(Projectile& projectile) {
    constexpr float kNewDriftStep = 50;
    float& steps = projectile.localAI[0];
    float& age = projectile.localAI[1];
    // Leaves keep their first look for three steps. Setting the counter to 100 holds it above the
    // limit without letting it grow.
    if (++steps > 3) {
        steps = 100;
        FadeIn(projectile, 50);
    }
    Animate(projectile, 3, 5);

    Vector2& velocity = projectile.velocity;
    velocity += Vector2(projectile.ai[0], projectile.ai[1]);
    // On the 50th step the age is parked at 51, which fails this test from then on, so the drift
    // is rolled once. Each axis gets between -0.006 and 0.006.
    if (age <= kNewDriftStep && ++age == kNewDriftStep) {
        age = kNewDriftStep + 1;
        projectile.ai[0] = Main::rand().Next(-100, 101) * 0.00006f;
        projectile.ai[1] = Main::rand().Next(-100, 101) * 0.00006f;
    }
    // Nudges the speed, summed over both axes, into the band from 12 to 16: 18 becomes 17.1 and 10
    // becomes 10.5.
    velocity *= ManhattanLength(velocity) > 16 ? 0.95f : 1;
    velocity *= ManhattanLength(velocity) < 12 ? 1.05f : 1;
    projectile.rotation = velocity.ToRotation() + 3.14f;
}

/// Petals.
void AI_041(Projectile& projectile) {
    if (FirstTime(projectile.localAI[0])) {
        // Picks one of frames 0 to 2; nothing here animates the petal afterwards.
        projectile.frame = Main::rand().Next(3);
    }
    projectile.rotation += projectile.velocity.X * 0.01f;
}

/// Spores, orbs and the sparks of a spear.
void AI_044(Projectile& projectile) {
    // Types without a case below are just animated, at this pace.
    int stepsPerFrame = 6;
    switch (projectile.type) {
    case ProjectileID::ThunderSpearShot:
        stepsPerFrame = 3;
        FlyAsSpark(projectile);
        break;
    case ProjectileID::ChlorophyteOrb:
        FlyAsOrb(projectile);
        break;
    case ProjectileID::SporeCloud:
        FlyAsSpores(projectile);
        break;
    }
    Animate(projectile, stepsPerFrame);
}

} // namespace sod::ProjectileAI
