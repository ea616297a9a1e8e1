// Bolts of frost and runes: nothing but a dense trail, and a sound as they set out.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// One row of the trail table: the projectile type it applies to, how many dusts go out per step,
// and which dust they are.
struct FrostTrail {
    int type;
    int count;
    int dust;
};

// TrailFrost walks all the rows without stopping at a match, so a type listed twice would get both
// trails. A type with no row leaves no frost trail.
constexpr FrostTrail kFrostTrails[] = {
    {IceBolt, 2, DustID::FrostBolt},
    {FrostBoltSword, 3, DustID::FrostBolt},
    {FrostBlastHostile, 3, DustID::FrostBolt},
    {FrostBoltStaff, 3, DustID::FrostBolt},
    {FrostBlastFriendly, 3, DustID::FrostHydra},
};

void TrailFrost(const Projectile& bolt) {
    for (const FrostTrail& trail : kFrostTrails) {
        if (trail.type == bolt.type) {
            Emit(trail.count, bolt,
                 {.type = trail.dust,
                  .speed = bolt.velocity,
                  .alpha = 50,
                  .scale = 1.2f,
                  .pace = 0.3f,
                  .noGravity = true});
        }
    }
}

void TrailWater(const Projectile& spit) {
    for (int i = 0; i < 3; i++) {
        // Next leaves out its upper bound, so alpha runs from 0 to 100 and scale from 0.8 to 1.39.
        const int alpha = Main::rand().Next(101);
        const float scale = 1 + Main::rand().Next(-20, 40) * 0.01f;
        Emit(spit, {.type = DustID::IcyWater,
                    .speed = spit.velocity,
                    .alpha = alpha,
                    .scale = scale,
                    .pace = 0.3f,
                    .noGravity = true});
    }
}

void TrailRunes(const Projectile& blast) {
    for (int i = 0; i < 6; i++) {
        Dust& rune = Emit(blast, {.type = DustID::Rune, .speed = blast.velocity, .alpha = 100, .noGravity = true});
        // These factors are rolled after Emit, so they multiply whatever it gave the dust: speed
        // by 0.1 to 0.4, size by 1 to 1.4.
        rune.velocity *= 0.1f + Main::rand().Next(4) * 0.1f;
        rune.scale *= 1 + Main::rand().Next(5) * 0.1f;
    }
}

void TrailSparks(Projectile& fireball) {
    float& age = fireball.localAI[0];
    // Sparks wait until the count reaches 5, then come on steps where timeLeft divides by three.
    // Setting the count back to 5 at each spark keeps it from climbing for the whole flight while
    // the test stays true.
    if (++age >= 5 && fireball.timeLeft % 3 == 0) {
        age = 5;
        const float scale = 0.35f + Main::rand().Next(-5, 5) * 0.01f;
        Emit(fireball, {.type = DustID::Fireworks,
                        .speed = fireball.velocity,
                        .scale = scale,
                        .pace = 0,
                        .push = fireball.velocity * 1.5f,
                        .noGravity = true});
    }
    Animate(fireball, 7);
}

void BurstIntoFlight(const Projectile& fireball) {
    for (int i = 0; i < 10; i++) {
        const float scale = 0.4f + Main::rand().Next(-20, 40) * 0.01f;
        // The velocity Emit gave is overwritten: each spark leaves at half the fireball's
        // velocity, turned by its own random angle, so the ten spread out around the line of
        // flight.
        Emit(fireball,
             {.type = DustID::Fireworks, .speed = fireball.velocity, .scale = scale, .pace = 0, .noGravity = true})
            .velocity = Utils::RotatedByRandom(fireball.velocity * 0.5f, 0.5);
    }
}

} // namespace

void AI_028(Projectile& projectile) {
    const bool isFireball = projectile.type == HoundiusShootiusFireball;
    if (isFireball) {
        TrailSparks(projectile);
    } else if (projectile.type == IcewaterSpit) {
        TrailWater(projectile);
    } else if (projectile.type == RuneBlast) {
        TrailRunes(projectile);
    } else {
        // Everything not named above lands here, so a new frost bolt needs a row in kFrostTrails
        // and no branch of its own.
        TrailFrost(projectile);
    }

    // ai[1] is the flag for the launch effects. The fireball keeps its spark count in localAI[0],
    // so the two don't disturb each other.
    if (FirstTime(projectile.ai[1])) {
        if (isFireball) {
            BurstIntoFlight(projectile);
        }
        SoundEngine::PlaySound(isFireball ? SoundID::Item60 : SoundID::Item28, projectile.position);
    }
}

} // namespace sod::ProjectileAI
