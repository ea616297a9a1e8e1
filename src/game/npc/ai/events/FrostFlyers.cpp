// Two small flyers of the frost moon: the elves' copter, which hovers to shoot, and the snowflake that swoops and
// spins.
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

/// Where the copter's gun is, and the snowflake's face.
Vector2 Front(const NPC& npc) {
    return npc.Center() + Vector2(npc.direction * 20, 6);
}

/// Aims badly, and then the gun kicks.
void FireGun(const NPC& npc) {
    const Vector2 aim = npc.TargetPlayer().Center() - Front(npc) + RandomOffset(35);
    // The first scatter comes before the length is set, so it changes only the direction. The
    // second, on the finished velocity, can alter the speed a little too.
    const Vector2 velocity = WithLength(Scatter(aim, 20, 0.015f), 10);
    Shoot(npc, Front(npc), Scatter(velocity, 20, 0.0125f), {.type = ProjectileID::BulletDeadeye, .damage = 32});
}

} // namespace

// By night it closes in until it is within range and sees the target, then brakes and shoots once
// it is almost still. By day it backs off and leaves.
void AI_062_ElfCopter(NPC& npc) {
    constexpr float kRange = 600;
    constexpr float kShotInterval = 15;
    npc.TargetClosest();
    npc.rotation = Abs(npc.velocity.X) * npc.direction * 0.1f;
    npc.spriteDirection = npc.direction;

    const Player& target = npc.TargetPlayer();
    const Vector2 way = Vector2(target.Center().X, target.position.Y) - Front(npc);
    if (Main::dayTime) {
        // The negative length turns the way round, so it flies from the target.
        Blend(npc, WithLength(way, -7), 59);
        npc.EncourageDespawn(10);
    } else if (way.Length() > kRange || !SeesTargetCenter(npc)) {
        Blend(npc, WithLength(way, 7), 59);
    } else {
        npc.velocity *= 0.98f;
        const bool isSteady = Abs(npc.velocity.X) < 1 && Abs(npc.velocity.Y) < 1;
        float& shotTicks = npc.localAI[0];
        // Only steady ticks on the logic host count, and an unsteady spell pauses the count
        // without clearing it.
        if (isSteady && Main::LogicHost() && ++shotTicks >= kShotInterval) {
            shotTicks = 0;
            FireGun(npc);
        }
    }
}

// Swoops at the target, and once near stops steering and spins, so its velocity carries it on
// through.
void AI_063_Flocko(NPC& npc) {
    constexpr float kSpinDistance = 200;
    constexpr float kSpinTicks = 20;
    npc.TargetClosest();
    const Vector2 way = npc.TargetPlayer().Center() - Front(npc);
    const float distance = way.Length();
    float& spinTicks = npc.ai[0];
    --spinTicks;
    if (distance < kSpinDistance) {
        // Renewed on each tick within the distance, so the spin goes on for 19 ticks after it has
        // left.
        spinTicks = kSpinTicks;
    }
    if (spinTicks > 0) {
        npc.direction = npc.velocity.X < 0 ? -1 : 1;
        npc.rotation += npc.direction * 0.3f;
        return;
    }

    const Vector2 goal = WithLength(way, Main::dayTime ? -11 : 11);
    Blend(npc, goal, 50);
    // These add to the first blend: two pulls a tick between 300 and 350 pixels, three from 200 to
    // 300, so it curves in harder as it nears.
    if (distance < 350) {
        Blend(npc, goal, 10);
    }
    if (distance < 300) {
        Blend(npc, goal, 7);
    }
    npc.rotation = npc.velocity.X * 0.15f;
}

} // namespace sod
