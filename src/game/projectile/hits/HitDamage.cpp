// How much a hit on a creature is worth: multipliers, armour penetration, crits and whip tags.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/projectile/hits/HitTests.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/state/Damage.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

/// The horn fires whatever comes to hand; this is what each thing is worth.
constexpr Array kHornShotWorth{1.5f, 1.0f, 1.5f, 0.1f, 1.0f, 1.0f, 1.0f, 0.25f, 1.0f, 0.75f, 0.5f, 0.5f,
                               0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 1.5f, 1.6f, 1.8f,  1.9f, 1.7f,  2.0f, 1.9f};

// Flat damage for each whip mark on the victim. The flame whip's mark is missing here because its
// worth depends on the hit; CashInTags works it out.
constexpr std::pair<int, int> kTagBonuses[] = {
    {BuffID::BlandWhipEnemyDebuff, 4},   {BuffID::ThornWhipNPCDebuff, 6},    {BuffID::BoneWhipNPCDebuff, 7},
    {BuffID::CoolWhipNPCDebuff, 6},      {BuffID::SwordWhipNPCDebuff, 9},    {BuffID::MaceWhipNPCDebuff, 8},
    {BuffID::ScytheWhipEnemyDebuff, 10}, {BuffID::RainbowWhipNPCDebuff, 20},
};

bool IsJoustingLance(int type) {
    return IsAnyOf(type, {JoustingLance, ShadowJoustingLance, HallowJoustingLance});
}

/// 1 at a full gallop.
float ChargeOf(const Player& rider) {
    // Not capped: a speed of 3.5 gives 0.5 and a speed of 10.5 gives 1.5.
    return rider.velocity.Length() / 7;
}

// Points that the projectile's type adds to the owner's own armour penetration; 0 for a type not
// listed.
int ExtraArmorPenetration(const CreatureHit& hit) {
    // clang-format off
    switch (hit.projectile.type) {
    case LightsBane: case Muramasa:
        return 5;
    case NettleBurstRight: case NettleBurstLeft: case NettleBurstEnd: case CrystalVileShardHead:
    case CrystalVileShardShaft: case WeatherPainShot:
        return 10;
    case Wasp:
        // The owner's bee bonus counts only for wasps that a player sent, so a trap's or a
        // resident's wasp stays at 10.
        return hit.byPlayer && hit.owner.strongBees ? 15 : 10;
    case Flames:
        return 15;
    case Bubble:
        return Main::remixWorld ? 20 : 0;
    case Ostrel: case InsanityShadowFriendly: case BladeOfGrass:
        return 20;
    case BoneGloveProj: case ManaCloakStar: case BeeCloakStar: case StarVeilStar: case StarCloakStar: case Smolstar:
        return 25;
    case CoolWhipProj:
        return 30;
    case ScytheWhipProj:
        return 50;
    default:
        return 0;
    }
    // clang-format on
}

/// How often a minion that grows instead of multiplying was summoned again.
int ExtraSummons(const Player& owner, int counterType) {
    // The first counter stands for the minion itself, so only those beyond it count. Without a
    // counter the result is 0, not -1.
    return Max(0, owner.ownedProjectileCounts[counterType] - 1);
}

// A factor on the damage, 1 for any minion that does not grow.
float MinionGrowth(const CreatureHit& hit) {
    const Projectile& minion = hit.projectile;
    // Each hundredth of scale above 1 adds 0.23, up to fifty of them: scale 1.2 gives 5.6, and
    // from 1.5 on it stays at 12.5.
    if (Sets::StardustDragon[minion.type]) {
        // The dragon keeps its length in its scale.
        return Clamp((minion.scale - 1) * 100, 0.0f, 50.0f) * 0.23f + 1;
    }
    if (Sets::StormTiger[minion.type] || minion.type == WhiteTigerPounce) {
        // Three gems mean two extra summons, so 0.8 is added: 1.8 for an ordinary hit and 2.3 for
        // the pounce.
        return ExtraSummons(hit.owner, StormTigerGem) * 0.4f + (minion.type == WhiteTigerPounce ? 1.5f : 1);
    }
    if (minion.type == ZavuzezMinion) {
        // With three counters the factor is 3.6 in hard mode and 2.1 before it.
        return ExtraSummons(hit.owner, ZavuzezCounter) * (Main::hardMode ? 1.3f : 0.55f) + 1;
    }
    return 1;
}

