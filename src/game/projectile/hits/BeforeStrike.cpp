// What a projectile does as it meets a creature, and how that changes the blow.
#include "base/utils/AnyOf.h"
#include "content/ids/BannerEffect.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/Boomerang.h"
#include "game/projectile/ai/tethered/Yoyo.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;
namespace Style = ProjectileStyle;

// Adjusts a blow before it lands, while the projectile reacts to the contact. ReactBeforeStrike
// passes one CreatureHit through a chain of steps that change its damage, knockback and armor
// penetration and also the projectile's own course, timers and damage. ChooseStrikeDirection then
// turns the result into the direction of the throw; it reads the projectile's direction, which the
// earlier steps may have set, so it has to come after them. ScrambleZapinatorLaser stands apart
// and randomly alters a laser's place, speed and strength.
void Scale(int& damage, float factor) {
    damage = ToInt(damage * factor);
}

bool IsEaterOfWorlds(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::EaterofWorldsHead, NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail});
}

// Looks for a solid tile within 12 tiles below the projectile's centre and is true if the search
// finds none. The spot that is found doesn't matter, so `ground` is thrown away.
bool IsHighUp(const Projectile& projectile) {
    Point ground;
    return !WorldUtils::Find(projectile.Center().ToTileCoordinates(),
                             Searches::Chain(Searches::Down(12), Conditions::NotNull(), Conditions::IsSolid()), ground);
}

/// What would hit every segment of a worm at once, or a whole army, is held back.
void WeighAgainstVictim(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    const NPC& npc = hit.npc;
    // The checks are independent and add up. A TNTBarrel that is also a trap deals a quarter to
    // the Old One's Army: 100 becomes 50, then 25.
    if (projectile.type == TNTBarrel) {
        hit.damage /= 2;
    }
    if (projectile.trap && NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type]) {
        hit.damage /= 2;
    }
    if (projectile.type == ClingerStaff && IsAnyOf(npc.aiStyle, {NPCAIStyleID::Destroyer, NPCAIStyleID::Worm})) {
        hit.damage /= 2;
    }
    if (IsAnyOf(projectile.type, {MolotovFire, MolotovFire2, MolotovFire3}) && IsEaterOfWorlds(npc)) {
        Scale(hit.damage, 0.65f);
        // The fire wears out faster on the worm, but this extra loss never takes the last hit
        // away: 3 becomes 2, while 1 and negative values stay as they are.
        projectile.penetrate -= projectile.penetrate >= 2 ? 1 : 0;
    }
    if (projectile.type == SiegeZedidArrow && IsHighUp(projectile)) {
        Scale(hit.damage, 1.5f);
    }
}

void FlashSword(const CreatureHit& hit) {
    using Flash = ParticleOrchestraType;
    // Each type stands here once, so a hit shows at most one flash. The two HavenBlade2 types
    // share theirs, and only that one moves along with the projectile.
    static constexpr std::pair<int, Flash> kFlashes[] = {
        {NightsEdge, Flash::NightsEdge},  {TrueNightsEdge, Flash::TrueNightsEdge},
        {Excalibur, Flash::Excalibur},    {TrueExcalibur, Flash::TrueExcalibur},
        {HavenBlade2, Flash::HavenBlade}, {HavenBlade2Shot, Flash::HavenBlade},
    };
    for (const auto& [type, flash] : kFlashes) {
        if (type == hit.projectile.type) {
            const Vector2 movement = flash == Flash::HavenBlade ? hit.projectile.velocity : Vector2::Zero;
            ParticleOrchestrator::RequestParticleSpawn(
                false, flash,
                {.PositionInWorld = Main::rand().NextVector2FromRectangle(hit.npc.Hitbox()),
                 .MovementVector = movement},
                hit.projectile.owner);
        }
    }
}

void ReboundBoomerang(Projectile& boomerang) {
    // These types don't turn back here. BounceShield sends the shield on, and RecordImmunity marks
    // the CombatWrench as returning.
    if (IsAnyOf(boomerang.type, {PaladinsHammerFriendly, BouncingShield, CombatWrench})) {
        return;
    }
    // Asked before the turn below, so that the disc bounces only on a hit made on its way out. The
    // bounce is placed 8 pixels ahead of its centre, and a disc at rest counts as facing right.
    if (boomerang.type == LightDisc && !ProjectileAI::Boomerang{boomerang}.isReturning()) {
        LightDisc_Bounce(boomerang, boomerang.Center() + boomerang.velocity.SafeNormalize(Vector2::UnitX) * 8,
                         (-boomerang.velocity).SafeNormalize(Vector2::UnitX));
    }
    TurnBoomerangBack(boomerang);
}

