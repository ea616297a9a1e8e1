// Spiders and scorpions on a background wall. Where the wall ends they go on as their walking form.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

// Wander counts from minus this to plus this, so one loop takes about 400 ticks. The push changes
// quadrant after -100, 0 and 100 and again at the wrap.
constexpr float kWanderHalfCycle = 200;

struct Kind {
    int type;
    int walkingForm;
    float topSpeed = 2;
};

constexpr Kind kKinds[] = {
    {NPCID::WallCreeperWall, NPCID::WallCreeper},
    {NPCID::JungleCreeperWall, NPCID::JungleCreeper, 3},
    {NPCID::BlackRecluseWall, NPCID::BlackRecluse},
    {NPCID::BloodCrawlerWall, NPCID::BloodCrawler},
    {NPCID::DesertScorpionWall, NPCID::DesertScorpionWalk, 4},
};

Vector2 SnapToGrid(Vector2 point) {
    return Vector2(ToInt(point.X / 8), ToInt(point.Y / 8)) * 8;
}

Vector2 WantedVelocity(const NPC& npc, float topSpeed) {
    if (npc.TargetPlayer().dead) {
        return Vector2(npc.direction, -1) * (topSpeed * 0.5f);
    }
    const Vector2 way = SnapToGrid(npc.TargetPlayer().Center()) - SnapToGrid(ExactCenter(npc));
    // Within the same 8-pixel cell there is no direction to scale, so the current velocity stays
    // the goal. A confused crawler gets the opposite way.
    return way == Vector2::Zero ? npc.velocity : WithLength(npc.confused ? -way : way, topSpeed);
}

void Hunt(NPC& npc, Vector2 wanted, float acceleration) {
    Accelerate(npc.velocity, wanted, acceleration, acceleration);
    npc.rotation = wanted.ToRotation();
}

void Limit(float& speed) {
    // Speed above 1.5 loses a tenth before the hard cap applies: 2 becomes 1.8, while 4 becomes
    // 3.6 and then 3.
    speed *= Abs(speed) > 1.5f ? 0.9f : 1;
    speed = Clamp(speed, -3, 3);
}

void Wander(NPC& npc, Vector2 wanted) {
    constexpr float kStep = 0.023f;
    float& phase = npc.ai[0];
    ++phase;
    npc.velocity.Y += phase > 0 ? kStep : -kStep;
    npc.velocity.X += Abs(phase) > kWanderHalfCycle / 2 ? kStep : -kStep;
    if (phase > kWanderHalfCycle) {
        phase = -kWanderHalfCycle;
    }
    npc.velocity += wanted * 0.007f;
    npc.rotation = npc.velocity.ToRotation();
    Limit(npc.velocity.X);
    Limit(npc.velocity.Y);
}

void BounceOffWalls(NPC& npc) {
    BounceOffTiles(npc, {.least = {2, 0}});
    // A slow vertical bump is raised to a speed of 2 in the direction it already has, so the
    // crawler does not linger at a floor or ceiling.
    if (npc.collideY && npc.velocity.Y != 0 && Abs(npc.velocity.Y) < 1.5f) {
        npc.velocity.Y = 2 * SignOf(npc.velocity.Y);
    }
    // A change of sign since the last tick marks a turn. A hit can cause one too, so ticks with a
    // hit are left out.
    const bool hasTurned = npc.velocity.X * npc.oldVelocity.X < 0 || npc.velocity.Y * npc.oldVelocity.Y < 0;
    npc.netUpdate |= npc.collideX || npc.collideY || (hasTurned && !npc.justHit);
}

void SpitWeb(NPC& npc) {
    float& timer = npc.localAI[0];
    if (!Main::expertMode() || npc.target < 0 || !SeesTargetCenter(npc)) {
        return;
    }
    // The clock runs only while the target is in sight. Its limit is drawn anew each tick, so no
    // shot comes until the clock has passed 180.
    ++timer;
    if (npc.justHit) {
        timer = Max(timer - Main::rand().Next(20, 60), 0);
    }
    if (timer > Main::rand().Next(180, 900)) {
        timer = 0;
        Shoot(npc, npc.Center(), WithLength(ToTarget(npc), 8),
              {.type = ProjectileID::WebSpit, .damage = npc.GetAttackDamage_ForProjectiles(18, 18)});
    }
}

} // namespace

void AI_040_WallCrawlers(NPC& npc) {
    const Kind* found = FindRow(kKinds, npc.type);
    const Kind& kind = found != nullptr ? *found : kKinds[0];
    if (!npc.HasPlayerTarget() || npc.TargetPlayer().dead) {
        npc.TargetClosest();
    }
    const Vector2 wanted = WantedVelocity(npc, kind.topSpeed);
    npc.spriteDirection = -1;
    if (SeesTarget(npc)) {
        Hunt(npc, wanted, kind.topSpeed * 0.04f);
    } else {
        Wander(npc, wanted);
    }
    // Hunt and Wander both assign the rotation outright, so this quarter turn does not pile up
    // from tick to tick.
    if (npc.type == NPCID::DesertScorpionWall) {
        npc.rotation += MathHelper::PiOver2;
    }
    BounceOffWalls(npc);
    if (!Main::LogicHost()) {
        return;
    }
    if (npc.type == NPCID::BlackRecluseWall) {
        SpitWeb(npc);
    }
    // A type outside the table borrows the first row's speed, but must not turn into that row's
    // walking form.
    if (found != nullptr && !npc.NPCCanStickToWalls()) {
        npc.Transform(kind.walkingForm);
    }
}

} // namespace sod
