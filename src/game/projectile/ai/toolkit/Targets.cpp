/*
 * Finds creatures and players for projectiles and turns stored slots back into them. FindPrey
 * keeps the nearest creature that passes the filters of its Search and gives its index, or -1 for
 * none. Behaviours store such an index in a float slot, and CreatureInSlot checks its bounds
 * before use. The Projectile methods at the end add a ready-made search and a limit on javelins
 * stuck in one creature.
 */
#include "game/projectile/ai/toolkit/Targets.h"

#include "content/ids/NPCSets.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace ProjectileAI {
namespace {

bool Sees(const Projectile& hunter, const NPC& prey, Sight sight) {
    switch (sight) {
    case Sight::BoxToBox:
        return Collision::CanHit(hunter, prey);
    case Sight::CentreToBox:
        return Collision::CanHit(hunter.Center(), 1, 1, prey.position, prey.width, prey.height);
    case Sight::CentreToCentre:
        return Collision::CanHitLine(hunter.Center(), 0, 0, prey.Center(), 0, 0);
    case Sight::None:
        return true;
    }
    return false;
}

} // namespace

int FindPrey(const Projectile& hunter, const Search& search) {
    const Vector2 centre = hunter.Center();
    int nearest = -1;
    float nearestDistance = search.range;
    const auto distanceTo = [&](const NPC& npc) {
        const Vector2 offset = npc.Center() - centre;
        return search.measure == Measure::Straight ? offset.Length() : ManhattanLength(offset);
    };
    // Reads nearestDistance by reference, so each find tightens the bound: after one at 300, a
    // creature at 350 no longer counts. At equal distance the earlier find stays.
    const auto isNearer = [&](const NPC& npc) { return distanceTo(npc) < nearestDistance; };
    ForEachPreyWithin(search.range, hunter, isNearer, [&](const NPC& npc) {
        const bool isPassedOver = (search.skipJustHit && hunter.localNPCImmunity[npc.whoAmI] != 0) ||
                                  (search.skipCritters && NPCID::Sets::CountsAsCritter[npc.type]);
        if (!isPassedOver && Sees(hunter, npc, search.sight)) {
            nearest = npc.whoAmI;
            nearestDistance = distanceTo(npc);
        }
    });
    return nearest;
}

// Null for an index out of bounds, such as the -1 that comes from an empty slot of 0 less one.
// Whether the creature is still active is left to the caller.
NPC* CreatureInSlot(float slot) {
    const int index = ToInt(slot);
    return index >= 0 && index < Main::maxNPCs ? &Main::npc[index] : nullptr;
}

Player& PlayerInSlot(float slot) {
    const int index = ToInt(slot);
    // A bad index falls back to the entry just past the last player, so the reference stays valid.
    return Main::player[index >= 0 && index < Main::maxPlayers ? index : Main::maxPlayers];
}

Vector2 NearestPlayerCentre(const Projectile& projectile) {
    return Main::player[Player::FindClosest(projectile.Center(), 1, 1)].Center();
}

} // namespace ProjectileAI

int Projectile::FindTargetWithLineOfSight(float maxRange) const {
    return ProjectileAI::FindPrey(*this, {.range = maxRange, .skipJustHit = true});
}

// The buffer's size is the limit. With room for three, two stuck javelins are left alone, while a
// third fills it and the one with the least time left dies. The protected javelin is neither
// counted nor killed.
void Projectile::KillOldestJavelin(int protectedProjectileIndex, int projectileType, int targetNPCIndex,
                                   std::span<Point> bufferForScan) {
    size_t found = 0;
    for (int slot = 0; slot < Main::maxProjectiles && found < bufferForScan.size(); slot++) {
        const Projectile& javelin = Main::projectile[slot];
        const bool stuckInTarget = javelin.ai[0] == 1 && javelin.ai[1] == ToFloat(targetNPCIndex);
        if (slot != protectedProjectileIndex && javelin.active && ProjectileAI::IsOwnedHere(javelin) &&
            javelin.type == projectileType && stuckInTarget) {
            bufferForScan[found++] = Point(slot, javelin.timeLeft);
        }
    }

    // An empty buffer is also "full" at 0, and its minimum would be an end iterator that must not
    // be read.
    if (found > 0 && found == bufferForScan.size()) {
        Main::projectile[std::ranges::min_element(bufferForScan, {}, &Point::Y)->X].Kill();
    }
}

} // namespace sod