// The minion may keep three creatures on cooldown at a time, and one more for every two extra
// summons. Five counters allow 4 / 2 + 3 = 5. The count is capped at that limit, so reaching it is
// enough.
bool HasItsHandsFull(const CreatureHit& hit) {
    const int mostVictims = ExtraSummons(hit.owner, ZavuzezCounter) / 2 + 3;
    return CountEnemiesWhoAreImmuneToMeRightNow(hit.projectile, mostVictims) >= mostVictims;
}

// Each damage class that the projectile belongs to rolls for itself, so one with two classes has
// two chances. The draw runs from 1 to 100: 0 percent never crits and 100 always does.
void RollCrit(CreatureHit& hit) {
    const Projectile& projectile = hit.projectile;
    const auto roll = [](int percent) { return Main::rand().Next(1, 101) <= percent; };
    hit.crit = projectile.melee && roll(hit.owner.meleeCrit);
    hit.crit |= projectile.ranged && roll(hit.owner.rangedCrit);
    hit.crit |= projectile.magic && roll(hit.owner.magicCrit);
    if (projectile.aiStyle == ProjectileStyle::LightningAura) {
        // The higher set replaces the lower one's chance; they do not add up.
        hit.crit |= hit.owner.setMonkT3 ? OneIn(4) : hit.owner.setMonkT2 && OneIn(6);
    }
}

bool IsTagged(const NPC& npc, int buff) {
    for (int slot = 0; slot < NPC::maxBuffs; slot++) {
        // Both arrays share the slot index, and a slot whose time has run out does not count even
        // if its type still matches.
        if (npc.buffType[slot] == buff && npc.buffTime[slot] >= 1) {
            return true;
        }
    }
    return false;
}

/// What a tag sets free spares the creature that carried it.
void ReleaseFromTag(const CreatureHit& hit, int type, int damage) {
    const int slot = Projectile::NewProjectile(hit.projectile.GetProjectileSource_FromThis(), hit.npc.Center(), {},
                                               type, damage, 0, hit.projectile.owner);
    // Written to the new projectile's own cooldowns, at the struck creature's index, so other
    // creatures can still be hit by it.
    Main::projectile[slot].localNPCImmunity[hit.slot] = -1;
}

/// Returns the damage that the whips' marks add to a summon's hit, and sets their effects off.
int CashInTags(CreatureHit& hit) {
    const Projectile& summon = hit.projectile;
    // Anything that is neither a summon nor a summon's shot leaves the marks untouched.
    if (!summon.minion && !summon.sentry && !Sets::MinionShot[summon.type] && !Sets::SentryShot[summon.type]) {
        return 0;
    }
    // Those that hit most often gain the least.
    const float share = summon.type == Smolstar ? 0.75f : summon.aiStyle == ProjectileStyle::LightningAura ? 0.5f : 1;
    int bonus = 0;
    // Different marks stack: 4 and 6 make 10, of which a lightning aura gets half, 5.
    for (const auto& [buff, worth] : kTagBonuses) {
        bonus += IsTagged(hit.npc, buff) ? worth : 0;
    }

    if (IsTagged(hit.npc, BuffID::MaceWhipNPCDebuff)) {
        // Marks can only add a crit. `|=` keeps one that was rolled earlier.
        hit.crit |= Main::rand().Next(100) < 12;
    }
    if (IsTagged(hit.npc, BuffID::ScytheWhipEnemyDebuff)) {
        ReleaseFromTag(hit, ScytheWhipProj, ToInt(share * 10));
        EmitBlackLightningParticles(hit.npc);
    }
    if (IsTagged(hit.npc, BuffID::RainbowWhipNPCDebuff)) {
        hit.crit |= OneIn(10);
        ParticleOrchestrator::RequestParticleSpawn(false, ParticleOrchestraType::RainbowRodHit,
                                                   {.PositionInWorld = summon.Center(), .MovementVector = {}});
    }
    if (IsTagged(hit.npc, BuffID::FlameWhipEnemyDebuff)) {
        // `hit.damage` does not yet contain any tag bonus here. A hit of 40 makes a blast of 70,
        // which is both released as a projectile and added to this hit, there reduced by `share`.
        const int blast = ToInt(hit.damage * 1.75f);
        // This mark is spent by the hit that uses it, while the others are left on the creature.
        hit.npc.RequestBuffRemoval(BuffID::FlameWhipEnemyDebuff);
        ReleaseFromTag(hit, FireWhipProj, blast);
        bonus += blast;
    }
    return ToInt(share * bonus);
}

} // namespace

