// The straight shots of swords and tridents, which breathe: they fade and shrink, then return.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Flies straight shots that hold steady at first and then pulse, fading as they shrink and
// clearing as they grow. AI_027 counts the age in `localAI[1]` up to `kSteadySteps`; from then on
// each step calls ShedLateTrail and Breathe instead of counting. The glitter of two beam types
// waits for the age to pass `kTrailStart`. SpeedUp sets the age of the hostile trident itself, so
// it runs before the counting and makes that shot pulse sooner.
constexpr float kTrailStart = 7;
constexpr float kSteadySteps = 15;

struct Beam {
    Projectile& shot;

    float& isHeard() const { return shot.ai[1]; }
    // 0 while the beam fades and shrinks, 1 while it comes back. Breathe flips it at either end.
    float& isReturning() const { return shot.localAI[0]; }
    /// In steps, up to `kSteadySteps`.
    float& age() const { return shot.localAI[1]; }
};

/// The place of a beam's trail, that many steps behind it.
DustArea Behind(const Projectile& shot, float steps) {
    return {shot.position - shot.velocity * steps + Vector2(2, 2), 8, 8};
}

/// The enemies' trident gathers speed, and a streak leads back to where it was thrown.
void SpeedUp(Beam beam) {
    constexpr float kSpeedingSteps = 30;
    Projectile& shot = beam.shot;
    // With a counter that starts at 0 this holds for 29 steps, and 1.125 to the 29th power makes
    // the trident about 30 times as fast.
    if (++shot.ai[0] < kSpeedingSteps) {
        shot.velocity *= 1.125f;
    }
    if (beam.age() >= 5) {
        return;
    }
    // Doubles as the mark that the streak is drawn: the age only grows after this, so the check
    // above stops a second one.
    beam.age() = 5;
    for (int i = 5; i < 25; i++) {
        // The dust lies 480 velocities back at i = 5 and 100 back at i = 24. As the divisor grows
        // the gaps shrink, so the streak is densest at its near end.
        Emit({shot.position - shot.velocity * (30.0f / ToFloat(i)) * 80, 8, 8}, {.type = DustID::Shadowflame,
                                                                                 .speed = shot.oldVelocity,
                                                                                 .alpha = 100,
                                                                                 .scale = 0.9f,
                                                                                 .pace = 0.25f,
                                                                                 .push = shot.velocity * -5});
    }
}

void ShedGlitter(const Projectile& shot) {
    const int type = Main::rand().NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic});
    Emit(Behind(shot, 4), {.type = type, .alpha = 100, .scale = 1.25f, .pace = 0.1f});
}

void ShedHavenLight(const Projectile& shot) {
    const DustLook light{
        .type = DustID::Haven, .speed = shot.oldVelocity, .alpha = 100, .scale = 1.25f, .pace = -0.25f};
    Emit(Behind(shot, 4), light);
    // A second mote half a step further back fills the gap between the motes of two steps.
    Emit(Behind(shot, 4), light).position -= shot.velocity * 0.5f;
}

void ShedLateTrail(const Projectile& shot) {
    DustLook look{.speed = shot.oldVelocity, .alpha = 100, .pace = -0.25f};
    // Types not named here shed nothing late in their flight, though they still breathe.
    switch (shot.type) {
    case UnholyTridentFriendly:
    case UnholyTridentHostile:
        look.type = DustID::Shadowflame;
        look.scale = 0.6f;
        Emit({shot.position + Vector2(0, 4), 8, 8}, look);
        break;
    case ProjectileID::SwordBeam:
        look.type = DustID::YellowTorch;
        look.scale = 1.5f;
        look.noGravity = true;
        Emit(Behind(shot, 5), look);
        break;
    }
}

void Breathe(Beam beam) {
    Projectile& shot = beam.shot;
    // From an alpha of 0 the ninth step reaches 270 and turns the beam round, with 0.18 lost from
    // its scale. The scale returns to its old value only if the way back takes as many steps, so
    // the two rates must be changed together.
    if (beam.isReturning() == 0) {
        shot.scale -= 0.02f;
        shot.alpha += 30;
        if (shot.alpha >= 250) {
            shot.alpha = kInvisible;
            beam.isReturning() = 1;
        }
    } else if (beam.isReturning() == 1) {
        shot.scale += 0.02f;
        shot.alpha -= 30;
        if (shot.alpha <= 0) {
            shot.alpha = 0;
            beam.isReturning() = 0;
        }
    }
}

} // namespace

void AI_027(Projectile& projectile) {
    const Beam beam{projectile};
    if (projectile.type == UnholyTridentHostile) {
        SpeedUp(beam);
    }
    if (projectile.type == EnchantedBeam && beam.age() > kTrailStart) {
        ShedGlitter(projectile);
    }
    if (projectile.type == HavenBeam && beam.age() > kTrailStart) {
        ShedHavenLight(projectile);
    }
    if (beam.age() < kSteadySteps) {
        beam.age()++;
    } else {
        ShedLateTrail(projectile);
        Breathe(beam);
    }

    if (FirstTime(beam.isHeard())) {
        SoundEngine::PlaySound(projectile.type == HavenBeam ? SoundID::Item60 : SoundID::Item8, projectile.position);
    }
    if (projectile.type == NightBeam) {
        // This beam spins the way it flies, while the others point along their path with an eighth
        // of a turn added.
        projectile.spriteDirection = projectile.direction;
        projectile.rotation += ToFloat(projectile.direction) * 0.4f;
    } else {
        PointAlongFlight(projectile, 0.785f);
    }
    LimitFallSpeed(projectile);
}

} // namespace sod::ProjectileAI
