#pragma once

#include "game/entities/EntitySource.h"

namespace sod {

class NPC;
class Projectile;

IEntitySource GetProjectileSource_OnHit(const Projectile& projectile, const Entity& victim, int projectileSourceId);
IEntitySource GetItemSource_OnHit(const Projectile& projectile, const Entity& victim, int itemSourceId);

/// Runs the owner's equipment effects, unless the projectile is itself one of them.
void TryDoingOnHitEffects(const Projectile& projectile, Entity& victim);
/// Null when the owner has no dragon.
Projectile* FindStardustDragonHeadOfOwner(const Projectile& projectile);
void EmitBlackLightningParticles(const NPC& targetNPC);
/// The sparks of a disc that rebounds from a tile or a creature.
void LightDisc_Bounce(const Projectile& disc, Vector2 hitPoint, Vector2 normal);
/// A fan of five shards, which spare what the arrow has just hit.
void ZedidSharpnel(const Projectile& arrow);
void SummonSuperStarSlash(const Projectile& star, Vector2 target);
/// Turns a dart on one of the creatures in its sight, other than the one in `exceptSlot`.
void RetargetCrystalDart(Projectile& dart, int exceptSlot);

} // namespace sod
