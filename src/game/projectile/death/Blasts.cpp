/*
 * Makes the sounds, area hits, dust and smoke clouds that projectile deaths are put together from.
 * `Blast` resizes and then damages, and leaves the projectile large, so dust emitted after it gets
 * the larger box. `BlastAround` wraps it for a projectile that must go on at its old size. The
 * cloud helpers also build on each other, with one puff for each diagonal.
 */
#include "game/projectile/death/Blasts.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileDeaths {

using ProjectileAI::Emit;

void Play(const Projectile& projectile, const LegacySoundStyle& sound) {
    SoundEngine::PlaySound(sound, projectile.position);
}

void PlayDig(const Projectile& projectile) {
    SoundEngine::PlaySound(SoundID::Dig, projectile.position);
}

void PlayBlast(const Projectile& projectile) {
    Play(projectile, SoundID::Item14);
}

void Blast(Projectile& projectile, int side) {
    projectile.Resize(side, side);
    projectile.Damage();
}

void BlastAround(Projectile& projectile, int side) {
    // Saved first, because `Blast` overwrites the width and height.
    const Point size(projectile.width, projectile.height);
    const int penetrate = projectile.penetrate;
    // -1 lets the blast hit everything. Only `penetrate` is put back below; `maxPenetrate` stays
    // at -1.
    projectile.penetrate = projectile.maxPenetrate = -1;
    Blast(projectile, side);
    projectile.penetrate = penetrate;
    projectile.Resize(size.X, size.Y);
}

void EmitSmoke(const Projectile& projectile, int count, float scale, float pace) {
    Emit(count, projectile, {.type = DustID::Smoke, .alpha = 100, .scale = scale, .pace = pace});
}

void EmitVenom(const ProjectileAI::DustArea& area, int count) {
    for (int i = 0; i < count; i++) {
        // The size is rolled for each dust, from 0.1 to 0.9, as the upper bound of `Next` is left
        // out.
        Emit(area, {.type = DustID::Venom,
                    .alpha = 100,
                    .pace = 0.75f,
                    .size = Main::rand().Next(1, 10) * 0.1f,
                    .fadeIn = 1.5f,
                    .noGravity = true});
    }
}

void EmitFire(const Projectile& projectile, int pairs, const FirePair& pair) {
    for (int index = 0; index < pairs; index++) {
        Emit(
            projectile,
            {.type = DustID::Torch, .alpha = 100, .scale = pair.largeScale, .pace = pair.largePace, .noGravity = true});
        Emit(projectile, {.type = DustID::Torch, .alpha = 100, .scale = pair.smallScale, .pace = pair.smallPace});
    }
}

void PuffCloud(Vector2 position, float pace, Vector2 push, float scale) {
    // The + 1 is what lets `Smoke3` be drawn.
    Gore& cloud = Gore::NewGoreDirect(position, {}, Main::rand().Next(GoreID::Smoke1, GoreID::Smoke3 + 1), scale);
    cloud.velocity = cloud.velocity * pace + push;
}

void PuffClouds(Vector2 position, float pace, float push, float scale) {
    for (const Vector2 diagonal : kDiagonals) {
        PuffCloud(position, pace, diagonal * push, scale);
    }
}

Vector2 Jitter(int steps, float unit) {
    // With 50 steps of 0.015 each component lies between -0.75 and 0.75. The braces make x roll
    // before y.
    return Vector2{Main::rand().Next(-steps, steps + 1), Main::rand().Next(-steps, steps + 1)} * unit;
}

} // namespace sod::ProjectileDeaths
