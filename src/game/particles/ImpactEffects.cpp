/*
 * Turns a request for an impact effect into a burst of particles and dust round a point in the
 * world. Each effect takes that point, and in some cases the movement of the blow, from its
 * settings and rolls its own colours, sizes and headings. The helpers obtain a particle, fill in
 * the common part and hand back a reference, through which the effect sets the rest. Motion has to
 * be set on a sparkle before its white core is made, because the core copies it at that moment.
 */
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/particles/EffectRecipes.h"
#include "game/state/TypeProperties.h"

namespace sod::ParticleOrchestrator {
namespace {

using MathHelper::PiOver2;
using MathHelper::TwoPi;
using Utils::ToRotationVector2;

// Scales sizes, speeds and scatter together, so a burst keeps its proportions when this changes.
constexpr float kBurstSize = 0.7f;

/// The heading of one of `count` particles spread round a circle.
float Spoke(float base, int index, int count, float jitter) {
    // Three particles stand 120 degrees apart. The jitter is in radians and goes either way.
    return base + index * TwoPi / count + Main::rand().NextFloatDirection() * jitter;
}

/// Sends a particle off so that it comes to rest after `ticks`.
void Launch(ABasicParticle& particle, Vector2 velocity, float ticks) {
    particle.Velocity = velocity;
    // Loses an equal share of the speed each tick. A speed of 1.5 over 60 ticks drops by 0.025 a
    // tick and covers about 45 pixels. Any velocity or acceleration set earlier is overwritten.
    particle.AccelerationPerFrame = -velocity / ticks;
}

PrettySparkleParticle& ShowSparkle(Vector2 position, Color tint, float scale, float rotation = PiOver2) {
    auto& sparkle = Show<PrettySparkleParticle>();
    sparkle.LocalPosition = position;
    sparkle.ColorTint = tint;
    sparkle.Scale = Vector2(scale);
    sparkle.Rotation = rotation;
    return sparkle;
}

/// The smaller white heart of a coloured sparkle.
PrettySparkleParticle& ShowCore(const PrettySparkleParticle& outer) {
    auto& core = ShowSparkle(outer.LocalPosition, Color(255, 255, 255, 0), outer.Scale.X * 0.6f);
    // These are copies, so a later change to the outer sparkle does not reach its core.
    core.Velocity = outer.Velocity;
    core.AccelerationPerFrame = outer.AccelerationPerFrame;
    return core;
}

Color RollHue(float from, float span, std::uint8_t alpha = 255) {
    // Hue is a circle from 0 to 1, so a roll of 1.2 wraps to 0.2.
    const float hue = std::fmod(Roll(from, span), 1.0f);
    return Main::hslToRgb(hue, 1, Roll(0.4f, 0.25f), alpha);
}

void AddRainbowDust(Vector2 position, Color color, Vector2 velocity, float scale, float fadeIn = 0) {
    Dust& dust = Dust::NewDustDirect(position, 0, 0, DustID::RainbowMk2, 0, 0, 0, color);
    dust.velocity = velocity;
    dust.noGravity = true;
    dust.scale = scale;
    dust.fadeIn = fadeIn;
    // A dust that did not become active is not cloned. The clone is made after the fields are set,
    // so the white core starts with the same motion at half the size.
    if (dust.active) {
        Dust& core = Dust::CloneDust(dust);
        core.scale /= 2;
        core.fadeIn *= 0.75f;
        core.color = Color::White;
    }
}

FadingParticle& ShowExtra(int extra, Vector2 position, Color tint, float fadeIn) {
    auto& particle = Show<FadingParticle>();
    particle.SetBasicInfo(TextureAssets::Extra[extra], std::nullopt, Vector2::Zero, position);
    particle.SetTypeInfo(30);
    particle.ColorTint = tint;
    particle.FadeInNormalizedTime = fadeIn;
    particle.FadeOutNormalizedTime = 0.4f;
    return particle;
}

Color RollShardTint() {
    switch (Main::rand().Next(4)) {
    case 1:
        return Color::Lerp(Color(106, 90, 205, 127), Color::Black, Roll(0.1f, 0.7f));
    case 2:
        return Color::Lerp(Color(106, 90, 205, 60), Color::Black, Roll(0.1f, 0.8f));
    // Takes two of the four rolls, so half of the shards are plain black and a quarter get each of
    // the tinted ranges.
    default:
        return Color::Black;
    }
}

} // namespace

void Spawn_Keybrand(const Settings& settings) {
    const auto nearCentre = [&] { return settings.PositionInWorld + Scatter(4) * kBurstSize; };
    const auto golden = [] { return Color::Lerp(Color::Gold, Color::OrangeRed, Roll()); };
    const float sparkleBase = Roll(0, TwoPi);
    // Sparkles and rays each get a starting angle of their own, so the two sets of three do not
    // line up.
    const float rayBase = Roll(0, TwoPi);
    for (int i = 0; i < 3; i++) {
        const float angle = Spoke(sparkleBase, i, 3, 0.1f);
        Launch(ShowSparkle(nearCentre(), golden(), kBurstSize * 0.8f, angle),
               ToRotationVector2(angle) * 1.5f * kBurstSize, 60);
    }
    for (int i = 0; i < 3; i++) {
        const float angle = Spoke(rayBase, i, 3, 0.1f);
        const Vector2 velocity = ToRotationVector2(angle) * kBurstSize;
        // Starts the ray a little way out along its heading: 0.7 * 0.7 * 6, or about 2.9 pixels.
        auto& ray = ShowExtra(ExtrasID::SharpTears, nearCentre() + velocity * kBurstSize * 6,
                              Color(Color::Lerp(Color::White, golden(), 0.5f), 0), 0.3f);
        Launch(ray, velocity, 30);
        // The scale below stretches Y, so a quarter turn lays the long side along the heading.
        ray.Rotation = angle + PiOver2;
        ray.Scale = Vector2(0.5f, 1.2f) * 0.8f * kBurstSize;
    }

    const Color blue(Color::Lerp(Color::CornflowerBlue, Color::White, Roll()), 127);
    auto& ring = ShowExtra(ExtrasID::KeybrandRing, nearCentre(), blue, 0.1f);
    ring.Rotation = Roll(PiOver2, TwoPi);
    ring.Scale = Vector2(0.1f * kBurstSize);
    // Each axis rolls its own growth, which makes the ring slightly oval. The growth loses a
    // sixtieth of itself each tick.
    ring.ScaleVelocity = Main::rand().NextVector2Square(0.7f, 1.3f) / 60;
    ring.ScaleAcceleration = -ring.ScaleVelocity / 60;
}

void Spawn_StellarTune(const Settings& settings) {
    const float base = Roll(0, TwoPi);
    for (int i = 0; i < 5; i++) {
        // Spokes are 72 degrees apart and the jitter is at most about 14 either way, so neighbours
        // never swap places.
        const float angle = Spoke(base, i, 5, 0.25f);
        const Vector2 position = settings.PositionInWorld + Scatter(12) * kBurstSize;
        const Color from = Main::rand().Next(2) == 0 ? Color::Violet : Color::Gold;
        const Color tint = Color::Lerp(from, Color::HotPink, Roll());
        Launch(ShowSparkle(position, tint, kBurstSize * Roll(0.2f, 0.8f), angle),
               ToRotationVector2(angle) * 1.5f * kBurstSize, 60);
    }
}

void Spawn_BlackLightning(const Settings& settings, bool small) {
    constexpr int kShard = ProjectileID::ScytheWhipProj;
    // The texture and frame count of this projectile are read below, so it is loaded first.
    Main::LoadProjectile(kShard);
    const float base = Roll(0, TwoPi);
    // The small form has one or two shards, the full one seven.
    const int count = small ? Main::rand().Next(1, 3) : 7;
    for (int i = 0; i < count; i++) {
        const float angle = Spoke(base, i, count, 0.25f);
        // Halving Y flattens the burst into a wide ellipse.
        const Vector2 outward = ToRotationVector2(angle) * Roll(0.1f, 4) * Vector2(1, 0.5f);
        auto& shard = Show<RandomizedFrameParticle>();
        shard.SetBasicInfo(TextureAssets::Projectile[kShard], std::nullopt,
                           small ? outward * 0.2f + settings.MovementVector : outward,
                           settings.PositionInWorld + Scatter(12) * kBurstSize);
        shard.SetTypeInfo(Main::projFrames[kShard], 2, 24);
        shard.ColorTint = RollShardTint();
        // The movement bends a small shard away from its spoke, so it is turned to its real
        // velocity instead.
        shard.Rotation = small ? shard.Velocity.ToRotation() : angle;
        shard.FadeInNormalizedTime = 0.01f;
        shard.FadeOutNormalizedTime = 0.5f;
        shard.Scale = Vector2(small ? 0.5f : 1);
        // Grows by a twentieth of the starting size each tick, so small and full shards swell at
        // the same relative rate.
        shard.ScaleVelocity = shard.Scale * 0.05f;
    }
}

void Spawn_RainbowRodHit(const Settings& settings) {
    // One hue is rolled for the whole hit. Sparkles spread over a third of the colour circle from
    // there and dust over a narrower 0.12, which keeps the burst in related colours.
    const float hue = Roll();
    const auto push = [&](float share) {
        // The factor can be negative, so particles are thrown both along the blow and back against
        // it.
        return settings.MovementVector * (Main::rand().NextFloatDirection() * share);
    };
    for (int i = 0; i < 6; i++) {
        const float size = Roll(0.4f, 0.4f);
        auto& sparkle = ShowSparkle(settings.PositionInWorld + Scatter(8) * size, RollHue(hue, 0.33f, 0), size);
        Launch(sparkle, ToRotationVector2(Roll(0, TwoPi)) * 1.5f * size + push(0.15f), 60);
        ShowCore(sparkle);
    }
    for (int i = 0; i < 12; i++) {
        AddRainbowDust(settings.PositionInWorld, RollHue(hue, 0.12f), Scatter(1) + push(0.5f), Roll(0.6f, 0.9f),
                       Roll(0.7f, 0.8f));
    }
}

void Spawn_StardustPunch(const Settings& settings) {
    const Vector2 push = settings.MovementVector * Roll(0.3f, 0.35f);
    const float size = Roll(0.4f, 0.4f);
    auto& sparkle = ShowSparkle(settings.PositionInWorld + Scatter(8) * size, RollHue(0.6f, 0.05f, 0), size);
    Launch(sparkle, ToRotationVector2(Roll(0, TwoPi)) * 0.1f * size + push, 60);
    // Brakes the push a second time for the core alone. It comes to rest after about 30 ticks,
    // half the sparkle's 60, and then drifts back, so the two draw apart.
    ShowCore(sparkle).AccelerationPerFrame -= push / 60;
    for (int i = 0; i < 2; i++) {
        AddRainbowDust(settings.PositionInWorld + Scatter(16), RollHue(0.59f, 0.05f),
                       Scatter(2) + settings.MovementVector * Roll(0.7f, 0.7f), Roll(0.6f, 2));
    }
}

void Spawn_PrincessWeapon(const Settings& settings) {
    const Vector2 push = settings.MovementVector * Roll(0.6f, 0.35f);
    const float size = Roll(0.2f, 0.4f);
    auto& sparkle = ShowSparkle(settings.PositionInWorld + Scatter(8) * size, RollHue(0.92f, 0.02f, 0), size);
    sparkle.Velocity = push * 0.66f;
    // The brake is sized for the full push but the speed is only 0.66 of it, so the sparkle stops
    // after about 40 ticks and then turns back.
    sparkle.AccelerationPerFrame = -push / 60;
    ShowCore(sparkle);
    for (int i = 0; i < 2; i++) {
        AddRainbowDust(settings.PositionInWorld + Scatter(16), RollHue(0.92f, 0.02f), settings.MovementVector, 0.1f);
    }
}

void Spawn_PaladinsHammer(const Settings& settings) {
    const float force = Roll(0.6f, 0.35f);
    const Vector2 push = settings.MovementVector * force;
    const Vector2 outward = ToRotationVector2(Roll(0, TwoPi)) * 2;
    const float size = Roll(0.2f, 0.4f);
    auto& sparkle = ShowSparkle(settings.PositionInWorld + Scatter(12) * size, Color(1.0f, 0.8f, 0.4f, 0.0f), size);
    sparkle.Velocity = push + outward * force;
    // Only the push is braked. It is used up after 30 of the 40 ticks, and the outward part
    // carries the sparkle on.
    sparkle.AccelerationPerFrame = -push / 30;
    sparkle.FadeInNormalizedTime = kAtOnce;
    sparkle.FadeOutNormalizedTime = 0.95f;
    sparkle.TimeToLive = 40;

    auto& core = ShowCore(sparkle);
    // Replaces the copied speed but keeps the copied brake. With 0.8 of the push it is used up
    // after 24 ticks, so the core parts from its sparkle.
    core.Velocity = push * 0.8f + outward;
    core.FadeInNormalizedTime = 0.1f;
    for (int i = 0; i < 2; i++) {
        AddRainbowDust(settings.PositionInWorld + Scatter(16), Color(1.0f, 0.7f, 0.3f, 0.0f), settings.MovementVector,
                       0.1f);
    }
}

void Spawn_SilverBulletSparkle(const Settings& settings) {
    const float size = Roll(0.4f, 0.2f);
    auto& sparkle = ShowSparkle(settings.PositionInWorld + Scatter(4) * size, Color::White, size);
    // The 30 ticks match the time to live below, so the sparkle slows to rest just as it ends.
    // Change the two together.
    Launch(sparkle, settings.MovementVector, 30);
    sparkle.FadeInNormalizedTime = kAtOnce;
    sparkle.FadeOutNormalizedTime = 0.95f;
    sparkle.FadeInEnd = 10;
    sparkle.FadeOutStart = 20;
    sparkle.FadeOutEnd = 30;
    sparkle.TimeToLive = 30;
}

} // namespace sod::ParticleOrchestrator