/// A yoyo that hits from out of its owner's sight hurts less and tires sooner.
void ReboundYoyo(CreatureHit& hit) {
    Projectile& yoyo = hit.projectile;
    // Comes before the check for a returning yoyo, so the call is made on the way back as well.
    hit.owner.Counterweight(hit.npc.Center(), yoyo.damage, yoyo.knockBack);
    yoyo.direction = SideOf(hit.npc, hit.owner);
    if (ProjectileAI::Yoyo{yoyo}.IsReturning()) {
        return;
    }
    // Half the speed is reversed and a push of 16 away from the creature is added. A yoyo that
    // flies right at 10 into a creature on its right leaves at -5 - 16 = -21.
    yoyo.velocity = yoyo.velocity * -0.5f + WithLength(yoyo.Center() - hit.npc.Center(), 16);
    yoyo.netUpdate = true;
    float& age = ProjectileAI::Yoyo{yoyo}.age();
    // An ordinary hit costs 20 of the yoyo's time and one out of the owner's sight 60 in all. The
    // latter also deals three quarters, so 80 becomes 60.
    age += 20;
    if (!Collision::CanHit(yoyo, hit.owner)) {
        age += 40;
        Scale(hit.damage, 0.75f);
    }
}

/// A nail does little until it explodes.
void StickNail(CreatureHit& hit) {
    Projectile& nail = hit.projectile;
    // Zero means that the nail is free, so the creature's slot is stored as -slot - 1: slot 0
    // gives -1 and slot 7 gives -8. A nail that already holds something keeps its first victim.
    // The velocity becomes the offset from the nail to the creature's centre.
    if (NailView{nail}.hold() == 0) {
        NailView{nail}.hold() = -hit.slot - 1;
        NailView{nail}.ticks() = 0;
        nail.velocity = hit.npc.Center() - nail.Center();
    }
    // A `hold` of 2 is the explosion, which deals 135%; any other hit deals 15%. The slot values
    // are all negative, so they can't be mistaken for it.
    Scale(hit.damage, NailView{nail}.hold() == 2 ? 1.35f : 0.15f);
}

void ReactByStyle(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    switch (projectile.aiStyle) {
    case Style::Boomerang:
        return ReboundBoomerang(projectile);
    case Style::Inferno:
    case Style::TitaniumShard:
        // Points from the projectile to the creature, so the victim is thrown outwards from the
        // centre of the effect.
        projectile.direction = SideOf(hit.npc, projectile);
        return;
    case Style::Javelin:
        // StatusNPC compares this victim with the creature it is working on before it gives the
        // wounds of a stuck javelin, so the slot must be stored before that call.
        JavelinView{projectile}.isStuck() = 1;
        JavelinView{projectile}.victim() = hit.slot;
        // Once stuck, the velocity holds three quarters of the offset to the creature's centre in
        // place of a flight speed.
        projectile.velocity = (hit.npc.Center() - projectile.Center()) * 0.75f;
        projectile.netUpdate = true;
        return;
    case Style::LightningAura:
        // The aura ignores armor entirely, except on the Dungeon Guardian and on creatures with a
        // defense of 999 or more, whose armor counts in full. Without this exception their defense
        // would be no protection at all.
        hit.armorPenetrationShare = hit.npc.type == NPCID::DungeonGuardian || hit.npc.defense > 998 ? 0 : 1;
        return;
    case Style::Piranha:
        // The slot is stored plus one because 0 stands for no victim. The first creature bitten
        // stays the victim until the value is cleared.
        if (PiranhaView{projectile}.victim() == 0) {
            PiranhaView{projectile}.victim() = hit.slot + 1;
            projectile.netUpdate = true;
        }
        projectile.direction = -SideOf(hit.owner, projectile);
        return;
    case Style::Yoyo:
        return ReboundYoyo(hit);
    case Style::Nail:
        return StickNail(hit);
    default:
        return TriggerOnContact(projectile, hit.npc);
    }
}

