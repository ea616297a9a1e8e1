#pragma once

// Finding something to chase. Of two equally near targets the one in the lower slot wins.

#include "content/ids/Limits.h"
#include "game/entities/CreaturesNear.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

enum class Measure { Straight, Manhattan };

/// What must have a clear line to what.
enum class Sight { BoxToBox, CentreToBox, CentreToCentre, None };

struct Search {
    /// The target must be strictly nearer than this.
    float range = 0;
    Measure measure = Measure::Straight;
    Sight sight = Sight::BoxToBox;
    /// Passes over the creatures that this projectile may not hit again yet.
    bool skipJustHit = false;
    bool skipCritters = false;
};

/// Calls `visit` for each creature that the projectile may chase and for which `isNear(npc)` holds, by slot. That must
/// be false of all whose centre is more than `reach` to the side of the projectile's, above it or below.
template <class Test, class Visit>
void ForEachPreyWithin(float reach, const Projectile& hunter, Test isNear, Visit visit) {
    const Vector2 centre = hunter.Center();
    CreaturesNear near(centre - Vector2(reach), centre + Vector2(reach));
    for (int slot = near.From(0); slot < Main::maxNPCs; slot = near.From(slot + 1)) {
        NPC& npc = Main::npc[slot];
        if (isNear(npc) && npc.CanBeChasedBy(&hunter)) {
            visit(npc);
        }
    }
}

/// The same, however far away they are.
template <class Visit>
void ForEachPrey(const Projectile& hunter, Visit visit) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (NPC& npc = Main::npc[slot]; npc.CanBeChasedBy(&hunter)) {
            visit(npc);
        }
    }
}

/// The slot of the nearest visible creature that the projectile may chase, or -1.
int FindPrey(const Projectile& hunter, const Search& search);

/// The creature in a slot that an ai value names, or null when that is no slot.
NPC* CreatureInSlot(float slot);
/// The player in a slot that an ai value names, or nobody's record when that is no slot.
Player& PlayerInSlot(float slot);

/// The centre of the player nearest to the projectile.
Vector2 NearestPlayerCentre(const Projectile& projectile);

} // namespace sod::ProjectileAI
