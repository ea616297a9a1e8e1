// Skulls that drift through the dungeon and rush at their target now and then. The giant ones spit shadowflame.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"

namespace sod {
namespace {

// Steers a skull towards its target each tick, at a pace chosen from the distance and a rush
// timer, and circles a little when it is close. The giant type also runs a separate spitting
// cycle. The timers live in the NPC's own slots and count on every call.
constexpr float kRushAfter = 600;
constexpr float kRushUntil = 650;
constexpr float kWobbleReach = 250;
constexpr float kSpitReach = 500;

struct Skull : CursedSkullView<NPC> {
    float& wobble() const { return npc.ai[0]; }
    float& rushTimer() const { return npc.ai[1]; }
    float& spitTimer() const { return npc.ai[2]; }
};

struct Pace {
    float speed;
    float step;
};

void Wobble(Skull skull) {
    // The phase climbs from -200 to 200 and starts over. Its sign picks up or down and its size
    // picks left or right, a quarter of the cycle apart, so the pushes go round in a circle.
    constexpr float kStep = 0.019f;
    skull.wobble() += 0.9f;
    skull.npc.velocity.Y += skull.wobble() > 0 ? kStep : -kStep;
    skull.npc.velocity.X += Abs(skull.wobble()) > 100 ? kStep : -kStep;
    if (skull.wobble() > 200) {
        skull.wobble() = -200;
    }
}

/// The farther off the target, the faster.
Pace ChoosePace(Skull skull, float distance) {
    Pace pace{1, 0.011f};
    // The rush lasts from tick 601 to 651, the tick that resets the timer included. Beyond 250 the
    // distance decides instead, even during a rush: at 320 the speed is 3, not 4.
    if (++skull.rushTimer() > kRushAfter) {
        pace = {4, 0.088f};
        if (skull.rushTimer() > kRushUntil) {
            skull.rushTimer() = 0;
        }
    } else if (distance < kWobbleReach) {
        Wobble(skull);
    }
    return distance > 350 ? Pace{5, 0.3f} : distance > 300 ? Pace{3, 0.2f} : distance > 250 ? Pace{1.5f, 0.1f} : pace;
}

void Spit(Skull skull) {
    NPC& npc = skull.npc;
    if (npc.justHit || TargetDistance(npc) > kSpitReach) {
        skull.spitTimer() = skull.isSpitting() = 0;
        if (TargetDistance(npc) > kSpitReach) {
            return;
        }
    }
    // The shot falls in tick 20 of the spitting phase. That phase ends in tick 41 without a reset,
    // so the wait goes on from 41 to 121 and shots come 121 ticks apart. A hit starts the full
    // wait again.
    ++skull.spitTimer();
    if (skull.isSpitting() == 0) {
        if (skull.spitTimer() > 120) {
            skull.spitTimer() = 0;
            skull.isSpitting() = 1;
            npc.netUpdate = true;
        }
        return;
    }
    if (skull.spitTimer() > 40) {
        skull.isSpitting() = 0;
    }
    if (Main::LogicHost() && skull.spitTimer() == 20) {
        Shoot(npc, npc.Center(), WithLength(ToTarget(npc), 6), {.type = ProjectileID::Shadowflames, .damage = 25});
    }
}

} // namespace

void AI_010_CursedSkulls(NPC& npc) {
    const Skull skull{npc};
    npc.TargetClosest();
    const Pace pace = ChoosePace(skull, TargetDistance(npc));
    const Vector2 wanted = npc.TargetPlayer().dead ? Vector2(npc.direction * 0.5f, -0.5f) * pace.speed
                                                   : WithLength(ToTarget(npc), pace.speed);
    Accelerate(npc.velocity, wanted, pace.step, 0);
    if (wanted.X != 0) {
        npc.spriteDirection = -SignOf(wanted.X);
        npc.rotation = wanted.ToRotation() + (wanted.X < 0 ? 3.14f : 0);
    }
    if (npc.type == NPCID::GiantCursedSkull) {
        Spit(skull);
    }
}

} // namespace sod
