// Bees, wasps, bats and tiny eaters: they fly on for half a second, then hunt. All but the eaters drown.

#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Each step of AI_036 updates the looks, counts the age in ai[0], and after 30 steps searches for
// a victim afresh. The victim, or a point far ahead if there is none, gives a wanted velocity, and
// SteerAxis moves each axis toward it by the acceleration from WingsOf. No victim is remembered
// between steps, so an insect can change its mind whenever another one is nearer.
struct Wings {
    float speed;
    float acceleration;
    float idleSpeed;
    float idleAcceleration;
};

// Only the bat has separate idle values: it hunts at 13 and cruises at 10.
Wings WingsOf(int type) {
    switch (type) {
    case Wasp:
        return {9, 0.2f, 9, 0.2f};
    case TinyEater:
        return {13, 0.35f, 13, 0.35f};
    case Bat:
        return {13, 0.325f, 10, 0.25f};
    case GiantBee:
        return {6.8f, 0.14f, 6.8f, 0.14f};
    default:
        return {6, 0.1f, 6, 0.1f};
    }
}

void ShowEater(Projectile& eater) {
    PointAlongFlight(eater, -1.57f);
    Animate(eater, 6, 2);
    // Spread at 0, 1/3 and 2/3 of a step behind the eater, so that fast flight leaves no gaps.
    for (int i = 0; i < 3; i++) {
        Emit(eater, {.type = DustID::EaterBite,
                     .pace = 0,
                     .place = eater.Center() - eater.velocity * (ToFloat(i) / 3),
                     .size = 0.5f});
    }
}

void ShowFlyer(Projectile& flyer) {
    if (flyer.velocity.X != 0) {
        // The bat faces the other way round: flying right gives -1 for it and 1 for the rest.
        // Without sideways speed the last side is kept.
        flyer.spriteDirection = (flyer.velocity.X > 0) == (flyer.type != Bat) ? 1 : -1;
    }
    flyer.rotation = flyer.velocity.X * 0.1f;
    Animate(flyer, 3, 3);
}

// Returns null if nobody qualifies. Distances are the sum of both axes, so a creature 500 across
// and 400 down counts as 900 and is out of range, though it is only about 640 away in a straight
// line.
const NPC* FindVictim(const Projectile& insect) {
    const NPC* nearest = nullptr;
    float range = 800;
    const auto distanceTo = [centre = insect.Center()](const NPC& npc) {
        return ManhattanLength(npc.Center() - centre);
    };
    // Captures range by reference, so each victim accepted below tightens the test for the
    // creatures after it.
    const auto isNearer = [&](const NPC& npc) { return distanceTo(npc) < range; };
    ForEachPreyWithin(range, insect, isNearer, [&](const NPC& npc) {
        // Prey in liquid is passed over, since following it would drown the insect; the eaters
        // have no such limit.
        const bool isInReach = !npc.wet || npc.type == NPCID::DukeFishron || insect.type == TinyEater;
        if (isInReach && Collision::CanHit(insect, npc)) {
            nearest = &npc;
            range = distanceTo(npc);
        }
    });
    return nearest;
}

/// Three times as fast while it still flies the wrong way.
void SteerAxis(float& speed, float wanted, float acceleration) {
    if (speed < wanted) {
        speed += acceleration;
        // Tested after the first addition. With an acceleration of 0.1, a speed of -1 and a wanted
        // 6, it goes to -0.9 and then to -0.7. There is no stop at the goal, so the speed can
        // waver around it by a step.
        speed += speed < 0 && wanted > 0 ? acceleration * 2 : 0;
    } else if (speed > wanted) {
        speed -= acceleration;
        speed -= speed > 0 && wanted < 0 ? acceleration * 2 : 0;
    }
}

} // namespace

void AI_036(Projectile& projectile) {
    constexpr float kStraightSteps = 30;
    // Honey and shimmer count as wet too, so they are let through by name.
    if (projectile.type != TinyEater && projectile.wet && !projectile.honeyWet && !projectile.shimmerWet) {
        projectile.Kill();
    }
    if (projectile.alpha > 0) {
        FadeIn(projectile, 50);
    } else {
        // The extra updates last only while the insect fades in.
        projectile.extraUpdates = 0;
    }
    if (projectile.type == TinyEater) {
        ShowEater(projectile);
    } else {
        ShowFlyer(projectile);
    }

    const NPC* victim = nullptr;
    float& age = projectile.ai[0];
    if (++age > kStraightSteps) {
        age = kStraightSteps;
        victim = FindVictim(projectile);
        // An eater turns friendly with its first victim, and the |= keeps it so after the victim
        // is lost.
        projectile.friendly |= victim != nullptr && projectile.type == TinyEater;
    }
    const Wings wings = WingsOf(projectile.type);
    // The point ahead keeps the present direction, so without a victim only the speed drifts
    // toward the idle value.
    const Vector2 goal = victim != nullptr ? victim->Center() : projectile.Center() + projectile.velocity * 100;
    const Vector2 wanted = WithLength(goal - projectile.Center(), victim != nullptr ? wings.speed : wings.idleSpeed);
    const float acceleration = victim != nullptr ? wings.acceleration : wings.idleAcceleration;
    SteerAxis(projectile.velocity.X, wanted.X, acceleration);
    SteerAxis(projectile.velocity.Y, wanted.Y, acceleration);
}

} // namespace sod::ProjectileAI
