// The eggs of the great moth, which roll, rock and hatch, and the young that come out of them.
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/events/Moths.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace {

using namespace MothState;

constexpr float kWindingUp = 2;
// Both attack states lie above kReturning, which lets MindTarget catch them with one comparison.
// The states are compared with ==, so store these constants themselves in ai[0], not computed
// values.
constexpr float kDashing = 2.1f;
constexpr float kGiveUpDistance = 3000;
constexpr float kFarOff = 1000;

/// Hops ever higher and more often over the last quarter of its time.
void Rock(NPC& egg, float ticks, float hatchTicks) {
    if (!IsOnGround(egg) || Abs(egg.velocity.X) >= 0.2f || ticks < hatchTicks * 0.75f) {
        return;
    }
    // Runs from 0 to 1. With 600 ticks to hatch, tick 450 gives 0 and tick 525 gives 0.5.
    const float eagerness = (ticks - hatchTicks * 0.75f) / (hatchTicks * 0.25f);
    // The range starts below zero, so that a hop is possible even at an eagerness of 0.
    if (Main::rand().Next(-10, 120) >= 100 * eagerness) {
        return;
    }
    egg.velocity.Y -= Main::rand().Next(20, 40) * 0.025f;
    egg.velocity.X += Main::rand().Next(-20, 20) * 0.025f;
    // Scales the whole velocity, kick included, by 1 at the start of the rocking and by almost 3
    // just before hatching.
    egg.velocity *= 2 * eagerness + 1;
    egg.netUpdate = true;
}

void KeepFromSiblings(NPC& young) {
    for (NPC& other : ActiveNPCs()) {
        const Vector2 way = other.Center() - young.Center();
        if (&other == &young || other.type != young.type || way.Length() >= young.width + young.height) {
            continue;
        }
        // Both sides are pushed, and the sibling does the same in its own update. Two hovering
        // young thus part by 0.2 each per tick, not 0.1.
        const Vector2 push = WithLength(way, 0.1f);
        young.velocity -= push;
        other.velocity += push;
    }
}

void MindTarget(NPC& young) {
    if (HasLostTarget(young)) {
        young.TargetClosest();
        // Checked again after the new search, so it leaves only if the closest player is dead or
        // too far away. No state here leads back out of kLeaving.
        if (young.TargetPlayer().dead || TargetDistance(young) > kGiveUpDistance) {
            young.ai[0] = kLeaving;
        }
    } else if (young.ai[0] > kReturning && TargetDistance(young) > kFarOff) {
        young.ai[0] = kReturning;
    }
}

void Hover(NPC& young) {
    float& ticks = young.ai[1];
    young.TargetClosest();
    young.spriteDirection = young.direction;
    BounceOffWalls(young);
    const float distance = TargetDistance(young);
    if (distance > 800) {
        // This also zeroes `ticks`, which refers to ai[1], so the wind-up check below cannot
        // override the return.
        young.ai = {kReturning, 0, 0, 0};
    } else if (distance > 200) {
        // Speeds up with distance and with waiting: 400 away after 30 ticks makes 4 + 5.5 + 2 =
        // 11.5.
        Blend(young, WithLength(ToTarget(young), distance / 100 + 5.5f + ticks / 15), 39);
    } else {
        Idle(young);
    }
    if (++ticks >= 90) {
        ticks = 0;
        young.ai[0] = kWindingUp;
    }
}

void Return(NPC& young) {
    young.collideX = false;
    young.collideY = false;
    // AI_090_VuvazazSpawn turns tile collision and knockback back on at the start of its tick, so
    // a state that flies through walls has to set these again each time.
    young.noTileCollide = true;
    young.knockBackResist = 0;
    if (HasLostTarget(young)) {
        young.TargetClosest();
    }
    FaceFlight(young);
    LeanIntoFlight(young, 9, 0.08f);
    const float distance = TargetDistance(young);
    // Hovering collides with tiles, so it may begin only where the body is clear of them.
    if (distance < 300 && !Collision::SolidCollision(young.position, young.width, young.height)) {
        young.ai = {};
    }
    float& haste = young.ai[2];
    haste += 1 / 60.0f;
    // Haste adds 1 per 60 ticks, so a target that keeps running is caught in the end. At 600 away
    // after 120 ticks the speed is 2 + 5.5 + 4 = 11.5.
    Blend(young, WithLength(ToTarget(young), haste + 5.5f + distance / 150), 34);
}

void WindUp(NPC& young) {
    FaceFlight(young);
    young.knockBackResist = 0;
    young.noTileCollide = true;
    LeanIntoFlight(young, 7, 0.1f);
    const Vector2 aim = WithLength(ToTarget(young) - Vector2(0, 8), 9);
    Blend(young, aim, 7);
    young.direction = young.velocity.X < 0 ? -1 : 1;
    young.spriteDirection = young.direction;
    float& ticks = young.ai[1];
    if (++ticks > 10) {
        // The blend above only leans toward the aim. On the eleventh tick the velocity snaps to
        // it, and Dash keeps that heading without steering.
        young.velocity = aim;
        young.direction = aim.X < 0 ? -1 : 1;
        young.ai[0] = kDashing;
        ticks = 0;
    }
}

/// A dash that ends inside the ground goes on until it is out, or for twice as long.
void Dash(NPC& young) {
    constexpr float kDashTicks = 45;
    FaceFlight(young);
    // Grows from 9 to about 14 over 45 ticks.
    young.velocity *= 1.01f;
    young.noTileCollide = true;
    young.knockBackResist = 0;
    float& ticks = young.ai[1];
    if (++ticks <= kDashTicks) {
        return;
    }
    const bool isBuried = Collision::SolidCollision(young.position, young.width, young.height);
    if (!isBuried || ticks > 2 * kDashTicks) {
        // A young still buried goes to Return, which passes through tiles; a free one can hover at
        // once.
        young.ai = {isBuried ? kReturning : kHovering, 0, 0, young.ai[3]};
    }
}

} // namespace

