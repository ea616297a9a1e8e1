// The snowmen of the frost legion: two short hops and a long one, over and over. One shoots as it goes, one stops to
// throw, and one stops to catch its breath.
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

// Each call of AI_038_Snowmen chooses between Hop and Rest by the NPC type and the count of long
// hops. Hop raises longHops() and Rest clears it, so the two hand control to each other through
// that counter. They leave the shared ticks() to whichever needs it: FireAhead times its shots in
// it for the SnowmanGangsta, and Rest times its pause in it for the others. Shots are created on
// the logic host alone, while the counters run everywhere.
constexpr float kHopsBeforeRest = 3;
constexpr float kShotInterval = 120;
constexpr float kTurnLock = 60;

struct Snowman : SnowmanView<NPC> {
    float& hops() const { return npc.ai[0]; }
    float& longHops() const { return npc.ai[1]; }
    /// While it lasts, it keeps the way it took when it was stuck.
    float& turnLock() const { return npc.ai[3]; }
    /// Where it last touched the ground.
    float& landing() const { return npc.localAI[2]; }

    // The SnowmanGangsta goes on counting long hops but is kept out of Rest, so Rest and FireAhead
    // never fight over ticks().
    bool IsResting() const { return npc.type != NPCID::SnowmanGangsta && longHops() >= kHopsBeforeRest; }
};

struct Build {
    float push;
    float topSpeed;
    float restTicks;
};

Build BuildOf(int type) {
    switch (type) {
    case NPCID::SnowmanGangsta:
        return {.push = 0.7f, .topSpeed = 3, .restTicks = 0};
    case NPCID::MisterStabby:
        return {.push = 1, .topSpeed = 4, .restTicks = 200};
    default:
        return {.push = 0.8f, .topSpeed = 3.5f, .restTicks = 16};
    }
}

/// The players have the same bullets and snowballs, so these are turned against them.
void ShootAtPlayers(NPC& npc, Vector2 origin, Vector2 velocity, int type, int damage) {
    const int slot = Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), origin, velocity, type, damage, 0,
                                               Main::myPlayer(), 2);
    Projectile& shot = Main::projectile[slot];
    shot.timeLeft = 300;
    shot.friendly = false;
    NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, slot);
    npc.netUpdate = true;
}

void FireAhead(Snowman snowman) {
    NPC& npc = snowman.npc;
    // Counting happens before the test, so the 120th call fires and starts the count anew. The
    // shot flies level the way the sprite faces, with no aim at the player.
    if (++snowman.ticks() < kShotInterval) {
        return;
    }
    snowman.ticks() = 0;
    if (Main::LogicHost()) {
        ShootAtPlayers(npc, npc.Center() - Vector2(12 * npc.direction, 0), {12 * npc.spriteDirection, 0},
                       ProjectileID::BulletSnowman, 25);
    }
}

/// Only from a complete standstill, halfway through its rest.
void ThrowSnowball(Snowman snowman) {
    constexpr float kThrowTick = 8;
    NPC& npc = snowman.npc;
    // Rest raises ticks() before calling this. A snowman still sliding when the count shows 8
    // throws nothing, because the count then moves on.
    if (npc.velocity != Vector2::Zero || snowman.ticks() != kThrowTick || !Main::LogicHost()) {
        return;
    }
    const Vector2 hand{npc.Center().X - 12 * npc.direction, npc.position.Y + npc.height * 0.25f};
    const Player& target = npc.TargetPlayer();
    const Vector2 aim = Vector2(target.Center().X, target.position.Y) - hand;
    ShootAtPlayers(npc, hand, WithLength(aim, 10), ProjectileID::SnowBallHostile, 35);
}

void Rest(Snowman snowman, float restTicks) {
    NPC& npc = snowman.npc;
    npc.TargetClosest();
    if (npc.type == NPCID::MisterStabby) {
        npc.spriteDirection = npc.direction;
    }
    // The third long hop switches to Rest while the snowman is still in the air, so braking and
    // counting wait until it has landed.
    if (IsOnGround(npc)) {
        Brake(npc.velocity.X, 0.9f, 0.3f);
        if (++snowman.ticks() >= restTicks) {
            snowman.ticks() = 0;
            // Clearing this makes IsResting() false, so the next call hops again.
            snowman.longHops() = 0;
        }
    }
    if (npc.type == NPCID::SnowBalla) {
        ThrowSnowball(snowman);
    }
}

void Hop(Snowman snowman, float push) {
    NPC& npc = snowman.npc;
    if (IsOnGround(npc)) {
        // Each take-off records its X below. Coming down on exactly the same X means the last hop
        // gained no ground, as when a wall is in the way.
        const bool isStuck = snowman.landing() == npc.position.X;
        if (isStuck) {
            npc.direction = -npc.direction;
            snowman.turnLock() = kTurnLock;
        }
        snowman.landing() = npc.position.X;
        // TargetClosest can turn the snowman back toward the player, which would undo the turn
        // just made, so no new target is sought until the lock has run out.
        if (snowman.turnLock() == 0) {
            npc.TargetClosest();
        }

        // The counter reads 1 and 2 for the short hops; at 3 the hop is long and the counter
        // returns to 0. Three long hops therefore take nine hops in all.
        const bool isLong = ++snowman.hops() > 2;
        if (isLong) {
            snowman.hops() = 0;
            ++snowman.longHops();
        }
        npc.velocity.Y = isLong ? -8.2f : -6;
        npc.velocity.X += push * npc.direction * (isLong ? 1.1f : 0.9f);
        npc.spriteDirection = npc.direction;
    }
    // A slight push on every tick, in the air as well, keeps it moving forward between landings.
    npc.velocity.X += push * npc.direction * 0.01f;
}

} // namespace

void AI_038_Snowmen(NPC& npc) {
    const Snowman snowman{npc};
    const Build build = BuildOf(npc.type);
    if (npc.type == NPCID::SnowmanGangsta) {
        FireAhead(snowman);
    }
    if (snowman.IsResting()) {
        Rest(snowman, build.restTicks);
    } else {
        Hop(snowman, build.push);
    }

    snowman.turnLock() = Max(snowman.turnLock() - 1, 0);
    // Only speed in the facing direction is capped. With direction -1, a limit of 4 and a velocity
    // of -5, the product is 5, so the velocity becomes -4; being thrown backward is not limited.
    if (npc.velocity.X * npc.direction > build.topSpeed) {
        npc.velocity.X = build.topSpeed * npc.direction;
    }
}

} // namespace sod