// Throws 2 to 5 sparks. The random scatter is added to three times the saw's velocity, so a fast
// saw throws them mostly forwards, and the sum is then brought to a speed of 3.5 to 8. Each spark
// has half the saw's damage and a fifth of its knockback.
void ThrowSawSparks(const Projectile& saw) {
    for (int count = Main::rand().Next(2, 6); count > 0; count--) {
        const Vector2 scatter{Main::rand().Next(-100, 101), Main::rand().Next(-100, 101)};
        const Vector2 velocity = WithLength(scatter + saw.velocity * 3, Main::rand().Next(35, 81) * 0.1f);
        Spawn(saw, {.type = Spark,
                    .velocity = velocity,
                    .damage = ToInt(saw.damage * 0.5f),
                    .knockBack = saw.knockBack * 0.2f});
    }
}

/// The types that choose which way their victim is thrown.
void AimKnockBack(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    switch (projectile.type) {
    case MechanicWrench:
    case CombatWrench:
        // A wrench on its way home throws the creature the opposite way. The flag is read here,
        // before ReactByStyle gets to turn a boomerang back.
        projectile.direction *= BoomerangView{projectile}.isReturning() != 0 ? -1 : 1;
        return;
    case SolarWhipSwordExplosion:
    case DaybreakExplosion:
    case Volcano:
        projectile.direction = hit.owner.direction;
        return;
    // Dividing by the creature's own factor cancels it out: at 0.5 the knockback is set to 8, and
    // 8 * 0.5 is 4 again. A factor of 0 gets a plain 4, which avoids a division by zero.
    case StardustGuardianExplosion:
        // It pulls every creature in equally, however heavy.
        hit.knockBack = projectile.knockBack = hit.npc.knockBackResist > 0 ? 4 / hit.npc.knockBackResist : 4;
        projectile.direction = -SideOf(hit.npc, projectile);
        return;
    case PrincessWeapon:
    case SoulDrain:
        // The side is taken from the owner's position, which means nothing for a shot fired by an
        // NPC, so such a shot keeps its direction.
        if (!projectile.npcProj) {
            projectile.direction = SideOf(hit.npc, hit.owner);
        }
        return;
    }
}

void ReactByType(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    switch (projectile.type) {
    case SodhavenerBeam:
        // Once `friendly` is off, RewardRealBlow turns the hit away, so the beam earns its owner
        // none of the gains there.
        projectile.friendly = false;
        BoltView{projectile}.age() = 1000;
        return;
    case Spark:
    case WandOfSparkingSpark:
    case WandOfFrostingFrost:
        // Covers half of the distance to an age of 60, so 20 becomes 40 and another hit makes it
        // 50. Repeated hits shorten the spark's life by less and less.
        AgeingView{projectile}.age() += (60 - AgeingView{projectile}.age()) * 0.5f;
        return;
    case FlinxMinion:
        // The minion hops up at a speed of 5. Sideways it gets up to 1 towards the creature and a
        // random part of up to 6.5 either way, so it may well hop over or back.
        projectile.velocity = {
            WithLength(hit.npc.Center() - projectile.Center(), 1).X + (Main::rand().NextFloat() - 0.5f) * 13, -5.0f};
        projectile.netUpdate = true;
        return;
    case ButchersChainsaw:
        return ThrowSawSparks(projectile);
    case ToxicCloud:
    case ToxicCloud2:
    case ToxicCloud3:
        ToxicCloudView{projectile}.hits()++;
        projectile.netUpdate = true;
        return;
    case IchorSplash:
        AgeingView{projectile}.age() += 50;
        projectile.netUpdate = true;
        return;
    case SpiritFlame:
        projectile.timeLeft = 0;
        return;
    case SparkleGuitar:
        // Hits from out of the owner's sight deal three quarters, as with the yoyos.
        Scale(hit.damage, Collision::CanHit(projectile, hit.owner) ? 1 : 0.75f);
        return;
    case ShadowFlameKnife:
        // On its last hit the knife needs no new course. Otherwise it bounces away from the
        // creature at 90% of its speed.
        if (projectile.penetrate != 1) {
            AgeingView{projectile}.age() = 25;
            projectile.velocity =
                WithLength(projectile.Center() - hit.npc.Center(), projectile.velocity.Length() * 0.9f);
            projectile.netUpdate = true;
        }
        return;
    case CrystalDart:
        // At least one more hit must be left for a new target to make sense. The slot is passed
        // along to say which creature was just struck.
        if (projectile.penetrate >= 2) {
            RetargetCrystalDart(projectile, hit.slot);
        }
        return;
    }
}

