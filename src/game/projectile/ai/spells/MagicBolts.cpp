// Balls of fire, frost and water: they spin, leave a trail and, but for a few, fall after a while.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/Pulses.h"
#include "game/state/WorldModes.h"

namespace sod::ProjectileAI {
namespace {

void TrailWater(Projectile& bolt) {
    const DustArea core = DustArea(bolt).Grown(-4);
    EmitBehind(bolt, 5, core,
               {.type = DustID::WaterMagic,
                .alpha = 100,
                .scale = 1.2f,
                .pace = 0.1f,
                .push = bolt.velocity * 0.1f,
                .noGravity = true});
    // A smaller dust now and then, thrown with half the bolt's velocity and, unlike the others,
    // not exempt from gravity.
    if (OneIn(5)) {
        Emit(core,
             {.type = DustID::WaterMagic, .alpha = 100, .scale = 0.6f, .pace = 0.25f, .push = bolt.velocity * 0.5f});
    }
}

void TrailCursedFlame(Projectile& bolt) {
    // The area is shifted by one step of velocity, so the flame appears where the bolt is heading.
    Emit(DustArea(bolt).Moved(bolt.velocity), {.type = DustID::CursedTorch,
                                               .speed = bolt.velocity,
                                               .alpha = 100,
                                               .scale = bolt.scale * 3,
                                               .noGravity = true});
}

// The trail of each type that kTrails doesn't list. Only the frost ball gets ice dust, and only a
// Fireball in a getGoodWorld world gets dust without light.
void TrailEmbers(Projectile& bolt) {
    Emit(2, bolt,
         {.type = bolt.type == ProjectileID::BallofFrost ? DustID::IceTorch : DustID::Torch,
          .speed = bolt.velocity * 0.2f,
          .alpha = 100,
          .scale = 2,
          .pace = 0.3f,
          .noGravity = true,
          .noLight = bolt.type == ProjectileID::Fireball && Main::getGoodWorld});
}

void GlowInAllColours(Projectile& cat) {
    // Lifts and halves each channel, so that 0 becomes 0.25 and 1 becomes 0.75. The light changes
    // its hue but never goes out.
    Glow(cat, (Main::DiscoColor().ToVector3() + Vector3(0.5f)) * 0.5f);
}

// Maps a projectile type to its trail, with TrailEmbers as the default. A new type that shares
// AI_008 therefore leaves embers until it is given an entry here.
constexpr auto kTrails = ProjectileID::Sets::Factory.CreateGroupedSet<void (*)(Projectile&)>(
    TrailEmbers, {
                     {TrailWater, {ProjectileID::WaterBolt}},
                     {TrailCursedFlame, {ProjectileID::CursedFlameFriendly, ProjectileID::CursedFlameHostile}},
                     {GlowInAllColours, {ProjectileID::Meowmere}},
                 });

// For these types AI_008 doesn't advance the age, so the pull that starts at 20 isn't reached by
// waiting.
bool StaysAloft(const Projectile& bolt) {
    return bolt.type == ProjectileID::WaterBolt || bolt.type == ProjectileID::CursedFlameHostile ||
           bolt.type == ProjectileID::Fireball;
}

} // namespace

void AI_008(Projectile& projectile) {
    const bool cast = projectile.type == ProjectileID::Fireball || projectile.type == ProjectileID::CursedFlameHostile;
    if (cast && FirstTime(projectile.localAI[0])) {
        SoundEngine::PlaySound(SoundID::Item20, projectile.position);
    }
    // Runs before the pull below, so the trail is thrown with the velocity that the bolt had on
    // entering the step.
    kTrails[projectile.type](projectile);

    float& age = projectile.ai[1];
    if (!StaysAloft(projectile)) {
        age++;
    }
    // From age 20 on, each step adds 0.2 to the downward speed, which makes 2 after ten steps. An
    // age that starts at 0 reaches this on the twentieth step.
    if (age >= 20) {
        projectile.velocity.Y += 0.2f;
    }

    if (projectile.type == ProjectileID::Meowmere) {
        PointAlongFlight(projectile, MathHelper::PiOver2);
        // With no sideways speed there is no side to choose, so the last direction stays.
        if (projectile.velocity.X != 0) {
            projectile.direction = projectile.spriteDirection = projectile.velocity.X < 0 ? -1 : 1;
        }
    } else {
        // Spins by 0.3 radians a step, the way the bolt faces.
        projectile.rotation += projectile.direction * 0.3f;
    }
    // Comes last so that the limit also covers the pull added in this step.
    LimitFallSpeed(projectile);
}

} // namespace sod::ProjectileAI
