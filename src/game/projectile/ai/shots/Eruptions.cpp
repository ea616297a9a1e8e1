// What bursts out of the ground: spikes and fire. Also the flaming pumpkin that flies at a player.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

// Behaviours that run one step per call and keep their state in the projectile itself.
// AI_157_SharpTears picks one of two trait tables by type, throws dust on its first step, then
// grows and fades by the step count in ai[0]. AI_189_Volcano also counts in ai[0]: a blast when
// the count reaches 1, flames on each step but the last, and the end of its animation kills it.
// AI_194_HorsemanPumpkin reads ai[0] as a player slot instead and steers toward that player.
struct SpikeTraits {
    float life;
    float growsUntil;
    float fadesFrom;
    int dustWhileFading;
    int dust;
    float dustPace;
    int looks;
    int burst;
    const LegacySoundStyle* sound;
};

// Growth stops and fading starts at the same step, 10, so this spike never stands still. The thorn
// below grows through step 19, holds from 20 to 29 and fades from 30.
const SpikeTraits kIceSpike{20, 10, 10, 0, DustID::Cloud, 0.75f, 5, 5, &SoundID::RuruzedivIceAttack};
const SpikeTraits kThorn{35, 20, 30, 2, DustID::Blood, 1, 6, 30, &SoundID::Item60};

float RandomIn(float lowest, float highest) {
    return lowest + Main::rand().NextFloat() * (highest - lowest);
}

// The scale is set after creation, and the mote is returned so that a caller can still change it,
// as BreakGround does with fadeIn.
Dust& SpikeDust(const Projectile& spike, const SpikeTraits& traits, Vector2 velocity) {
    const Vector2 place = spike.Center() + Main::rand().NextVector2Circular(24, 24);
    Dust& mote = Dust::NewDustPerfect(place, traits.dust, velocity);
    mote.scale = RandomIn(0.8f, 1.3f);
    return mote;
}

// Throws two rounds of traits.burst motes, so 60 for the thorn and 10 for the ice spike. Both
// scale with the spike's velocity, which AI_157_SharpTears never changes: here it serves as
// direction and strength.
void BreakGround(Projectile& spike, const SpikeTraits& traits) {
    spike.rotation = spike.velocity.ToRotation();
    spike.frame = Main::rand().Next(traits.looks);
    for (int left = traits.burst; left > 0; --left) {
        SpikeDust(spike, traits,
                  spike.velocity * traits.dustPace * RandomIn(0.2f, 0.7f) +
                      Main::rand().NextVector2Circular(0.5f, 0.5f));
    }
    for (int left = traits.burst; left > 0; --left) {
        const Vector2 stray = Main::rand().NextVector2Circular(2, 2);
        SpikeDust(spike, traits, stray + spike.velocity * traits.dustPace * RandomIn(0.2f, 0.5f)).fadeIn = 1;
    }
    SoundEngine::PlaySound(*traits.sound, spike.Center());
}

// Alpha runs against opacity: 255 is invisible, so a positive share fades out and a negative one
// fades in. A share of 0.2 adds about 51 to alpha, and the clamp keeps the result between 0 and
// 255.
void Fade(Projectile& projectile, float by) {
    projectile.alpha = ToInt(Clamp((projectile.alpha / 255.0f + by) * 255, 0, 255));
}

// Turns the heading to either side by up to the given angle. The heading keeps its length, so
// slowest and fastest are multiples of it and not speeds in themselves.
Vector2 Fan(Vector2 heading, float widest, float slowest, float fastest) {
    return heading.RotatedBy(ToDouble(Main::rand().NextFloatDirection() * widest)) * RandomIn(slowest, fastest);
}

int RandomFlame() {
    return Main::rand().NextFromList({DustID::Torch, DustID::SolarFlare, DustID::OrangeTorch});
}

void Explode(const Projectile& eruption) {
    constexpr float kWidth = MathHelper::PiOver4 * 0.6f;
    for (int left = 20; left > 0; --left) {
        Dust::NewDustPerfect(eruption.Center() + Main::rand().NextVector2Circular(8, 8), RandomFlame(),
                             Fan(eruption.velocity, kWidth, 2, 7), 200, {}, RandomIn(1, 2));
    }
    // One draw sets both kinds of smoke: 3 to 6 gore clouds, and five times as many smoke motes,
    // 15 to 30.
    const int clouds = Main::rand().Next(3, 7);
    for (int left = clouds * 5; left > 0; --left) {
        Emit(eruption.Center(), {.type = DustID::Smoke,
                                 .alpha = 50,
                                 .pace = 0,
                                 .push = Fan(eruption.velocity, kWidth, 2, 7) * 3,
                                 .noGravity = true});
    }
    for (int left = clouds; left > 0; --left) {
        // The random offset of 0 to 2 needs the three smoke gores to have consecutive ids.
        Gore::NewGore(eruption.Center() - Vector2(16, 16), Fan(eruption.velocity, kWidth, 0, 4),
                      GoreID::Smoke1 + Main::rand().Next(3));
    }
}

