#pragma once

// What pets, minions and sentries share.

#include "content/ids/Limits.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {

/// Keeps the companion while its owner has its buff. The dead lose theirs.
void LiveByBuff(Projectile& companion);

/// Where minions and floating pets gather.
inline constexpr Vector2 kAboveOwner{0, -60};

/// An owner who is this far away is rejoined at once.
inline constexpr float kTeleportDistance = 2000;

/// Pushes the minion away from each other one of its owner that `isKin` accepts and whose corner is within `reach`,
/// measured along the axes.
template <class IsKin>
void KeepApart(Projectile& minion, float reach, float push, IsKin isKin) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& other = Main::projectile[slot];
        if (!other.active || other.owner != minion.owner || &other == &minion || !isKin(other.type)) {
            continue;
        }
        const Vector2 gap = minion.position - other.position;
        if (Abs(gap.X) + Abs(gap.Y) < reach) {
            minion.velocity += Vector2(gap.X < 0 ? -push : push, gap.Y < 0 ? -push : push);
        }
    }
}

inline void KeepApart(Projectile& minion, float reach, float push) {
    KeepApart(minion, reach, push, [&](int type) { return type == minion.type; });
}

/// The nearest creature within `range` for which `canReach` holds. Of two equally near the one in the lower slot wins.
/// Null when there is none.
template <class DistanceTo, class CanReach>
NPC* NearestPrey(const Projectile& minion, float range, DistanceTo distanceTo, CanReach canReach) {
    // Looking for a clear way costs most, so the nearest are tried first.
    struct Candidate {
        float distance;
        int slot;
        bool operator<(const Candidate& other) const {
            return std::tie(other.distance, other.slot) < std::tie(distance, slot);
        }
    };
    std::array<Candidate, Main::maxNPCs> heap;
    auto end = heap.begin();
    ForEachPrey(minion, [&](const NPC& npc) {
        if (const float distance = distanceTo(npc); distance < range) {
            *end++ = {distance, npc.whoAmI};
        }
    });
    std::make_heap(heap.begin(), end);
    for (; end != heap.begin(); --end) {
        std::pop_heap(heap.begin(), end);
        if (NPC& npc = Main::npc[(end - 1)->slot]; canReach(npc)) {
            return &npc;
        }
    }
    return nullptr;
}

/// The creature that the owner has marked, if it is nearer than `markRange` and can be reached; else the nearest.
template <class DistanceTo, class CanReach>
NPC* ChoosePrey(const Projectile& minion, float range, float markRange, DistanceTo distanceTo, CanReach canReach) {
    NPC* marked = minion.OwnerMinionAttackTargetNPC();
    if (marked != nullptr && marked->CanBeChasedBy(&minion) && distanceTo(*marked) < markRange && canReach(*marked)) {
        return marked;
    }
    return NearestPrey(minion, range, distanceTo, canReach);
}

/// Whether a lane from the minion's box to the creature's is free.
bool SeesWhole(const Projectile& minion, const NPC& npc);

/// The creature in a slot that an ai value names, if it may still be chased.
NPC* PreyInSlot(const Projectile& minion, float slot);

/// The upward speed with which a walker clears what stands in this column, given the row of its middle.
float SpeedToClear(int column, int row);

/// Steers each axis by `step` toward the wanted velocity, and by `turn` more while it still goes the other way.
void SteerTowards(Projectile& companion, Vector2 wanted, float step, Vector2 turn);

/// Faces the way it flies; at rest it faces left.
inline void FaceFlight(Projectile& companion) {
    companion.direction = companion.spriteDirection = companion.velocity.X > 0 ? 1 : -1;
}

/// Turns a twelfth of the way to the wanted angle, the short way round.
inline void EaseRotation(Projectile& companion, float wanted) {
    if (Abs(companion.rotation - wanted) >= MathHelper::Pi) {
        companion.rotation += wanted < companion.rotation ? -MathHelper::TwoPi : MathHelper::TwoPi;
    }
    companion.rotation = (wanted + companion.rotation * 11) / 12;
}

/// Comes upright little by little.
inline void SettleRotation(Projectile& companion) {
    companion.rotation -= companion.rotation > MathHelper::Pi ? MathHelper::TwoPi : 0;
    companion.rotation = Abs(companion.rotation) < 0.005f ? 0 : companion.rotation * 0.96f;
}

/// The velocity, held to a length.
[[nodiscard]] inline Vector2 Capped(Vector2 velocity, float speed) {
    return velocity.Length() > speed ? WithLength(velocity, speed) : velocity;
}

/// Whether the projectile could land where it is: beside an owner who stands, and not inside a block.
bool CanLandBeside(const Projectile& companion, const Player& owner);

} // namespace sod::ProjectileAI