// Works from two limits: banner 0 is still recorded as the last creature hit by the local player,
// but only a banner above 0 can raise the damage. The bonus depends on the owner's buff, not on
// the local player's.
void ApplyBanner(CreatureHit& hit) {
    const int banner = Item::NPCtoBanner(hit.npc.BannerID());
    if (banner >= 0) {
        Main::LocalPlayer().lastCreatureHit = banner;
    }
    if (Main::LogicClient() && banner > 0 && hit.owner.HasNPCBannerBuff(banner)) {
        const ItemID::BannerEffect& effect = ItemID::Sets::BannerStrength[Item::BannerToItem(banner)];
        Scale(hit.damage, Main::expertMode() ? effect.ExpertDamageDealt : effect.NormalDamageDealt);
    }
}

void ApplyResistances(CreatureHit& hit) {
    const int type = hit.projectile.type;
    const int victim = hit.npc.type;
    if (Main::expertMode() && IsEaterOfWorlds(hit.npc) &&
        IsAnyOf(type, {Bomb, Dynamite, Grenade, StickyBomb, Explosives, Bee, Beenade, ExplosiveBunny, StickyGrenade,
                       StickyDynamite, BouncyBomb, BouncyGrenade, BombFish, GiantBee, PartyGirlGrenade, BouncyDynamite,
                       ScarabBomb, TNTBarrel})) {
        // Comes on top of what WeighAgainstVictim took off: a TNTBarrel of 100 is down to 50 by
        // then and ends at 10.
        hit.damage /= 5;
    }
    if (Main::expertMode() && type == GoldenShowerFriendly &&
        IsAnyOf(victim, {NPCID::TheDestroyer, NPCID::TheDestroyerBody, NPCID::TheDestroyerTail, NPCID::Probe})) {
        Scale(hit.damage, 0.75f);
    }
    if (Main::LogicClient() && victim == NPCID::CultistBoss && Sets::CultistIsResistantTo[type]) {
        Scale(hit.damage, 0.75f);
    }

    if (type == Stake && IsAnyOf(victim, {NPCID::VampireBat, NPCID::Vampire})) {
        hit.damage *= 10;
    } else if (type == SilverBullet && victim == NPCID::Werewolf) {
        // These cases exclude each other, while the checks above all get their turn. The factors
        // apply to the damage as it stands after banners and resistances.
        hit.damage *= 3;
    } else if (type == BoulderStaffOfEarth && hit.projectile.velocity.Length() < 3.5f) {
        // A boulder that has nearly come to rest, below a speed of 3.5, hits with half the damage
        // and half the knockback.
        hit.damage /= 2;
        hit.knockBack *= 0.5f;
    }
}

/// The share of its damage that a piercing projectile keeps for its next victim.
float DamageKept(int type) {
    // clang-format off
    switch (type) {
    case PrincessWeapon:
        return 0.98f;
    case UnholyArrow: case QuarterNote: case EighthNote: case TiedEighthNote: case MaceWhip:
        return 0.95f;
    case JestersArrow: case UnholyTridentFriendly: case ShadowBeamFriendly: case ScytheWhip: case RainbowWhip:
    case BoneWhip: case Stake:
        return 0.9f;
    case Flames: case HavenBeam: case BulletHighVelocity: case FrostBlastFriendly: case InsanityShadowFriendly:
        return 0.85f;
    case SwordWhip: case BouncingShield: case FairyQueenMagicItemShot:
        return 0.8f;
    case PoisonFang: case VenomFang: case HavenBlade2Shot:
        return 0.75f;
    case CoolWhip:
        return 0.7f;
    case FireWhip:
        return 0.66f;
    case ThornWhip:
        return 0.6f;
    case BlandWhip:
        return 0.5f;
    default:
        // Types that aren't listed keep all of their damage. For the listed ones the loss builds
        // up from victim to victim: a BlandWhip of 100 deals 100, 50 and then 25.
        return 1;
    }
    // clang-format on
}

// A laser that doesn't collide with tiles is never inside them by this measure, so TryJumping
// always succeeds for it.
bool IsInsideTiles(const Projectile& laser) {
    return laser.tileCollide && Collision::SolidTiles(laser.position, laser.width, laser.height);
}

/// Moves the laser unless that puts it inside tiles, and returns whether it did.
bool TryJumping(Projectile& laser, Vector2 offset) {
    // The laser is moved first and checked at its new place. The old position is kept for the way
    // back.
    const Vector2 from = std::exchange(laser.position, laser.position + offset);
    if (IsInsideTiles(laser)) {
        laser.position = from;
        return false;
    }
    return true;
}

