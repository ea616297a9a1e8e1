// What companions and other things that come in groups ask: the nearest creature, and their own place in the group.

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

/// A baby bird belongs to the stack only while it sits on its owner's head.
bool CountsInGroup(const Projectile& member) {
    return member.type != ProjectileID::BabyBird || member.frame == Main::projFrames[member.type] - 1;
}

} // namespace

NPC* Projectile::FindTargetWithinRange(float maxRange, bool checkCanHit) const {
    NPC* nearest = nullptr;
    float range = maxRange;
    ProjectileAI::ForEachPrey(*this, [&](NPC& npc) {
        const float distance = Distance(npc.Center());
        if (distance < range && localNPCImmunity[npc.whoAmI] == 0 &&
            (!checkCanHit || Collision::CanHitLine(position, width, height, npc.position, npc.width, npc.height))) {
            nearest = &npc;
            range = distance;
        }
    });
    return nearest;
}

void Projectile::AI_GetMyGroupIndexAndFillBlackList(List<int>* /*blackListedTargets*/, int& index,
                                                    int& totalIndexesInGroup) const {
    index = totalIndexesInGroup = 0;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& other = Main::projectile[slot];
        if (other.active && other.owner == owner && other.type == type && CountsInGroup(other)) {
            totalIndexesInGroup++;
            index += slot < whoAmI ? 1 : 0;
        }
    }
}

} // namespace sod
