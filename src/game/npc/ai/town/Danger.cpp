// How residents notice enemies, and how they get out of the way.
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/ai/town/Resident.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::Town {
namespace {

using enum TownActivity;

// Finds the nearest enemy on each side of a resident and makes it flee, cower or prepare to fight.
// LookForDanger lets Scan fill the left and right threats and pick dangerSide, from which React
// sets isInDanger or hasOpening. TryAttacking and TryPastime go by these flags, so they need this
// to have run first.
constexpr float kUsualRange = 200;

bool CanBeFought(const NPC& enemy) {
    // Decides only who becomes a target. An enemy that fails here, such as one with a lifeMax of
    // 5, is still a danger to run from.
    return enemy.chaseable && enemy.lifeMax >= 6 && !enemy.dontTakeDamage && !enemy.friendly && !enemy.immortal;
}

bool IsThreat(const Resident& resident, const NPC& enemy, float range) {
    const NPC& npc = resident.npc;
    if (enemy.friendly || enemy.damage <= 0 || npc.Distance(enemy.Center()) >= range ||
        (npc.type == NPCID::SkeletonMerchant && NPCID::Sets::Skeletons[enemy.type])) {
        return false;
    }
    // Walls do not stop an enemy that passes through tiles, so it counts even without a clear
    // line.
    return enemy.noTileCollide || Collision::CanHit(npc.Center(), 0, 0, enemy.Center(), 0, 0);
}

void Note(Threat& threat, const NPC& enemy, float distance, bool canBeFought) {
    // A distance of 0 means that nothing has been noted yet, which is why Scan skips an enemy in
    // exactly the same column.
    if (threat.distance != 0 && Abs(distance) >= Abs(threat.distance)) {
        return;
    }
    threat.distance = distance;
    // A closer enemy that cannot be fought changes the distance but keeps the target. After a
    // fightable one at -120 and another at -60, the distance is -60 and the target is still the
    // first.
    if (canBeFought) {
        threat.target = enemy.whoAmI;
    }
}

/// Finds the nearest enemy on either side.
void Scan(Resident& resident) {
    const NPC& npc = resident.npc;
    const int listed = NPCID::Sets::DangerDetectRange[npc.type];
    const float range = listed == -1 ? kUsualRange : ToFloat(listed);
    // The explosive bunny takes left for right, and runs into its enemies.
    const bool isConfused = npc.type == NPCID::ExplosiveBunny;
    for (const NPC& enemy : ActiveNPCs()) {
        if (!IsThreat(resident, enemy, range)) {
            continue;
        }
        const float distance = enemy.Center().X - npc.Center().X;
        if (distance != 0) {
            // For the explosive bunny, an enemy 80 pixels to the right is filed under left.
            // dangerSide becomes -1, and fleeing from it leads right, towards the enemy.
            Note((distance < 0) != isConfused ? resident.left : resident.right, enemy, distance,
                 isConfused || CanBeFought(enemy));
        }
    }
    const float toLeft = Abs(resident.left.distance);
    const float toRight = Abs(resident.right.distance);
    if (toLeft == 0 && toRight == 0) {
        return;
    }
    // Zero stands for an empty side, so it must not win as the shortest distance. With 90 on the
    // left and 60 on the right the danger is on the right; a tie goes to the left.
    const bool isRight = toLeft == 0 || (toRight != 0 && toRight < toLeft);
    resident.dangerSide = isRight ? 1 : -1;
    resident.dangerDistance = isRight ? toRight : toLeft;
}

void Flee(const Resident& resident, int ticks) {
    resident.Begin(Walking, ticks);
    resident.npc.direction = -resident.dangerSide;
}

/// Whoever it was talking to flees as well.
void WarnPartner(const Resident& resident, int slot) {
    if (slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active) {
        const Resident partner(Main::npc[slot]);
        partner.Begin(Walking, 120 + Random(120));
        // Uses the danger side of the resident that noticed the enemy, so both run the same way.
        partner.npc.direction = -resident.dangerSide;
    }
}

void BreakOff(const Resident& resident) {
    // Stays where it is rather than walk off an edge.
    if (PredictWalk(resident, TileAhead(resident.npc), false).avoidFalling) {
        return;
    }
    // This and the partner have to be read before Flee begins another activity.
    const bool wasInCompany = resident.IsOneOf({LeadingTalk, AnsweringTalk, LeadingGame, AnsweringGame});
    const int partner = ToInt(resident.partner());
    Flee(resident, 120 + Random(120));
    if (wasInCompany) {
        WarnPartner(resident, partner);
    }
}

void React(Resident& resident) {
    const NPC& npc = resident.npc;
    if (resident.Is(Cowering)) {
        // Already facing away, it gets up and runs; otherwise it stays down.
        if (npc.direction == -resident.dangerSide) {
            Flee(resident, 300 + Random(300));
        } else {
            resident.isInDanger = true;
        }
        return;
    }
    if (resident.IsOneOf({Throwing, Shooting, Healing, Casting, Swinging})) {
        resident.isInDanger = true;
        return;
    }
    const int safeDistance = NPCID::Sets::PrettySafe[npc.type];
    // Here -1 means that no distance is comfortable. With a limit of 100, an enemy at 150 causes
    // no flight and only gives a fighter its opening.
    if (safeDistance != -1 && resident.dangerDistance > ToFloat(safeDistance)) {
        resident.hasOpening = NPCID::Sets::AttackType[npc.type] >= 0;
        return;
    }
    resident.isInDanger = true;
    if (!resident.Is(Walking)) {
        // One that already walks away from the danger just goes on.
        BreakOff(resident);
    } else if (npc.direction == resident.dangerSide) {
        resident.TurnRound();
    }
}

} // namespace

void LookForDanger(Resident& resident) {
    if (resident.isTurtle || resident.isTalkedTo || !Main::LogicHost()) {
        return;
    }
    Scan(resident);
    if (resident.dangerSide != 0) {
        React(resident);
    }
}

const NPC* FindAim(const Resident& resident) {
    // Only a resident that faces the danger has an aim; with its back turned the result is null.
    const int slot = resident.npc.spriteDirection == resident.dangerSide ? resident.PrimaryThreat().target : -1;
    return slot >= 0 ? &Main::npc[slot] : nullptr;
}

} // namespace sod::Town
