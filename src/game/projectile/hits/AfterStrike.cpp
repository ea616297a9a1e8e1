// What follows a strike on a creature: the owner's gains, the cooldowns and the projectile's next move.
#include "base/utils/Geometry.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/projectile/hits/LifeSteal.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/RandomUtils.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

// Settles the outcome of a hit through three entry points that work on one CreatureHit.
// RewardStrike spawns pickups and helpers, grants the owner's buffs, and tells the caller whether
// to go on to other creatures. RecordImmunity decides what must wait before this creature can be
// hit again: all of the owner's projectiles, this one alone, or those of its type. ReactAfterHit
// sets waits of its own for certain types, counts the hit, and lets the projectile retarget,
// weaken or show particles. The last two write the same cooldown state, so whichever writes later
// wins.
constexpr int kNeverAgain = -1;
// In ticks: a sixth of a second at 60 updates per second.
constexpr int kUsualImmunity = 10;
// Three seconds at 60 ticks per second, granted anew by each real blow of the whip.
constexpr int kWhipBuffTime = 180;

// Sets the item flying and only then sends it, so that the message goes out after the final
// velocity is in place. The upward speed is 0 to 4 and the sideways speed 2 to 6 along the blow:
// with a direction of -1 and a roll of 15, X becomes -3. Whatever else the message has to carry
// must be set on the item before this call.
void Toss(const CreatureHit& hit, int itemSlot, int message) {
    Item& item = Main::item[itemSlot];
    item.velocity.Y = Main::rand().Next(-20, 1) * 0.2f;
    item.velocity.X = Main::rand().Next(10, 31) * 0.2f * hit.direction;
    NetMessage::SendData(message, -1, -1, {}, itemSlot);
}

void KnockOutCoins(const CreatureHit& hit) {
    // The gold roll comes second and overrides the first one, so the odds are 1% gold, 9.9% silver
    // and 89.1% copper.
    int coin = OneIn(10) ? ItemID::SilverCoin : ItemID::CopperCoin;
    coin = OneIn(100) ? ItemID::GoldCoin : coin;
    const Rectangle box = hit.npc.Hitbox();
    const int slot = Item::NewItem(GetItemSource_OnHit(hit.projectile, hit.npc, ItemSourceID::LuckyCoin), box.X, box.Y,
                                   box.Width, box.Height, coin);
    // The stack of 1 to 10 and the one second of protection from enemies are set before Toss,
    // because Toss is what sends the item to the others.
    Main::item[slot].stack = Main::rand().Next(1, 11);
    Main::item[slot].timeLeftInWhichTheItemCannotBeTakenByEnemies = 60;
    Toss(hit, slot, MessageID::SyncItemCannotBeTakenByEnemies);
}

void KnockOutBooster(const CreatureHit& hit) {
    // DrawOnSpirit asks for a cooldown of 0 before it calls this, so setting 30 here spaces the
    // boosters out, however fast the owner hits.
    hit.owner.nebulaCD = 30;
    const int booster =
        Main::rand().NextFromList({ItemID::NebulaPickup1, ItemID::NebulaPickup2, ItemID::NebulaPickup3});
    const Rectangle box = hit.npc.Hitbox();
    // The new item's slot goes straight into Toss, as nothing on it needs changing before it is
    // sent.
    Toss(hit, Item::NewItem(IEntitySource{}, box.X, box.Y, box.Width, box.Height, booster), MessageID::SyncItem);
}

// The bee starts at the yoyo and drifts away from the creature at a speed of only 0.25. It begins
// from half the yoyo's damage, rounded down by the integer division (25 gives 12), which the
// owner's bee bonuses then adjust.
void ReleaseBee(const CreatureHit& hit) {
    const Projectile& yoyo = hit.projectile;
    const int type = hit.owner.beeType();
    const int slot = Projectile::NewProjectile(
        yoyo.GetProjectileSource_FromThis(), yoyo.Center(), WithLength(yoyo.Center() - hit.npc.Center(), 0.25f), type,
        hit.owner.beeDamage(yoyo.damage / 2), hit.owner.beeKB(yoyo.knockBack), yoyo.owner);
    // Set by hand after the spawn, so that checks on `melee`, such as the one for beetle charge in
    // RewardRealBlow, count the bee's hits as melee.
    Main::projectile[slot].melee = true;
}

