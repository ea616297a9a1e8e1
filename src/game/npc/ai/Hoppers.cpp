// Hoppers: they crouch and leap in a rhythm of small jumps and a big one. Chattering teeth carry a bomb.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"

namespace sod {
namespace {

constexpr int kChatter = 124;
constexpr float kExploding = 5;
// Shares the slot that counts small jumps. The bomb uses the values of kHerpling, whose count
// stops at 3, so hopping cannot reach 5 by itself.
constexpr float kExplosionTicks = 10;
constexpr int kBlastSize = 160;
constexpr float kHeadstrongTicks = 300;

struct Jump {
    float lift;
    float speed;
    float pause;
};

// Each tick on the ground adds the charge plus a share of nearCharge that grows as the target
// comes closer. A jump follows once the sum, which starts at minus the last pause, reaches 0.
struct Kind {
    Jump small;
    Jump big;
    int smallJumps;
    float charge;
    float nearCharge;
    float airSpeed;
};

constexpr Kind kHerpling{{5, 5, 120}, {9, 3, 200}, 3, 5, 10, 3};
constexpr Kind kDerpling{{7.5f, 4, 120}, {11.5f, 2, 200}, 2, 2, 5, 4};

struct Hopper {
    NPC& npc;

    /// Negative until it jumps.
    float& charge() const { return npc.ai[0]; }
    /// The small jumps since the last big one. For the bomb, also whether it explodes.
    float& jumps() const { return npc.ai[1]; }
    /// Ticks for which it keeps its heading, down to 1; 0 before its first tick.
    float& headstrong() const { return npc.ai[2]; }
    // Shares its slot with headstrong on purpose: the countdown at the top of AI_041_Hoppers is
    // what runs the explosion down from 10 to 1.
    float& explosionTicks() const { return npc.ai[2]; }
    /// Where it took off for its last big jump.
    float& takeOffX() const { return npc.ai[3]; }