// The first rule that fits decides, and rules are never combined. A projectile that fits none gets
// 1.
float DamageMultiplier(const Projectile& projectile) {
    const int type = projectile.type;
    if (Sets::IsARocketThatDealsDoubleDamageToPrimaryEnemy[type]) {
        // The double damage ends for the last three ticks of its life.
        return projectile.timeLeft > 3 ? 2 : 1;
    }
    if (Sets::IsAMineThatDealsTripleDamageWhenStationary[type]) {
        return projectile.velocity.Length() < 0.5f ? 3 : 1;
    }
    if (projectile.aiStyle == ProjectileStyle::Flail) {
        const float phase = FlailView{projectile}.phase();
        return phase == 0 ? 1.2f : phase == 1 || phase == 2 ? 2 : 1;
    }
    if (IsJoustingLance(type)) {
        // A rider standing still deals a tenth, one at speed 7 the full damage, and one at 10.5
        // deals 1.45 times as much.
        return ChargeOf(OwnerOf(projectile)) * 0.9f + 0.1f;
    }
    // The range check guards the table: a horn shot with an index outside it falls through to the
    // last line and gets 1.
    if (const int thing = ToInt(HornShotView{projectile}.thing());
        type == PewMaticHornShot && IsBetween(thing, 0, kHornShotWorth.Length() - 1)) {
        return kHornShotWorth[thing];
    }
    return type == DeadlySphere && ChargingMinionView{projectile}.weariness() >= 40 ? 0.5f : 1;
}

bool RollDamage(CreatureHit& hit, float multiplier) {
    Projectile& projectile = hit.projectile;
    // The missile deals no damage by touch; it is killed, and the pass ends with it.
    if (projectile.type == ElectrosphereMissile) {
        projectile.Kill();
        return false;
    }
    if (projectile.type == ZavuzezMinion && HasItsHandsFull(hit)) {
        return false;
    }
    if (projectile.type == SodhavenerBeam) {
        // Uses the projectile's plain damage, before multipliers, crits and tags.
        hit.owner.Counterweight(hit.npc.Center(), projectile.damage, projectile.knockBack);
    }

    hit.armorPenetration = hit.owner.armorPenetration + ExtraArmorPenetration(hit);
    hit.knockBack = projectile.knockBack;
    if (IsJoustingLance(projectile.type)) {
        // A lance at rest does not push at all.
        hit.knockBack *= ChargeOf(hit.owner);
    } else if (projectile.type == ZavuzezMinion) {
        hit.knockBack *= 0.25f;
    }

    // The multiplied base is made whole before the minion's growth is applied, and the product is
    // made whole again.
    hit.damage = ToInt(MinionGrowth(hit) * ToInt(multiplier * projectile.damage));
    if (hit.byPlayer) {
        hit.damage += projectile.type == Wasp && hit.owner.strongBees ? 5 : 0;
        // Must come before the tags. RollCrit assigns `crit` afresh and would erase a crit that a
        // tag has granted.
        RollCrit(hit);
        hit.damage += CashInTags(hit);
    }
    // Varied last, so that the spread covers the bee and tag bonuses too. Luck counts only for a
    // player's own hits.
    hit.damage = Main::DamageVar(hit.damage, hit.byPlayer ? hit.owner.luck : 0);
    return true;
}

} // namespace sod