// Holds the gains that depend on damage dealt or on magic gear. `moonLeech` stops both kinds of
// healing but leaves ghostHurt and the boosters alone.
void DrawOnSpirit(const CreatureHit& hit) {
    const Player& owner = hit.owner;
    if (hit.projectile.type == VampireKnife && !owner.moonLeech) {
        vampireHeal(hit.projectile, hit.dealt, hit.npc.Center(), hit.npc);
    }
    // This stands after the vampire knives on purpose: a creature without `canGhostHeal` still
    // feeds the knives, but gives no ghost healing, no ghost damage and no booster.
    if (!hit.npc.canGhostHeal) {
        return;
    }
    if (owner.ghostHeal && !owner.moonLeech) {
        ghostHeal(hit.projectile, hit.dealt, hit.npc.Center(), hit.npc);
    }
    if (owner.ghostHurt) {
        ghostHurt(hit.projectile, hit.dealt, hit.npc.Center(), hit.npc);
    }
    if (hit.projectile.magic && owner.setNebula && owner.nebulaCD == 0 && OneIn(3)) {
        KnockOutBooster(hit);
    }
}

// Fires three arrows at the struck creature from one random point within the owner's box. They
// share start and speed and differ in the delay passed along: 0, 15 and 30. Each has 30% of the
// arrow's damage and no knockback.
void SendPhantomArrows(const CreatureHit& hit) {
    const Projectile& arrow = hit.projectile;
    const Vector2 start = hit.owner.position + hit.owner.Size() * Utils::RandomVector2(Main::rand(), 0, 1);
    for (const int delay : {0, 15, 30}) {
        Projectile::NewProjectile(arrow.GetProjectileSource_FromThis(), start, WithLength(hit.npc.Center() - start, 6),
                                  PhantasmArrow, ToInt(arrow.damage * 0.3f), 0, arrow.owner, hit.slot, delay);
    }
}

// Types without a case get nothing, so this can be called for any projectile.
void GrantWhipBuff(const CreatureHit& hit) {
    const Projectile& whip = hit.projectile;
    switch (whip.type) {
    case SwordWhip:
        return hit.owner.AddBuff(BuffID::SwordWhipPlayerBuff, kWhipBuffTime);
    case ScytheWhip:
        return hit.owner.AddBuff(BuffID::ScytheWhipPlayerBuff, kWhipBuffTime);
    case ThornWhip:
        return hit.owner.AddBuff(BuffID::ThornWhipPlayerBuff, kWhipBuffTime);
    case CoolWhip:
        // The exchange raises the flag and reports its old value in one step, so a further hit
        // spawns no second CoolWhipProj while the flag stands. The buff is granted either way.
        if (!std::exchange(hit.owner.coolWhipBuff, true)) {
            Projectile::NewProjectile(whip.GetProjectileSource_FromThis(), hit.npc.Center(), {}, CoolWhipProj, 15, 0,
                                      whip.owner);
        }
        return hit.owner.AddBuff(BuffID::CoolWhipPlayerBuff, kWhipBuffTime);
    }
}

/// The effects that critters and harmless hits must not feed.
void RewardRealBlow(const CreatureHit& hit) {
    const Projectile& projectile = hit.projectile;
    Player& owner = hit.owner;
    // `dealt` is the damage that got through, so a blow of 0 earns nothing. The limit on `lifeMax`
    // shuts out creatures with 5 life or less, and both `friendly` and `hostile` are checked
    // because they are separate flags.
    if (hit.dealt < 1 || hit.npc.lifeMax <= 5 || !projectile.friendly || projectile.hostile ||
        projectile.aiStyle == ProjectileStyle::SpectreWrath) {
        return;
    }
    DrawOnSpirit(hit);
    if (projectile.melee && owner.beetleOffense) {
        owner.beetleCountdown = 0;
        // The charge slows as orbs build up: a hit of 50 adds 150 with no orbs, 100 with one and
        // 50 with two or more. Min keeps the factor from falling below 1.
        owner.beetleCounter += hit.dealt * (3 - Min(owner.beetleOrbs, 2));
    }
    // PhantasmArrow is left out, or the arrows that SendPhantomArrows makes would send out more of
    // themselves with each hit.
    if (projectile.arrow && projectile.type != PhantasmArrow && owner.phantasmTime >= 1) {
        SendPhantomArrows(hit);
    }
    GrantWhipBuff(hit);
}

/// Keeps all of the owner's piercing projectiles off the creature.
void SetSharedImmunity(const CreatureHit& hit, int ticks) {
    hit.npc.immune[hit.projectile.owner] = ticks;
}

/// Keeps only this projectile off it.
void SetOwnImmunity(const CreatureHit& hit, int updates) {
    hit.cooldowns[hit.slot] = updates;
    // Clearing the shared wait lets the owner's other projectiles hit the creature at once. It
    // also means that a caller who wants both waits must set the shared one after this call.
    SetSharedImmunity(hit, 0);
}

