// When residents take up arms, and how the nurse looks after the wounded.
#include "content/ids/BuffID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/GameModeData.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::Town {
namespace {

using enum TownActivity;

/// The values of `NPCID::Sets::AttackType`.
enum AttackType { Throws, Shoots, Casts, Swings };

// Decides when residents fight or heal, and how strong they are. TryAttacking passes IsReady and a
// dice roll, picks a target, and lets StartAttack store the former activity, which EndAttack reads
// back to choose between cowering and standing. TryHealing and Heal serve the nurse in the same
// way. The partner field holds the slant of the aim in an attack, but the patient's slot while
// healing. SetDefense and ScaleDamage add up the same table of world progress.
struct Encouragement {
    bool isGiven;
    int defense;
    float strength;
};

/// What the world has been through makes its people stronger.
Array<Encouragement, 15> Encouragements() {
    // Built anew on each call, so that it reads the flags as they are now. With only downedBoss1
    // and hardMode set, the sums are 15 defense and 0.5 strength.
    return {{
        {NPC::combatBookWasUsed, 6, 0.2f},
        {NPC::combatBookVolumeTwoWasUsed, 6, 0.2f},
        {NPC::downedBoss1, 3, 0.1f},
        {NPC::downedBoss2, 3, 0.1f},
        {NPC::downedBoss3, 3, 0.1f},
        {NPC::downedQueenBee, 3, 0.1f},
        {Main::hardMode, 12, 0.4f},
        {NPC::downedQueenSlime, 6, 0.15f},
        {NPC::downedMechBoss1, 6, 0.15f},
        {NPC::downedMechBoss2, 6, 0.15f},
        {NPC::downedMechBoss3, 6, 0.15f},
        {NPC::downedPlantBoss, 8, 0.15f},
        {NPC::downedEmpressOfLight, 8, 0.15f},
        {NPC::downedGolemBoss, 8, 0.15f},
        {NPC::downedAncientCultist, 8, 0.15f},
    }};
}

int WardDefense() {
    return Main::masterMode() ? 14 : Main::expertMode() ? 10 : 6;
}

bool SomebodyLacksWard(const NPC& dryad) {
    constexpr float kReach = 1200;
    for (const NPC& npc : ActiveNPCs()) {
        // The dryad is not left out of the loop, so her own missing ward counts as well.
        if (npc.townNPC && dryad.Distance(npc.Center()) <= kReach && npc.FindBuffIndex(BuffID::DryadsWard) == -1) {
            return true;
        }
    }
    return false;
}

bool IsReady(const Resident& resident) {
    const NPC& npc = resident.npc;
    // Either flag will do: isInDanger for an enemy that is close, hasOpening for one that React
    // found to be at a comfortable distance.
    if (!resident.IsOneOf({Standing, Walking, Cowering}) || (!resident.isInDanger && !resident.hasOpening) ||
        resident.attackCooldown() > 0 || !IsOnGround(npc)) {
        return false;
    }
    const bool isWrenchOut = npc.type == NPCID::Mechanic && npc.localAI[0] == 1;
    return !isWrenchOut && (npc.type != NPCID::Dryad || SomebodyLacksWard(npc));
}

/// The nearest enemy that a weapon can reach, or the nearest on the other side.
template <class Test>
const NPC* ChooseTarget(const Resident& resident, Test canReach) {
    const int first = resident.PrimaryThreat().target;
    // Without a target on the nearer side the search ends here, and the other side is not tried.
    if (first < 0) {
        return nullptr;
    }
    for (const int slot : {first, resident.SecondaryThreat().target}) {
        if (slot >= 0 && canReach(Main::npc[slot])) {
            return &Main::npc[slot];
        }
    }
    return nullptr;
}

void StartAttack(const Resident& resident, TownActivity attack, const NPC* target, float slant = 0) {
    // Has to be read before Begin replaces the activity.
    const float before = resident.npc.ai[0];
    resident.Begin(attack, NPCID::Sets::AttackTime[resident.npc.type]);
    resident.activityBeforeAttack() = before;
    resident.partner() = slant;
    // Null for a dryad who casts without an enemy; she keeps facing as she did.
    if (target != nullptr) {
        resident.FaceTo(*target);
    }
}

const NPC* FindWounded(const NPC& nurse) {
    constexpr float kReach = 500;
    const NPC* worst = nullptr;
    for (const NPC& npc : ActiveNPCs()) {
        const int missing = npc.lifeMax - npc.life;
        // Ranks by life lost, not by the share that is left: 200 of 250 (50 lost) comes before 20
        // of 60 (40 lost). On a tie the first one found stays.
        if (npc.townNPC && missing > 0 && (worst == nullptr || missing > worst->lifeMax - worst->life) &&
            nurse.Distance(npc.Center()) < kReach && Collision::CanHit(nurse, npc)) {
            worst = &npc;
        }
    }
    return worst;
}

void ThrowSyringe(const NPC& nurse, int patientSlot) {
    constexpr float kSpeed = 8;
    const Vector2 toPatient = Main::npc[patientSlot].Center() - Vector2(0, 20) - nurse.Center();
    Vector2 aim = toPatient.SafeNormalize(Vector2(nurse.spriteDirection, -1));
    // A patient behind her back is not aimed at directly. The syringe then leaves forwards and
    // upwards, and the patient's slot goes along with the projectile.
    if (SignOf(aim.X) != nurse.spriteDirection) {
        aim = Vector2(nurse.spriteDirection, -1);
    }
    const int slot = Projectile::NewProjectile(
        nurse.GetSpawnSource_ForProjectile(), nurse.Center() + Vector2(16 * nurse.spriteDirection, -2), aim * kSpeed,
        ProjectileID::NurseSyringeHeal, 0, 0, Main::myPlayer(), ToFloat(patientSlot));
    Main::projectile[slot].npcProj = true;
    Main::projectile[slot].noDropItem = true;
}

} // namespace

