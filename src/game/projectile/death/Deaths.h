// The parts of `Projectile::Kill`.
#pragma once

namespace sod {

class Projectile;

// The effects of a type's death, by family. Each returns false for a type that is not its own.
bool DieAsExplosive(Projectile& projectile);
bool DieAsLateExplosive(Projectile& bomb);
bool DieAsAmmunition(Projectile& projectile);
bool DieAsWaterBolt(Projectile& projectile);
bool DieAsSpell(Projectile& projectile);
bool DieAsSmallShot(Projectile& shot);
bool DieAsStar(Projectile& star);
bool DieInFragments(Projectile& projectile);
bool DieInLateBlast(Projectile& shot);
bool DieInDustBurst(Projectile& shot);
bool DieInAreaBlast(Projectile& shot);
bool DieInSplinters(Projectile& shot);
bool DieInPuff(Projectile& shot);
bool DieAsThrown(Projectile& thrown);
bool DieOnImpact(Projectile& heavy);
bool DieAsSiegeShot(Projectile& shot);
bool DieAsFirework(Projectile& rocket);
bool DieChangingState(Projectile& projectile);
bool DieInTrailOfGlitter(Projectile& bolt);
/// Those that leave something behind to take over from them. `timeLeft` is what it had before its death.
bool DieIntoSuccessor(Projectile& projectile, int timeLeft);
/// A bobber hands its catch to the angler.
void DeliverCatch(Projectile& bobber);

// What the harder special world adds.
void TryGettingHitByOtherPlayersExplosives(Projectile& explosive);
/// Cobwebs all around, where nothing else is.
void SpawnWebs(const Projectile& spit);
/// The small boulders that one breaks into.
void BoulderExplosion(const Projectile& boulder);

/// Breaks the tiles and walls that the type's explosion does, if any.
void BlastTerrain(Projectile& explosive);
bool CanExplodeTile(int x, int y);
/// Settles a block, or drops the item that a projectile turns back into.
void LeaveRemains(const Projectile& projectile);

} // namespace sod