/// 0 for the types that go by the usual rule.
int ShortImmunity(int type) {
    // clang-format off
    switch (type) {
    case MagicMissile: case Electrosphere:
        return 8;
    case Stynger: case StyngerShrapnel: case CandyCorn: case MechanicWrench: case CombatWrench:
        return 7;
    case Typhoon:
        return 6;
    case ExplosiveBullet: case Meteor1: case Meteor2: case Meteor3: case Ostrel: case LastPrismLaser:
    case NebulaBlaze1: case NebulaBlaze2: case SpiritFlame: case Didavezur:
        return 5;
    case PiercingStarlight:
        return 4;
    case NailFriendly:
        return 1;
    default:
        return 0;
    }
    // clang-format on
}

/// A projectile that is spent by this hit normally leaves the creature open to the next one.
bool LeavesImmunity(const Projectile& projectile) {
    return projectile.penetrate != 1 || projectile.appliesImmunityTimeOnSingleHits;
}

// The first rule that fits wins. A type listed in ShortImmunity uses the shared wait even if it
// has a local cooldown, and a local cooldown of -2 falls through to the usual 10 ticks. A
// projectile on its last hit that doesn't ask for immunity leaves all waits as they were.
void RecordUsualImmunity(const CreatureHit& hit) {
    const Projectile& projectile = hit.projectile;
    if (const int ticks = ShortImmunity(projectile.type)) {
        SetSharedImmunity(hit, ticks);
    } else if (projectile.usesLocalNPCImmunity && projectile.localNPCHitCooldown != -2) {
        SetOwnImmunity(hit, projectile.localNPCHitCooldown);
    } else if (LeavesImmunity(projectile)) {
        SetSharedImmunity(hit, kUsualImmunity);
    }
}

/// Sends the shield on to the next creature, or home when it is spent. Returns whether it goes on.
bool BounceShield(const CreatureHit& hit) {
    Projectile& shield = hit.projectile;
    // Set before the choice of the next target, and in the spent case too, so the shield can't
    // strike this creature again on its way home.
    SetOwnImmunity(hit, kNeverAgain);
    // A `penetrate` of 1 means that this was the last hit. The count is left at 1 and the damage
    // taken away instead, so the shield lives on harmlessly for its return.
    if (shield.penetrate == 1) {
        shield.damage = 0;
        BoomerangView{shield}.shieldTarget() = -1;
        shield.netUpdate = true;
        return false;
    }

    shield.penetrate--;
    const int next = shield.FindTargetWithLineOfSight();
    // The comparison must come before the new target is stored. The target is kept as a float,
    // hence the conversion, and a sync is asked for only if it changed.
    shield.netUpdate |= BoomerangView{shield}.shieldTarget() != ToFloat(next);
    BoomerangView{shield}.shieldTarget() = next;
    // With nobody in sight the shield keeps its course. Otherwise it turns towards the next
    // creature without changing speed: at a velocity of (3, 4) it leaves at length 5.
    if (next != -1) {
        shield.velocity = WithLength(Main::npc[next].Center() - shield.Center(), shield.velocity.Length());
    }
    return true;
}

// Every hit puts the delay back to 4, but only one that finds it run out makes an explosion, so a
// lash through a crowd doesn't burst on each creature. The last argument is a random value from
// 0.85 up to 2.
void BurstSolarWhip(const CreatureHit& hit) {
    Projectile& whip = hit.projectile;
    float& burstDelay = SolarWhipView{whip}.burstDelay();
    if (burstDelay <= 0) {
        Projectile::NewProjectile(whip.GetProjectileSource_FromThis(), hit.npc.Center(), {}, SolarWhipSwordExplosion,
                                  whip.damage, 10, whip.owner, 0, Main::rand().NextFloat() * 1.15f + 0.85f);
    }
    burstDelay = 4;
}

// The javelin loses its damage once it has struck, which is why its cases in RecordImmunity set no
// cooldown. `scan` is a working buffer that the caller picks to match the type.
void LimitJavelins(const CreatureHit& hit, std::span<Point> scan) {
    Projectile& javelin = hit.projectile;
    javelin.damage = 0;
    Projectile::KillOldestJavelin(javelin.whoAmI, javelin.type, hit.slot, scan);
}