// Each axis has a chance of 1 in 20 of a jump of up to 256 pixels. Such a jump isn't checked
// against tiles, so collision is switched off with it to keep the laser from ending in a wall.
void DisplaceLaser(Projectile& laser) {
    for (const Vector2 axis : {Vector2::UnitX, Vector2::UnitY}) {
        if (OneIn(20)) {
            laser.tileCollide = false;
            laser.position += axis * ToFloat(Main::rand().Next(-256, 257));
        }
    }
    if (OneIn(2)) {
        laser.tileCollide = false;
    }
    // Goes back along the path by 0 to 39 steps of the current velocity, with a new roll for each
    // call.
    const auto jumpBack = [&] { return TryJumping(laser, laser.velocity * ToFloat(-Main::rand().Next(0, 40))); };
    // Two lasers in three try to jump back. If the first try lands in tiles, there is one more
    // with another distance; if that fails too, the laser stays where it is.
    if (!OneIn(3) && !jumpBack()) {
        jumpBack();
    }
}

} // namespace

void ScrambleZapinatorLaser(Projectile& laser) {
    constexpr Array kAxes{Vector2(1.0f, 0.0f), Vector2(0.0f, 1.0f)};
    // Comes before the slowdown, so the jump back is measured in the laser's full speed.
    DisplaceLaser(laser);
    laser.velocity *= 0.6f;
    for (const Vector2 axis : kAxes) {
        if (OneIn(7)) {
            laser.velocity += axis * (Main::rand().Next(30, 31) * 0.01f);
        }
    }

    laser.knockBack *= 0.9f;
    Scale(laser.damage, 0.9f);
    // The rare tenfold rolls for knockback and damage are separate and follow the loss of a tenth.
    // A damage of 100 usually becomes about 90, and about 900 in one hit out of 50.
    laser.knockBack *= OneIn(20) ? 10 : 1;
    laser.damage *= OneIn(50) ? 10 : 1;

    for (const Vector2 axis : kAxes) {
        if (OneIn(7)) {
            // Unlike the jumps in DisplaceLaser, these short ones of up to 64 pixels are taken
            // back if they end in tiles, so collision can stay on.
            TryJumping(laser, axis * ToFloat(Main::rand().Next(-64, 65)));
        }
    }
    laser.velocity.X *= OneIn(14) ? -1 : 1;
    laser.velocity.Y *= OneIn(14) ? -1 : 1;
    if (OneIn(10)) {
        // One laser in ten is slowed to between 0.05% and 10% of its speed, so it almost hangs in
        // the air.
        laser.velocity *= Main::rand().Next(1, 201) * 0.0005f;
    }
    // Copies the final state of `tileCollide`, which DisplaceLaser may have cleared, into the
    // laser's synced values. It therefore has to stand after all the steps that can change the
    // flag.
    LaserView{laser}.phasesMark() = laser.tileCollide ? 0 : 1;
    laser.netUpdate = true;
}

void ReactBeforeStrike(CreatureHit& hit) {
    WeighAgainstVictim(hit);
    if (hit.byPlayer) {
        FlashSword(hit);
    }
    // Must run before ReactByStyle, since AimKnockBack reads whether a boomerang is returning and
    // the style step may turn it back.
    AimKnockBack(hit);
    ReactByStyle(hit);
    ReactByType(hit);
    if (hit.byPlayer) {
        ApplyBanner(hit);
    }
    ApplyResistances(hit);
    // Stands last so that the steps above, such as the sparks of the chainsaw, work with the
    // damage from before the loss.
    Scale(hit.projectile.damage, DamageKept(hit.projectile.type));
}

void ChooseStrikeDirection(CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    if (projectile.type == Raven) {
        RavenView{projectile}.recoil() = -1;
        projectile.netUpdate = true;
    }
    const bool throwsAwayFromOwner =
        IsAnyOf(projectile.aiStyle, {Style::Flail, Style::SpinningStaff, Style::ThrustingStaff, Style::BabyBird,
                                     Style::LightsBane, Style::Volcano, Style::SwordSwing, Style::SwordSwingShot});
    // These styles swing or hang around their owner, so their own direction says little about
    // where the blow came from. The creature is thrown away from the owner instead. For the rest,
    // the direction is the one that AimKnockBack and ReactByStyle may have set.
    hit.direction = throwsAwayFromOwner ? -SideOf(hit.owner, hit.npc) : projectile.direction;
    if (projectile.aiStyle == Style::Flail) {
        // It pushes little while it spins, or dangles.
        hit.knockBack *= FlailView{projectile}.phase() == 0 ? 0.25f : FlailView{projectile}.phase() == 6 ? 0.5f : 1;
    }
}

} // namespace sod
