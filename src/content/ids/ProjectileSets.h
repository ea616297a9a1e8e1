#pragma once

#include "content/ids/ProjectileID.h"
#include "content/ids/SetFactory.h"

namespace sod::ProjectileID::Sets {

inline constexpr SetFactory<Room> Factory;

/// Neither gets the parry bonus nor uses it up.
extern const Array<bool, Room> DontApplyParryDamageBuff;
/// Its hits are blamed on the player whose index is in its first ai slot.
extern const Array<bool, Room> IsAGravestone;
extern const Array<bool, Room> IsAWhip;
/// Hits are tested against its own shape, not its box.
extern const Array<bool, Room> IsAComplexCollision;
/// Striking a zapping jellyfish shocks the owner.
extern const Array<bool, Room> AllowsContactDamageFromJellyfish;
/// The debuffs of a hit take effect at once.
extern const Array<bool, Room> ImmediatelyUpdatesNPCBuffFlags;
/// Killed when the creature that it is stuck in pops everything attached.
extern const Array<bool, Room> IsAnNPCAttachedExplosive;
/// Where set, decides whether the wind leaves it alone.
extern const Array<std::optional<bool>, Room> WindPhysicsImmunity;
/// Its blast never hurts players.
extern const Array<bool, Room> RocketsSkipDamageForPlayers;
/// The seconds that a yoyo may stay out; -1 for no limit.
extern const Array<float, Room> YoyosLifeTimeMultiplier;
/// In pixels from the owner.
extern const Array<float, Room> YoyosMaximumRange;
extern const Array<bool, Room> IsAGolfBall;
/// In pixels per tick.
extern const Array<float, Room> YoyosTopSpeed;
/// Makes waves; true unless listed.
extern const Array<bool, Room> CanDistortWater;
/// Spares critters and gains whip tag damage, like the minion that fired it.
extern const Array<bool, Room> MinionShot;
/// The same for the shots of sentries.
extern const Array<bool, Room> SentryShot;
extern const Array<bool, Room> FallingBlockDoesNotFallThroughPlatforms;
/// Where set, decides whether it presses pressure plates.
extern const Array<std::optional<bool>, Room> ForcePlateDetection;
/// How the trail is recorded: -1 not at all, 0 positions, 1 positions on the first tick of a frame, 2 rotations and
/// directions too, 3 smoothed, 4 following the owner, 5 with headings for rotations.
extern const Array<int, Room> TrailingMode;
/// The length of the trail; 10 unless listed.
extern const Array<int, Room> TrailCacheLength;
extern const Array<bool, Room> LightPet;
/// Held without the player's vertical drawing offset.
extern const Array<bool, Room> HeldProjDoesNotUsePlayerGfxOffY;
/// The player keeps channelling when it dies.
extern const Array<bool, Room> DontCancelChannelOnKill;
/// Deals three quarters of its damage to the cultist.
extern const Array<bool, Room> CultistIsResistantTo;
/// Does not age during the siege and is removed after it.
extern const Array<bool, Room> IsASiegeTurret;
/// Sentries with an alternate use; there are none.
extern const Array<bool, Room> TurretFeature;
/// The alternate use of its item marks a target for the minions.
extern const Array<bool, Room> MinionTargettingFeature;
/// Summoning one dismisses other minions to make room.
extern const Array<bool, Room> MinionSacrificable;
extern const Array<bool, Room> DontAttachHideToAlpha;
/// How many tiles upward the second line-of-sight test searches for a solid tile; 0 for no search.
extern const Array<int, Room> ExtendedCanHitCheckSearch;
/// Pixels by which a second line-of-sight test is raised when the first fails; 0 for no second test.
extern const Array<float, Room> ExtendedCanHitCheckRange;
/// Takes its identity as its persistent id when it spawns.
extern const Array<bool, Room> NeedsUUID;
/// The segments of the dragon minion.
extern const Array<bool, Room> StardustDragon;
/// The tiers of the tiger minion.
extern const Array<bool, Room> StormTiger;
/// The same as a list, lowest first.
extern const Array<int, 3> StormTigerIds;
extern const Array<bool, Room> IsARocketThatDealsDoubleDamageToPrimaryEnemy;
extern const Array<bool, Room> IsAMineThatDealsTripleDamageWhenStationary;
/// Makes no waves while wet.
extern const Array<bool, Room> NoLiquidDistortion;
extern const Array<bool, Room> DismountsPlayersOnHit;
/// Its speed does not depend on the melee speed.
extern const Array<bool, Room> NoMeleeSpeedVelocityScaling;
/// Pixels outside the view within which it is still drawn.
extern const Array<int, Room> DrawScreenCheckFluff;
/// Not dodged by a shimmering player.
extern const Array<bool, Room> CanHitPastShimmer;

} // namespace sod::ProjectileID::Sets