void Burn(const Projectile& eruption) {
    for (int left = 2; left > 0; --left) {
        // Two tries, each dropped one time in three, give 0 to 2 flames per step.
        if (OneIn(3)) {
            continue;
        }
        const Vector2 velocity = Fan(eruption.velocity, MathHelper::PiOver4, 1.5f, 3.5f);
        Dust& flame = Dust::NewDustPerfect(eruption.Center() + velocity * 10, DustID::Torch, velocity, 90, {}, 2.5f);
        flame.fadeIn = 1;
        // Half the flames become small sparks without light, at scale 2.5 * 0.3 = 0.75, and keep
        // their gravity. The others float and drift slowly back toward the vent they were placed
        // ahead of.
        if (OneIn(2)) {
            flame.noLight = true;
            flame.scale *= 0.3f;
            flame.fadeIn = 0.4f;
        } else {
            flame.noGravity = true;
            flame.velocity *= -0.25f;
        }
    }
    for (int left = 2; left > 0; --left) {
        if (OneIn(2)) {
            const Vector2 velocity = Fan(eruption.velocity, MathHelper::PiOver4 / 2, 1, 3) * Vector2(0.6f, 1.5f);
            Dust::NewDustPerfect(eruption.Center(), RandomFlame(), velocity, 200, {}, RandomIn(1, 2));
        }
    }
}

/// Speeds up toward a goal along one axis.
void Steer(float& speed, float way, float topSpeed) {
    // The step is a fixed 0.4 however far the goal is, so turning from 4 to -4 takes 20 steps. The
    // clamp also cuts down a speed that was above the top already.
    speed = Clamp(speed + SignOf(way) * 0.4f, -topSpeed, topSpeed);
}

} // namespace

void AI_157_SharpTears(Projectile& projectile) {
    const bool isThorn = projectile.type == ProjectileID::SharpTears;
    const SpikeTraits& traits = isThorn ? kThorn : kIceSpike;
    // The count is read before it goes up, so the first step has age 0 when ai[0] starts at 0.
    const float age = projectile.ai[0]++;
    if (FirstTime(projectile.localAI[0])) {
        BreakGround(projectile, traits);
    }
    const bool grows = age < traits.growsUntil;
    const bool fades = age >= traits.fadesFrom;
    if (grows) {
        Fade(projectile, -0.1f);
        // The size follows the opacity just set by Fade, so the spike swells as it appears. It is
        // written only while growing, which leaves a fading spike at its last size. ai[1] is the
        // full size, held to 0 to 2.
        projectile.scale = Clamp(projectile.ai[1], 0, 2) * projectile.Opacity();
    }
    if (fades) {
        Fade(projectile, 0.2f);
    }
    // Despite its name, dustWhileFading counts while the spike grows as well. Only the pause
    // between the two is without dust.
    for (int left = grows || fades ? traits.dustWhileFading : 0; left > 0; --left) {
        SpikeDust(projectile, traits, projectile.velocity * RandomIn(0.2f, 0.5f));
    }
    if (age >= traits.life) {
        projectile.Kill();
    }
    if (isThorn) {
        Glow(projectile, Vector3(0.5f, 0.1f, 0.1f) * projectile.scale);
    }
}

void AI_189_Volcano(Projectile& projectile) {
    if (projectile.soundDelay == 0) {
        // The -1 keeps this test from passing again, so the sound plays once.
        projectile.soundDelay = -1;
        SoundEngine::PlaySound(SoundID::Siege_ExplosiveTrapExplode, projectile.Center());
    }
    const float age = projectile.ai[0];
    // The first factor brings it in over ages 0 to 2, the second takes it out from 6 to 10. At age
    // 8 the second is 0.5, which gives an alpha of about 127.
    projectile.alpha = ToInt((1 - Utils::Remap(age, 0, 2, 0, 1) * Utils::Remap(age, 6, 10, 1, 0)) * 255);
    projectile.scale = age / 15 + 1;
    // Five frames of two steps each make a life of ten steps when the counters start at 0. The
    // return keeps the tenth from adding flames.
    if (++projectile.frameCounter >= 2) {
        projectile.frameCounter = 0;
        if (++projectile.frame >= 5) {
            projectile.Kill();
            return;
        }
    }
    if (++projectile.ai[0] == 1) {
        Explode(projectile);
    }
    Burn(projectile);
}

void AI_194_HorsemanPumpkin(Projectile& projectile) {
    const int target = ToInt(projectile.ai[0]);
    Vector2 way;
    // The slot is checked before it is used as an index. Without a living, active player there,
    // way keeps its default value.
    if (target >= 0 && target < Main::maxPlayers) {
        if (const Player& player = Main::player[target]; player.active && !player.dead) {
            way = player.Center() - projectile.Center();
        }
    }
    // Within 30 units of the player's height the vertical speed is left alone, so the pumpkin
    // doesn't bob up and down around it.
    if (Abs(way.Y) >= 30) {
        Steer(projectile.velocity.Y, way.Y, 5);
    }
    Steer(projectile.velocity.X, way.X, 4);
    projectile.rotation = projectile.velocity.ToRotation();
    projectile.spriteDirection = projectile.velocity.X < 0 ? -1 : 1;
    // Appears over about 30 steps, then loses a tenth of its opacity on each step once timeLeft is
    // 5 or less.
    Fade(projectile, projectile.timeLeft > 5 ? -1 / 30.0f : 0.1f);
    if (!OneIn(3)) {
        Emit(projectile, {.type = DustID::Torch,
                          .pace = 0,
                          .push = projectile.velocity,
                          .size = 0.6f,
                          .fadeIn = 1.1f,
                          .noGravity = true,
                          .noLight = true});
    }
}

} // namespace sod::ProjectileAI
