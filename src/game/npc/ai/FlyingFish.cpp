// Flying fish and flying antlions: they sweep to and fro a little above their target, and lose interest when it hides.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

// Flies each NPC by a row of speeds and distances. AI_044_FlyingFish first handles collisions,
// then lets PayAttention refresh or run down the counter in ai[0], which decides whether the NPC
// follows the player or roams. Sideways it steers along its direction; vertically it is pushed
// toward a wanted height, so it keeps bobbing around it. PayAttention has to run before the
// steering, since it may change the target and direction that the later steps read.
constexpr float kAttentionTicks = 90;

// X and Y of the two vectors are used apart: the X parts go to sideways steering, while the Y
// parts push and clamp the vertical speed.
struct Kind {
    int type;
    Vector2 topSpeed;
    Vector2 acceleration;
    /// It does not steer sideways while it is this near.
    float deadZone;
    /// From this far off it keeps half as much higher.
    float band;
};

// The first row also serves types that are not listed, so its place matters.
constexpr Kind kKinds[] = {
    {NPCID::FlyingFish, {3, 1}, {0.05f, 0.01f}, 30, 100},
    {NPCID::EyeballFlyingFish, {6.5f, 3.5f}, {0.13f, 0.09f}, 0, 250},
    {NPCID::FlyingAntlion, {4, 2}, {0.06f, 0.02f}, 40, 150},
    {NPCID::GiantFlyingAntlion, {4.5f, 2}, {0.08f, 0.03f}, 40, 150},
};

Dust& ShedBlood(const NPC& npc, float pace, float carry) {
    Dust& blood = BodyDust(npc, DustID::Blood);
    // A pace of 0 drops the dust's own motion, so that it only trails along with the fish.
    blood.velocity = blood.velocity * pace + npc.velocity * carry;
    return blood;
}

void SplashBlood(const NPC& npc, float pace, float carry) {
    Dust& blood = ShedBlood(npc, pace, carry);
    blood.scale = 1 + 0.5f * Main::rand().NextFloat();
    blood.fadeIn = 1.5f + 0.5f * Main::rand().NextFloat();
}

/// The eyeball fish bursts out of the water in a cloud of blood.
void Emerge(NPC& npc) {
    // Tested before alpha is lowered, so the burst comes once. Its drops take half of the upward 6
    // set here.
    if (npc.alpha == 255) {
        npc.velocity.Y = -6;
        npc.netUpdate = true;
        for (int i = 0; i < 15; ++i) {
            SplashBlood(npc, 0.5f, 0.5f);
        }
    }
    npc.alpha = Max(npc.alpha - 15, 0);
    for (int i = 0; i < 2 && npc.alpha > 0; ++i) {
        SplashBlood(npc, 1, 0.3f);
    }
    if (OneIn(3)) {
        Dust& drop = ShedBlood(npc, 0, 0.3f);
        drop.alpha = 120;
        drop.scale = 0.7f + 0.5f * Main::rand().NextFloat();
    }
}

void BounceOffWalls(NPC& npc) {
    if (npc.collideX) {
        // Turns by the velocity from before the collision. The new directionY also steers a
        // roaming fish, which heads that way until it hits something again.
        npc.direction = npc.oldVelocity.X > 0 ? -1 : 1;
        npc.velocity.X = ToFloat(npc.direction);
    }
    if (npc.collideY) {
        npc.directionY = npc.oldVelocity.Y > 0 ? -1 : 1;
        npc.velocity.Y = ToFloat(npc.directionY);
    }
}

void PayAttention(NPC& npc, float& attention) {
    const int target = npc.target;
    const int direction = npc.direction;
    const Player& player = npc.TargetPlayer();
    // A wet player holds the attention of the others even when hidden, but not that of the eyeball
    // fish.
    const bool isSwimming = player.wet && npc.type != NPCID::EyeballFlyingFish;
    if (target == Main::maxPlayers || isSwimming || player.dead || SeesTargetCenter(npc)) {
        attention = kAttentionTicks;
        // While attention lasts, the NPC goes on tracking for up to 90 ticks after it last saw the
        // player.
        npc.TargetClosest();
    } else if (attention > 0) {
        --attention;
        npc.TargetClosest();
    }
    // Also withdraws a netUpdate set earlier in the tick, so one that must be kept has to be set
    // after this call.
    if (npc.target == target && npc.direction == direction) {
        npc.netUpdate = false;
    }
}

float WantedHeight(const NPC& npc) {
    const Player& player = npc.TargetPlayer();
    switch (npc.type) {
    case NPCID::EyeballFlyingFish:
        // By day the wanted height is the top of the world, so the fish climbs away.
        return Main::dayTime ? 0 : player.position.Y;
    case NPCID::FlyingFish:
        return player.position.Y - npc.height / 2;
    default:
        return player.Center().Y - npc.height / 2;
    }
}

} // namespace

void AI_044_FlyingFish(NPC& npc) {
    const Kind* found = FindRow(kKinds, npc.type);
    const Kind& kind = found != nullptr ? *found : kKinds[0];
    const bool isEyeball = npc.type == NPCID::EyeballFlyingFish;
    float& attention = npc.ai[0];
    npc.noGravity = true;
    BounceOffWalls(npc);
    if (isEyeball) {
        Emerge(npc);
    }
    PayAttention(npc, attention);
    if (!isEyeball && npc.type != NPCID::FlyingFish) {
        npc.rotation = npc.velocity.X * 0.1f;
        KeepApart(npc, 0.05f);
    }
    if (isEyeball && Main::dayTime) {
        // Must follow PayAttention, which may have just turned it to face the player; this makes
        // it flee.
        npc.direction = -npc.direction;
    }

    float height = WantedHeight(npc);
    float topSpeed = kind.topSpeed.X;
    float acceleration = kind.acceleration.X;
    if (attention <= 0) {
        topSpeed *= 0.8f;
        acceleration *= 0.7f;
        // A goal 1000 pixels ahead moves along with it, so it keeps going up or down. A flying
        // fish now has a top speed of 2.4 instead of 3.
        height = npc.Center().Y + npc.directionY * 1000;
        FaceMotionX(npc);
        npc.direction = npc.direction == 0 ? 1 : npc.direction;
    }
    const float distance = Abs(ToTarget(npc).X);
    if (distance > kind.deadZone) {
        SteerAxis(
            npc.velocity.X, npc.direction,
            {.topSpeed = topSpeed, .acceleration = acceleration, .catchUp = acceleration, .turn = acceleration / 2});
    }
    if (distance > kind.band) {
        // A flying fish more than 100 pixels away aims 50 higher.
        height -= kind.band / 2;
    }
    const int side = npc.position.Y < height ? 1 : -1;
    npc.velocity.Y += kind.acceleration.Y * side;
    // A second step while it still moves the wrong way, so it turns round twice as fast: from -0.5
    // to -0.48 instead of -0.49.
    if (npc.velocity.Y * side < 0) {
        npc.velocity.Y += kind.acceleration.Y * side;
    }
    npc.velocity.Y = Clamp(npc.velocity.Y, -kind.topSpeed.Y, kind.topSpeed.Y);
    if (npc.wet && !isEyeball) {
        npc.velocity.Y *= npc.velocity.Y > 0 ? 0.95f : 1;
        // Comes after the clamp, so in water a fish may climb faster than its top speed: -1
        // becomes -1.5.
        npc.velocity.Y = Max(npc.velocity.Y - 0.5f, -4);
    }
}

} // namespace sod