/// The types whose cooldown is `kSetByHit`, and the ray that hits once.
void PaceNextHit(const CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    switch (projectile.type) {
    case SolarFlareRay:
        // Both the mark and the cleared `friendly` flag are kept on the projectile, so they last
        // beyond this hit.
        SolarFlareRayView{projectile}.hasHit() = 1;
        projectile.friendly = false;
        break;
    case SolarWhipSword:
    case SolarWhipSwordExplosion:
        SetOwnImmunity(hit, 6);
        // This has to follow SetOwnImmunity, which sets the shared wait to 0. In the other order
        // the 4 would be lost, and the owner's other projectiles could hit at once.
        SetSharedImmunity(hit, 4);
        break;
    case NebulaArcanum:
        SetOwnImmunity(hit, 8);
        break;
    case NebulaArcanumSubshot:
        SetOwnImmunity(hit, 20);
        break;
    case MoonlordBullet:
    case MoonlordArrow:
    case MoonlordArrowTrail:
        // Each of these can hit a creature once and loses about 4% of its damage per hit, so a
        // shot of 100 has about 96 for the second creature and 92 for the third.
        SetOwnImmunity(hit, kNeverAgain);
        projectile.damage = ToInt(projectile.damage * 0.96f);
        break;
    case MoonlordTurretLaser:
    case FirstFractal:
        SetOwnImmunity(hit, 10);
        break;
    case LunarFlare:
        SetOwnImmunity(hit, kNeverAgain);
        // The age restarts only on the first hit. Later hits find the state at -1 and don't
        // prolong it.
        if (LunarFlareView{projectile}.state() != -1) {
            LunarFlareView{projectile}.age() = 0;
            LunarFlareView{projectile}.state() = -1;
        }
        break;
    case SandnadoFriendly:
        SetOwnImmunity(hit, 8);
        SandnadoView{projectile}.hits()++;
        break;
    default:
        // Leaving here skips the sync below, which the unlisted types don't need because nothing
        // on them was changed.
        return;
    }
    projectile.netUpdate = true;
}

// Changes nothing but what is seen. The flash sits halfway between the guardian and the nearest
// point of the creature's box, up to 10 pixels higher or lower, and moves the way the guardian
// faces.
void ShowPunch(const CreatureHit& hit) {
    const Projectile& guardian = hit.projectile;
    UnifiedRandom& rand = Main::rand();
    const Vector2 contact = Utils::ClosestPointInRect(hit.npc.Hitbox(), guardian.Center());
    const Vector2 fist = Vector2::Lerp(guardian.Center(), contact, 0.5f) + Vector2(0, rand.NextFloatDirection() * 10);
    const Vector2 thrust(guardian.direction, rand.NextFloatDirection() * 0.5f);
    ParticleOrchestrator::RequestParticleSpawn(
        false, ParticleOrchestraType::StardustPunch,
        {.PositionInWorld = fist, .MovementVector = thrust * (rand.NextFloat() * 3 + 3)});
}

void FollowUp(const CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    switch (projectile.type) {
    case Flamelash:
    case RainbowRodBullet:
        // One that has been let go looks for a new target.
        if (SteeredMissileView{projectile}.cursorX() == -1) {
            SteeredMissileView{projectile}.prey() = -1;
            projectile.netUpdate = true;
        }
        // The flash is shown whether the missile is still steered or not, so it stands outside the
        // check above.
        if (projectile.type == RainbowRodBullet) {
            ParticleOrchestrator::RequestParticleSpawn(
                false, ParticleOrchestraType::RainbowRodHit,
                {.PositionInWorld = hit.npc.Center(), .MovementVector = projectile.velocity});
        }
        return;
    case MonkStaffT1:
        // Only a hit at age 42 or later leaves the mark, and nothing here takes it back.
        if (MonkStaffView{projectile}.age() >= 42) {
            MonkStaffView{projectile}.hasHitLate() = 1;
        }
        return;
    case MonkStaffT2:
        return projectile.SummonMonkGhast();
    case SiegePhoenixBowShot:
        projectile.damage = ToInt(projectile.damage * 0.95f);
        return;
    case SuperStar:
        return SummonSuperStarSlash(projectile, hit.npc.Center());
    case FairyQueenMagicItemShot:
        // If no creature is in sight, the old target stays and no sync is sent.
        if (const int next = projectile.FindTargetWithLineOfSight(); next != -1) {
            EmpressShotView{projectile}.target() = next;
            projectile.netUpdate = true;
        }
        return;
    case StardustGuardian:
        return ShowPunch(hit);
    }
}

} // namespace