void SetDefense(const Resident& resident) {
    NPC& npc = resident.npc;
    // Starts from defDefense each time, so repeated calls do not pile up the bonuses.
    npc.defense = npc.defDefense + (npc.dryadWard ? WardDefense() : 0);
    if (npc.isLikeATownNPC()) {
        for (const Encouragement& encouragement : Encouragements()) {
            npc.defense += encouragement.isGiven ? encouragement.defense : 0;
        }
    }
}

int ScaleDamage(const NPC& npc, int damage) {
    float strength = 1;
    if (npc.isLikeATownNPC()) {
        for (const Encouragement& encouragement : Encouragements()) {
            strength += encouragement.isGiven ? encouragement.strength : 0;
        }
    }
    // The expert multiplier comes first and is turned into a whole number before strength applies.
    // Outside expert mode, 20 damage with hardMode and downedBoss1 set becomes 20 * 1.5 = 30.
    if (Main::expertMode()) {
        damage = ToInt(damage * Main::GameModeInfo.TownNPCDamageMultiplier);
    }
    return ToInt(damage * strength);
}

void TryAttacking(const Resident& resident) {
    const NPC& npc = resident.npc;
    const int attackType = NPCID::Sets::AttackType[npc.type];
    // A negative attack type marks a resident that does not fight. An average chance of 30 makes
    // this a one in 60 roll per call.
    if (attackType < 0 || !IsReady(resident) || !OneIn(2 * NPCID::Sets::AttackAverageChance[npc.type])) {
        return;
    }
    const auto hasClearLine = [&npc](const NPC& enemy) {
        return Collision::CanHit(npc.Center(), 0, 0, enemy.Center(), 0, 0);
    };
    const auto isVisible = [&npc](const NPC& enemy) {
        return Collision::CanHitLine(npc.Center(), 0, 0, enemy.Center(), 0, 0);
    };
    const NPC* target = ChooseTarget(resident, [&](const NPC& enemy) {
        return attackType == Throws || attackType == Swings ? hasClearLine(enemy) : isVisible(enemy);
    });
    // The dryad needs no enemy to protect her friends.
    if (target == nullptr && npc.type != NPCID::Dryad) {
        return;
    }

    // Only a dryad can get here with a null target. Throws and Shoots dereference it, so her type
    // has to be listed under another attack.
    switch (attackType) {
    case Throws:
        if (npc.type != NPCID::BestiaryGirl || npc.Distance(target->Center()) <= 50) {
            StartAttack(resident, Throwing, target);
        }
        break;
    case Shoots: {
        // The vertical part of the unit vector, so 0.5 allows 30 degrees up or down. An enemy 100
        // pixels across and 50 up gives about -0.45 and is shot at; one 80 up gives about -0.62
        // and is not.
        const float slant = (target->Center() - npc.Center()).SafeNormalize({}).Y;
        if (Abs(slant) <= 0.5f) {
            StartAttack(resident, Shooting, target, slant);
        }
        break;
    }
    case Casts:
        StartAttack(resident, Casting, target);
        break;
    case Swings:
        StartAttack(resident, Swinging, target);
        break;
    }
}

void EndAttack(const Resident& resident, int cooldown, int variation) {
    // Must be worked out before Begin. A resident that was cowering goes back to it only while the
    // danger lasts.
    const bool staysDown = ToInt(resident.activityBeforeAttack()) == static_cast<int>(Cowering) && resident.isInDanger;
    const int ticks = cooldown + Random(variation);
    // A cooldown of 60 gives a rest of 30 plus the roll. The same rest goes to Begin and to
    // attackCooldown.
    const int rest = Random(variation) + cooldown / 2;
    resident.Begin(staysDown ? Cowering : Standing, ticks, rest);
    resident.attackCooldown() = ToFloat(rest);
}

void TryHealing(const Resident& resident) {
    const NPC& nurse = resident.npc;
    if (nurse.type != NPCID::Nurse || !resident.IsOneOf({Standing, Walking}) || !IsOnGround(nurse) ||
        nurse.breath <= 0) {
        return;
    }
    // There is no dice roll as in TryAttacking: the first call that finds a patient starts the
    // healing.
    if (const NPC* patient = FindWounded(nurse)) {
        resident.Begin(Healing, NPCID::Sets::AttackTime[NPCID::Nurse]);
        resident.partner() = ToFloat(patient->whoAmI);
        resident.FaceTo(*patient);
    }
}

void Heal(const Resident& resident) {
    NPC& nurse = resident.npc;
    // Recognises the first tick by the full time that TryHealing set, so it has to come before
    // Linger.
    if (resident.ticksLeft() == ToFloat(NPCID::Sets::AttackTime[nurse.type])) {
        nurse.frameCounter = 0;
        resident.counter() = 0;
    }
    const bool isOver = Linger(resident);
    resident.counter() += 1;
    // The counter was reset on the first tick, so it is 1 only once and a single syringe flies.
    // Only the host throws it, or each machine would spawn its own.
    if (resident.counter() == 1 && Main::LogicHost()) {
        ThrowSyringe(nurse, ToInt(resident.partner()));
    }
    if (isOver) {
        const int ticks = 10 + Random(10);
        resident.Begin(Standing, ticks, 5 + Random(10));
    }
}

} // namespace sod::Town
