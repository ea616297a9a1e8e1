// The bolts of gem staffs, crystal pulses and their shards, and the shot that jogs up and down like lightning.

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

/// Moves a dust towards a point, of which it keeps one part in `weight` + 1.
void DrawTo(Dust& dust, Vector2 point, float weight) {
    // With a weight of 5 the dust covers five sixths of the way: one that appeared 12 pixels from
    // the point ends up 2 pixels from it.
    dust.position = (dust.position + point * weight) / (weight + 1);
}

void FlyAsGem(Projectile& bolt) {
    // The stones and their dusts are numbered alike.
    constexpr int kFirstStoneToDust = AmethystBolt - DustID::GemAmethyst;
    // Subtracting the fixed gap between the two id runs turns a bolt into its stone's dust, so
    // AmethystBolt gives GemAmethyst. This holds only while both runs keep the same order; amber
    // is picked out separately.
    Emit(2, bolt,
         {.type = bolt.type == ProjectileID::AmberBolt ? DustID::AmberBolt : bolt.type - kFirstStoneToDust,
          .speed = bolt.velocity,
          .alpha = 50,
          .scale = 1.2f,
          .pace = 0.3f,
          .noGravity = true});
    if (FirstTime(bolt.ai[1])) {
        SoundEngine::PlaySound(SoundID::Item8, bolt.position);
    }
}

void Pulse(const Projectile& pulse) {
    // For the types other than CrystalPulse, ai[0] carries the alpha of the dust, so whoever
    // launches one sets how faint it looks.
    const int alpha = pulse.type == ProjectileID::CrystalPulse ? 50 : ToInt(pulse.ai[0]);
    for (int i = 0; i < 3; i++) {
        MoveHalfwayIn(Emit(pulse, {.type = DustID::CrystalPulse,
                                   .speed = pulse.velocity,
                                   .alpha = alpha,
                                   .scale = 1.2f,
                                   .pace = 0.5f,
                                   .noGravity = true}),
                      pulse);
    }
    // One bright core sits at the centre and one half a step ahead, which helps close the gap
    // between one step's dust and the next.
    for (const float stepsAhead : {0.0f, 0.5f}) {
        DrawTo(Emit(pulse, {.type = DustID::CrystalPulse2,
                            .speed = pulse.velocity,
                            .alpha = alpha,
                            .scale = 0.4f,
                            .pace = 0.1f,
                            .fadeIn = 1,
                            .noGravity = true}),
               pulse.Center() + pulse.velocity * stepsAhead, 5);
    }
}

void FallAsShard(Projectile& shard) {
    constexpr float kLife = 40;
    float& age = shard.ai[1];
    // The age goes up inside this expression, before the size is worked out. Size falls from 59/60
    // on the first step to 20/60 at age 40, so the shard is still a third of its size when it
    // ends. Dividing by kLife instead would shrink it to nothing.
    const float size = (60 - ++age) / 60;
    if (age > kLife) {
        shard.Kill();
    }
    shard.velocity.X *= 0.98f;
    // Gravity adds 0.2 per step until the fall reaches 18, while sideways speed loses 2% per step.
    shard.velocity.Y = Min(shard.velocity.Y + 0.2f, 18);

    const bool isCrystal = shard.type == ProjectileID::CrystalPulse2;
    // For the nebula shard ai[0] is the dust to use for both layers. In Pulse the same slot means
    // alpha, so the two must not be mixed up when launching. A crystal shard ignores it.
    const int ownDust = ToInt(shard.ai[0]);
    for (int i = 0; i < 2; i++) {
        Dust& outer = Emit(shard, {.type = isCrystal ? DustID::CrystalPulse : ownDust,
                                   .speed = shard.velocity,
                                   .alpha = 50,
                                   .scale = 1.1f,
                                   .pace = 0.3f,
                                   .noGravity = true});
        MoveHalfwayIn(outer, shard);
        outer.scale *= size;
    }
    Dust& core = Emit(shard, {.type = isCrystal ? DustID::CrystalPulse2 : ownDust,
                              .speed = shard.velocity,
                              .alpha = 50,
                              .scale = 0.6f,
                              .pace = 0.1f,
                              .fadeIn = 0.9f * size,
                              .noGravity = true});
    DrawTo(core, shard.Center(), 5);
    core.scale *= size;
}

/// Up for two steps, straight on, down for two, and again.
void Jog(Projectile& shot) {
    // The four changes to the vertical speed must sum to zero, or the shot would drift off its
    // line with each round. It gets -5 at step 10, +5 at 12, +5 at 18 and -5 at 20, where the
    // count starts over. When step 11 is skipped, the upward jog lasts one call instead of two.
    float& step = shot.ai[0];
    step++;
    // An odd step may be skipped, never one that turns the shot.
    if (ToInt(step) % 2 == 1 && OneIn(4)) {
        step++;
    }
    switch (ToInt(step)) {
    case 10:
        shot.velocity.Y -= 5;
        break;
    case 12:
    case 18:
        shot.velocity.Y += 5;
        break;
    case 20:
        shot.velocity.Y -= 5;
        step = 0;
        break;
    }
}

void FlyAsStorm(Projectile& shot) {
    Animate(shot, 4);
    FadeIn(shot, 15);
    Jog(shot);
    if (OneIn(3)) {
        // The spark gets no pace of its own and takes half the shot's velocity as push, so it
        // follows the shot.
        Dust& spark = Emit(shot, {.type = DustID::Electric,
                                  .speed = shot.velocity,
                                  .alpha = 50,
                                  .scale = 0.4f,
                                  .pace = 0,
                                  .push = shot.velocity * 0.5f,
                                  .noGravity = true});
        spark.velocity *= OneIn(3) ? 1 : 1.4f;
    }
    Glow(shot, {0.2f, 0.5f, 0.7f});
}

} // namespace

void AI_029(Projectile& projectile) {
    switch (projectile.type) {
    case ProjectileID::CrystalPulse:
    // The nebula shots share the crystal's flight; the branches inside Pulse and FallAsShard tell
    // them apart by type.
    case NebulaArcanumExplosionShot:
        return Pulse(projectile);
    case ProjectileID::CrystalPulse2:
    case NebulaArcanumExplosionShotShard:
        return FallAsShard(projectile);
    case ThunderStaffShot:
        return FlyAsStorm(projectile);
    default:
        // Any type not named above is taken for a gem bolt, and its dust is worked out from its
        // id. A new type outside the gem run therefore needs its own case. Gem bolts use ai[1] as
        // the flag for their sound, while shards count their age in it.
        return FlyAsGem(projectile);
    }
}

} // namespace sod::ProjectileAI
