// How minions choose whom to attack.

#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod {

using namespace ProjectileAI;

namespace {

// Chooses a minion's target in two passes: the enemy its owner has marked, then a scan of the
// possible prey. Both passes measure from the minion and from its owner, and count a distance as
// infinite when that side is within range but cannot hit. A target passed in as 0 or more stops
// the scan, but a marked enemy in range still replaces it.
constexpr float kOutOfReach = std::numeric_limits<float>::infinity();

} // namespace

NPC* Projectile::OwnerMinionAttackTargetNPC() const {
    return CreatureInSlot(ToFloat(OwnerOf(*this).MinionAttackTargetNPC));
}

bool Projectile::IsInRangeOfMeOrMyOwner(const Entity& entity, float maxDistance, float& myDistance,
                                        float& playerDistance, bool& closerIsMe) const {
    myDistance = entity.Distance(Center());
    if (myDistance < maxDistance && !CanHitWithOwnBody(entity)) {
        myDistance = kOutOfReach;
    }
    playerDistance = entity.Distance(OwnerOf(*this).Center());
    if (playerDistance < maxDistance && !CanHitWithMeleeWeapon(entity)) {
        playerDistance = kOutOfReach;
    }
    closerIsMe = myDistance < playerDistance;
    // One side in range is enough. Two infinite distances fail here.
    return Min(myDistance, playerDistance) <= maxDistance;
}

void Projectile::Minion_FindTargetInRange(int startAttackRange, int& attackTarget, bool skipIfCannotHitWithOwnBody,
                                          const std::function<bool(const Entity&, int)>& customEliminationCheck) {
    float range = ToFloat(startAttackRange);
    float myDistance = 0;
    float playerDistance = 0;
    bool closerIsMe = false;
    const NPC* marked = OwnerMinionAttackTargetNPC();
    if (marked != nullptr && marked->CanBeChasedBy(this) &&
        IsInRangeOfMeOrMyOwner(*marked, range, myDistance, playerDistance, closerIsMe)) {
        attackTarget = marked->whoAmI;
        return;
    }
    if (attackTarget >= 0) {
        return;
    }

    // Each creature that is accepted narrows the range, so the last one is near, though not always the nearest.
    float leastMine = range;
    float leastPlayers = range;
    ForEachPrey(*this, [&](const NPC& npc) {
        if (!IsInRangeOfMeOrMyOwner(npc, range, myDistance, playerDistance, closerIsMe) ||
            (skipIfCannotHitWithOwnBody && !CanHitWithOwnBody(npc)) ||
            (customEliminationCheck && !customEliminationCheck(npc, attackTarget))) {
            return;
        }
        attackTarget = npc.whoAmI;
        leastMine = Min(leastMine, myDistance);
        leastPlayers = Min(leastPlayers, playerDistance);
        // The larger of the two minima: prey 300 from the minion and 500 from the owner narrows
        // 800 to 500. If the minion's side is blocked, its infinite distance leaves leastMine at
        // 800 and the range does not shrink.
        range = Max(leastMine, leastPlayers);
    });
}

} // namespace sod