Scan RewardStrike(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    // Creatures from statues and critters are left out, so they can't be farmed for pumpkins.
    if (projectile.type == TheHorsemansBlade && !hit.npc.SpawnedFromStatue &&
        !NPCID::Sets::CountsAsCritter[hit.npc.type]) {
        hit.owner.HorsemansBlade_SpawnPumpkin(hit.slot, projectile.damage, projectile.knockBack);
    }
    // A spike that is spent stays to fade out.
    const bool isSpentSpike = projectile.type == SharpTears && projectile.penetrate == 1;
    if (isSpentSpike) {
        // With no damage and a `penetrate` of -1 the spike no longer counts as being on its last
        // hit. The test above is therefore stored first, as the return value still needs it.
        projectile.damage = 0;
        projectile.penetrate = -1;
    }
    // Creatures that are worth nothing drop no coins, whatever the owner wears.
    if (hit.npc.value > 0 && hit.owner.hasLuckyCoin && OneIn(5)) {
        KnockOutCoins(hit);
    }
    if (projectile.type == HiveFive && OneIn(3)) {
        ReleaseBee(hit);
    }
    RewardRealBlow(hit);
    return isSpentSpike ? Scan::SkipsOtherCreatures : Scan::GoesOn;
}

bool RecordImmunity(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    // Here the wait belongs to the type: the table has a row of maxNPCs entries per type and holds
    // the update at which the wait ends. With a cooldown of 10 at update 1000, the entry becomes
    // 1010; a negative cooldown counts as 0. The shared wait is cleared so that other types may
    // hit meanwhile. These projectiles return early and never reach the cases below.
    if (projectile.usesIDStaticNPCImmunity) {
        if (LeavesImmunity(projectile)) {
            SetSharedImmunity(hit, 0);
            Projectile::perIDStaticNPCImmunity[projectile.type * Main::maxNPCs + hit.slot] =
                Main::GameUpdateCount + Max(projectile.idStaticNPCHitCooldown, 0);
        }
        return true;
    }

    switch (projectile.type) {
    case MechanicWrench:
    case CombatWrench:
        RecordUsualImmunity(hit);
        // The wrench turns back at its first hit. As the exchange yields the old value, further
        // hits on the way home ask for no sync.
        projectile.netUpdate |= std::exchange(BoomerangView{projectile}.isReturning(), 1.0f) != 1;
        break;
    case BlackBolt:
    case SparkleGuitar:
        SetOwnImmunity(hit, 8);
        break;
    case Smolstar:
        SetOwnImmunity(hit, 10);
        // Only a minion in the middle of a dive breaks off and drops its target. One that is
        // already out of it keeps its state.
        if (DivingMinionView{projectile}.phase() > 0) {
            DivingMinionView{projectile}.phase() = -1;
            DivingMinionView{projectile}.target() = 0;
            projectile.netUpdate = true;
        }
        break;
    case BouncingShield:
        return BounceShield(hit);
    // No wait is set here, because PaceNextHit gives this type both its own and its shared one.
    case SolarWhipSword:
        BurstSolarWhip(hit);
        break;
    case ZorirarLaserFriendly:
        projectile.numUpdates = 0;
        break;
    case InfluxWaver:
        // From zero the count takes on `penetrate`; otherwise `penetrate` + 1 is taken off. With a
        // `penetrate` of 3, a count of 0 becomes 3, while a count of 3 becomes -1.
        InfluxWaveView{projectile}.cuts() +=
            InfluxWaveView{projectile}.cuts() != 0 ? -(projectile.penetrate + 1) : projectile.penetrate;
        InfluxWaveView{projectile}.slashTicks() = 0;
        projectile.netUpdate = true;
        return false;
    case BoneJavelin:
        LimitJavelins(hit, Projectile::BoneJavelinJavelins);
        break;
    case StardustCellMinionShot:
        LimitJavelins(hit, Projectile::StardustCellMinionShotJavelins);
        break;
    case Daybreak:
        LimitJavelins(hit, Projectile::DaybreakJavelins);
        break;
    case SiegeZedidArrow:
        RecordUsualImmunity(hit);
        ZedidSharpnel(projectile);
        break;
    default:
        RecordUsualImmunity(hit);
    }
    return true;
}

void ReactAfterHit(CreatureHit& hit) {
    // A projectile that is reeled in by its hit skips PaceNextHit, so none of the waits there
    // apply to it. The hit is counted and followed up all the same.
    if (!ReelInAfterHit(hit.projectile)) {
        PaceNextHit(hit);
    }
    hit.projectile.numHits++;
    FollowUp(hit);
    // The owner's minions are sent after a creature only if it outlived the blow, so that they
    // aren't pointed at an empty slot.
    if (hit.projectile.aiStyle == ProjectileStyle::Whip && hit.npc.active) {
        hit.owner.MinionAttackTargetNPC = hit.slot;
    }
}

} // namespace sod
