// The steps that deaths are made of. Dust comes from `Emit` (ai/toolkit/Dusts.h).
#pragma once

#include "game/projectile/ai/toolkit/Dusts.h"

namespace sod {

class Projectile;
class LegacySoundStyle;

namespace ProjectileDeaths {

void Play(const Projectile& projectile, const LegacySoundStyle& sound);
void PlayDig(const Projectile& projectile);
void PlayBlast(const Projectile& projectile);

/// Grows the box to a square about its centre, where it stays, and hits what is in it. The caller first sets
/// `penetrate` to -1 for a blast that hits everything, or `maxPenetrate` to 0 for one that obeys immunity.
void Blast(Projectile& projectile, int side);

/// Hits everything in a square around the projectile, which keeps its size and the hits it has left.
void BlastAround(Projectile& projectile, int side);

void EmitSmoke(const Projectile& projectile, int count, float scale, float pace = 1);

void EmitVenom(const ProjectileAI::DustArea& area, int count);

/// A large flame that floats and a small one that falls.
struct FirePair {
    float largeScale;
    float smallScale;
    float largePace;
    float smallPace;
};

void EmitFire(const Projectile& projectile, int pairs, const FirePair& pair);

/// The signs of the four directions in which the clouds of an explosion leave.
inline constexpr Array kDiagonals{Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1)};

/// One cloud of smoke, with its own velocity times `pace`, plus `push`.
void PuffCloud(Vector2 position, float pace, Vector2 push, float scale = 1);
/// Four, one along each diagonal.
void PuffClouds(Vector2 position, float pace, float push = 1, float scale = 1);
/// A random vector of whole steps: each component from `-steps` to `steps`, times `unit`.
Vector2 Jitter(int steps, float unit);

} // namespace ProjectileDeaths

} // namespace sod