void AI_089_VuvazazEgg(NPC& npc) {
    const bool isHard = Main::expertMode();
    const float hatchTicks = isHard ? 600 : 900;
    const bool isRolling = IsOnGround(npc);
    float& ticks = npc.ai[0];
    npc.velocity.X *= isRolling ? 0.9f : 0.99f;
    npc.rotation += npc.velocity.X * (isRolling ? 0.02f : 0.04f);

    if (npc.justHit) {
        // A hit delays hatching, by two rolls in normal mode and by one in expert mode, where the
        // egg also needs 300 ticks less.
        ticks -= RandomBetween(10, 20);
        if (!isHard) {
            ticks -= RandomBetween(10, 20);
        }
    }
    if (++ticks >= hatchTicks) {
        npc.Transform(NPCID::VuvazazSpawn);
        return;
    }
    // Rocking is random, so the host alone rolls it and sends the result through netUpdate.
    if (Main::LogicHost()) {
        Rock(npc, ticks, hatchTicks);
    }
}

void AI_090_VuvazazSpawn(NPC& npc) {
    npc.noTileCollide = false;
    npc.noGravity = true;
    npc.knockBackResist = 0.4f * Main::GameModeInfo.KnockbackToEnemiesMultiplier;
    LeanIntoFlight(npc, 9, 0.1f);
    if (!Main::eclipse) {
        npc.EncourageDespawn(5);
        npc.velocity.Y = Max(npc.velocity.Y - 0.2f, -8);
        npc.noTileCollide = true;
        return;
    }

    // Attackers skip this so that their own update does not bend their line, though a hovering
    // sibling may still nudge them.
    if (npc.ai[0] == kHovering || npc.ai[0] == kReturning) {
        KeepFromSiblings(npc);
    }
    // Runs before the state is read, so a lost target or a long distance takes effect in the same
    // tick.
    MindTarget(npc);
    if (npc.ai[0] == kLeaving) {
        FlyAway(npc);
    } else if (npc.ai[0] == kHovering) {
        Hover(npc);
    } else if (npc.ai[0] == kReturning) {
        Return(npc);
    } else if (npc.ai[0] == kWindingUp) {
        WindUp(npc);
    } else if (npc.ai[0] == kDashing) {
        Dash(npc);
    }
}

} // namespace sod