    bool IsBomb() const { return npc.type == NPCID::ChatteringTeethBomb; }
    bool IsDerpling() const { return npc.type == NPCID::Derpling; }
};

void BurnFuse(const NPC& npc) {
    if (!OneIn(3)) {
        return;
    }
    const Vector2 fuse{-6 * npc.spriteDirection, -10};
    Dust& spark = Dust::NewDustDirect(npc.Center() + npc.netOffset + fuse - Vector2(5, 5), 4, 4, DustID::Torch);
    spark.scale = 1.5f;
    spark.noGravity = true;
    spark.velocity =
        spark.velocity * 0.25f + WithLength(fuse, 1).RotatedBy(ToDouble(npc.direction * -MathHelper::PiOver2));
}

void ThrowFire(const NPC& npc) {
    for (int i = 0; i < 8; ++i) {
        BodyDust(npc, DustID::Smoke, {}, 100, {}, 1.5f);
    }
    ThrowFlames(npc, npc.width);
    for (int i = 0; i < 2; ++i) {
        // Multiplying before dividing keeps the integer result spread over the body: a width of
        // 160 and a roll of 50 give 80 - 10 = 70.
        const int x = npc.width * Main::rand().Next(100) / 100 - 10;
        const int y = npc.height * Main::rand().Next(100) / 100 - 10;
        PuffSmoke(npc.position + npc.netOffset + Vector2(x, y));
    }
}

void Explode(Hopper bomb) {
    NPC& npc = bomb.npc;
    // Taken before the body grows, since a new size alone would stretch it to the right and
    // downwards.
    const Vector2 center = npc.Center();
    npc.width = npc.height = kBlastSize;
    npc.SetCenter(center);
    npc.dontTakeDamage = true;
    npc.velocity = {};
    // The count is 9 on the first tick in here, so fire is thrown twice, at 9 and at 8. The wide
    // body stays until the count is 1.
    if (bomb.explosionTicks() > 7) {
        ThrowFire(npc);
    }
    if (bomb.explosionTicks() == 9) {
        SoundEngine::PlaySound(SoundID::Item14, npc.position);
    } else if (bomb.explosionTicks() == 1) {
        Vanish(npc);
    }
}

/// Returns whether the bomb is going off.
bool RunBomb(Hopper bomb) {
    NPC& npc = bomb.npc;
    if (bomb.jumps() == kExploding) {
        Explode(bomb);
        return true;
    }
    BurnFuse(npc);
    // Water sets the bomb off as surely as a target closer than 64.
    if (!npc.wet && TargetDistance(npc) >= 64) {
        return false;
    }
    bomb.jumps() = kExploding;
    // Only arms the explosion. Explode first runs on the next tick, when the count has fallen to
    // 9.
    bomb.explosionTicks() = kExplosionTicks;
    npc.netUpdate = true;
    return true;
}

void Swim(NPC& npc) {
    if (npc.collideX) {
        npc.direction = -npc.direction;
        npc.spriteDirection = -npc.spriteDirection;
    }
    if (npc.collideY) {
        npc.TargetClosest();
        // After hitting something above, it is sent down at 5. Otherwise it touched the bottom and
        // pushes off upwards.
        npc.velocity.Y = npc.oldVelocity.Y < 0 ? 5 : npc.velocity.Y - 2;
        npc.spriteDirection = npc.direction;
    }
    npc.velocity.Y *= npc.velocity.Y > 4 ? 0.95f : 1;
    // Buoyancy adds 0.3 of lift each tick, up to a rise of 4.
    npc.velocity.Y = Max(npc.velocity.Y - 0.3f, -4);
}

void TakeOff(Hopper hopper, const Kind& kind, float distance) {
    NPC& npc = hopper.npc;
    npc.netUpdate = true;
    // At 1 it is free to face its target again. While a larger count runs, it keeps the heading
    // that it turned to after a futile jump.
    if (hopper.headstrong() == 1) {
        npc.TargetClosest();
    }
    if (hopper.IsBomb()) {
        SoundEngine::PlaySound(SoundID::Zombie, npc.position, kChatter);
    }
    // For kHerpling the counts 0, 1 and 2 make small jumps, and 3 makes the big one and starts
    // again at 0.
    const bool isBig = hopper.jumps() == kind.smallJumps;
    const Jump& jump = isBig ? kind.big : kind.small;
    // A target between 200 and 350 away gets a slightly longer jump.
    const float reach = distance > 200 && distance < 350 ? 1 : 0;
    npc.velocity.Y = -jump.lift;
    npc.velocity.X += (jump.speed + reach) * npc.direction;
    hopper.charge() = -jump.pause;
    hopper.jumps() = isBig ? 0 : hopper.jumps() + 1;
    if (isBig) {
        hopper.takeOffX() = npc.position.X;
    }
}

void Crouch(Hopper hopper, const Kind& kind) {
    NPC& npc = hopper.npc;
    // Only a big jump records where it took off, so landing at exactly the same X means that
    // something blocked it. Turning round with a fixed heading lets it get away.
    if (hopper.takeOffX() == npc.position.X) {
        // The last big jump went nowhere.
        npc.direction = -npc.direction;
        hopper.headstrong() = kHeadstrongTicks;
    }
    // Cleared so that one landing is judged once. Otherwise the hopper would turn round again on
    // every tick of its crouch.
    hopper.takeOffX() = 0;
    Brake(npc.velocity.X, 0.8f);

    const float distance = TargetDistance(npc);
    // For kHerpling at distance 400 this adds 5 + 10 each tick, so a pause of 120 lasts 8 ticks.
    // From about 133 inwards the bonus stays at 30, which also covers a distance of 0.
    hopper.charge() += kind.charge + ToFloat(ToInt(Min(30, 400 / distance * kind.nearCharge)));
    if (hopper.charge() >= 0) {
        TakeOff(hopper, kind, distance);
    } else if (hopper.charge() >= -30) {
        npc.aiAction = 1;
    }
    npc.spriteDirection = npc.direction;
}

void SteerInAir(Hopper hopper, const Kind& kind) {
    NPC& npc = hopper.npc;
    const Player& target = npc.TargetPlayer();
    const bool isAbove = npc.position.Y + npc.height < target.position.Y &&
                         npc.position.X + npc.width > target.position.X &&
                         npc.position.X < target.position.X + target.width;
    // Right over its target, a derpling loses speed sideways and cuts its rise short, so that it
    // comes down on it.
    if (hopper.IsDerpling() && isAbove) {
        npc.velocity.X *= 0.92f;
        if (npc.velocity.Y < 0) {
            npc.velocity.Y = npc.velocity.Y * 0.9f + 0.1f;
        }
    } else if (npc.velocity.X * npc.direction < kind.airSpeed) {
        // Steers only below the air speed, so a faster take-off is not held back.
        SteerHop(npc, 0.1f);
    }
}

} // namespace

void AI_041_Hoppers(NPC& npc) {
    const Hopper hopper{npc};
    const Kind& kind = hopper.IsDerpling() ? kDerpling : kHerpling;
    if (hopper.headstrong() > 1) {
        --hopper.headstrong();
    } else if (hopper.headstrong() == 0) {
        // The first tick sets a wait of its own before the first jump, and leaves the count at 1
        // so that this runs only once.
        hopper.charge() = -100;
        hopper.headstrong() = 1;
        npc.TargetClosest();
        npc.spriteDirection = npc.direction;
    }
    npc.aiAction = 0;
    // A bomb that is going off must skip the rest, or it would hop while it explodes.
    if (hopper.IsBomb() && RunBomb(hopper)) {
        return;
    }
    if (npc.wet && !hopper.IsDerpling()) {
        Swim(npc);
    }
    if (IsOnGround(npc)) {
        Crouch(hopper, kind);
    } else if (npc.target < Main::maxPlayers) {
        SteerInAir(hopper, kind);
    }
}

} // namespace sod
