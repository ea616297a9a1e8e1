#pragma once

// The routines of the named effects, and what they share.

#include "base/utils/Angles.h"
#include "game/entities/Dust.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/particles/Particles.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"

namespace sod::ParticleOrchestrator {

using Settings = ParticleOrchestraSettings;

/// A fade-in so short that the particle is there from its first tick.
constexpr float kAtOnce = 5e-6f;

/// Takes a new particle from its kind's pool and shows it. When there are more than anybody could tell apart, as a peer
/// may ask for, it stays unseen.
template <class Kind>
Kind& Show(ParticleRenderer& renderer = Main::ParticleSystem_World_OverPlayers) {
    constexpr std::size_t kMostShown = 2000;
    if (renderer.Particles.size() >= kMostShown) {
        static Pooled<Kind> unseen;
        unseen.FetchFromPool();
        return unseen;
    }
    static ParticlePool<Pooled<Kind>> pool(200, [] { return std::make_unique<Pooled<Kind>>(); });
    Kind& particle = pool.RequestParticle();
    renderer.Add(particle);
    return particle;
}

inline float Roll(float least = 0, float span = 1) {
    return least + Main::rand().NextFloat() * span;
}

inline Vector2 Scatter(float radius) {
    return Main::rand().NextVector2Circular(radius, radius);
}

/// A sparkle with only its long axis, lying along `direction`, that swells and shrinks evenly.
PrettySparkleParticle& ShowStreak(Vector2 position, Vector2 direction, Color tint, Vector2 scale, float timeToLive,
                                  float additiveAmount);

// Hits of weapons and accessories.
void Spawn_Keybrand(const Settings& settings);
void Spawn_StellarTune(const Settings& settings);
void Spawn_BlackLightning(const Settings& settings, bool small);
void Spawn_RainbowRodHit(const Settings& settings);
void Spawn_StardustPunch(const Settings& settings);
void Spawn_PrincessWeapon(const Settings& settings);
void Spawn_PaladinsHammer(const Settings& settings);
void Spawn_SilverBulletSparkle(const Settings& settings);

// Stars of streaks.
void Spawn_LeafCrystalPassive(const Settings& settings);
void Spawn_LeafCrystalShot(const Settings& settings);
void Spawn_NightsEdge(const Settings& settings);
void Spawn_TrueNightsEdge(const Settings& settings);
void Spawn_Excalibur(const Settings& settings);
void Spawn_TrueExcalibur(const Settings& settings);
void Spawn_HavenBlade(const Settings& settings);
void Spawn_AshTreeShake(const Settings& settings);
void Spawn_ShimmerArrow(const Settings& settings);

// Players, creatures and the world.
void Spawn_Flames(const Settings& settings, bool ofMount);
void Spawn_PetExchange(const Settings& settings);
void Spawn_GasTrap(const Settings& settings);
void Spawn_ItemTransfer(const Settings& settings);
void Spawn_TownSlimeTransform(const Settings& settings);
void Spawn_LoadOutChange(const Settings& settings);
void Spawn_ShimmerBlock(const Settings& settings);
void Spawn_Digestion(const Settings& settings);
void Spawn_ShimmerTownNPC(const Settings& settings);
void Spawn_ShimmerTownNPCSend(const Settings& settings);

} // namespace sod::ParticleOrchestrator
