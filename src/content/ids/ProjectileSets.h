#pragma once

#include "content/ids/ProjectileID.h"
#include "content/ids/SetFactory.h"

namespace sod::ProjectileID::Sets {

inline constexpr SetFactory<Count> Factory;

/// Neither gets the parry bonus nor uses it up.
extern const Array<bool, Count> DontApplyParryDamageBuff;
/// Its hits are blamed on the player whose index is in its first ai slot.
extern const Array<bool, Count> IsAGravestone;
extern const Array<bool, Count> IsAWhip;
/// Hits are tested against its own shape, not its box.
extern const Array<bool, Count> IsAComplexCollision;
/// Striking a zapping jellyfish shocks the owner.
extern const Array<bool, Count> AllowsContactDamageFromJellyfish;
/// The debuffs of a hit take effect at once.
extern const Array<bool, Count> ImmediatelyUpdatesNPCBuffFlags;
/// Killed when the creature that it is stuck in pops everything attached.
extern const Array<bool, Count> IsAnNPCAttachedExplosive;
/// Where set, decides whether the wind leaves it alone.
extern const Array<std::optional<bool>, Count> WindPhysicsImmunity;
/// Its blast never hurts players.
extern const Array<bool, Count> RocketsSkipDamageForPlayers;
/// The seconds that a yoyo may stay out; -1 for no limit.
extern const Array<float, Count> YoyosLifeTimeMultiplier;
/// In pixels from the owner.
extern const Array<float, Count> YoyosMaximumRange;
extern const Array<bool, Count> IsAGolfBall;
/// In pixels per tick.
extern const Array<float, Count> YoyosTopSpeed;
/// Makes waves; true unless listed.
extern const Array<bool, Count> CanDistortWater;
/// Spares critters and gains whip tag damage, like the minion that fired it.
extern const Array<bool, Count> MinionShot;
/// The same for the shots of sentries.
extern const Array<bool, Count> SentryShot;
extern const Array<bool, Count> FallingBlockDoesNotFallThroughPlatforms;
/// Where set, decides whether it presses pressure plates.
extern const Array<std::optional<bool>, Count> ForcePlateDetection;
/// How the trail is recorded: -1 not at all, 0 positions, 1 positions on the first tick of a frame, 2 rotations and
/// directions too, 3 smoothed, 4 following the owner, 5 the first slot only.
extern const Array<int, Count> TrailingMode;
/// The length of the trail; 10 unless listed.
extern const Array<int, Count> TrailCacheLength;
extern const Array<bool, Count> LightPet;
/// Held without the player's vertical drawing offset.
extern const Array<bool, Count> HeldProjDoesNotUsePlayerGfxOffY;
/// The player keeps channelling when it dies.
extern const Array<bool, Count> DontCancelChannelOnKill;
/// Deals three quarters of its damage to the cultist.
extern const Array<bool, Count> CultistIsResistantTo;
/// Does not age during the siege and is removed after it.
extern const Array<bool, Count> IsASiegeTurret;
/// Sentries with an alternate use; there are none.
extern const Array<bool, Count> TurretFeature;
/// The alternate use of its item marks a target for the minions.
extern const Array<bool, Count> MinionTargettingFeature;
/// Summoning one dismisses other minions to make room.
extern const Array<bool, Count> MinionSacrificable;
extern const Array<bool, Count> DontAttachHideToAlpha;
/// How many tiles upward the second line-of-sight test searches for a solid tile; 0 for no search.
extern const Array<int, Count> ExtendedCanHitCheckSearch;
/// Pixels by which a second line-of-sight test is raised when the first fails; 0 for no second test.
extern const Array<float, Count> ExtendedCanHitCheckRange;
/// Takes its identity as its persistent id when it spawns.
extern const Array<bool, Count> NeedsUUID;
/// The segments of the dragon minion.
extern const Array<bool, Count> StardustDragon;
/// The tiers of the tiger minion.
extern const Array<bool, Count> StormTiger;
/// The same as a list, lowest first.
extern const Array<int, 3> StormTigerIds;
extern const Array<bool, Count> IsARocketThatDealsDoubleDamageToPrimaryEnemy;
extern const Array<bool, Count> IsAMineThatDealsTripleDamageWhenStationary;
/// Makes no waves while wet.
extern const Array<bool, Count> NoLiquidDistortion;
extern const Array<bool, Count> DismountsPlayersOnHit;
/// Its speed does not depend on the melee speed.
extern const Array<bool, Count> NoMeleeSpeedVelocityScaling;
/// Pixels outside the view within which it is still drawn.
extern const Array<int, Count> DrawScreenCheckFluff;
/// Not dodged by a shimmering player.
extern const Array<bool, Count> CanHitPastShimmer;

} // namespace sod::ProjectileID::Sets
