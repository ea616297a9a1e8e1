// Missiles that can be struck down: the solar tower's burning blobs, and the cultist's curving lights and vortices.
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Steering.h"
#include "game/state/RandomUtils.h"

namespace sod {
namespace {

constexpr int kVortexLifetime = 420;
constexpr float kLandedTicks = 5;

/// Both kinds of missile leave a burst of sparks where they start and a tail of them where they fly.
struct Tail {
    int dust;
    float fadeIn;
};

constexpr Tail kFire{DustID::Torch, 1};
constexpr Tail kLight{DustID::AncientLight, 0.4f};

Dust& Spark(const NPC& npc, int type) {
    Dust& spark = Dust::NewDustDirect(npc.position, npc.width, npc.height, type, npc.velocity.X * 0.5f,
                                      npc.velocity.Y * 0.5f, 90, {}, 2.5f);
    spark.noGravity = true;
    return spark;
}

/// On the first tick of its flight a missile bursts from a cloud of sparks. Tells whether this is it.
bool Launch(NPC& npc, int type) {
    float& hasLaunched = npc.localAI[0];
    if (std::exchange(hasLaunched, 1.0f) != 0) {
        return false;
    }
    for (int left = 13; left > 0; --left) {
        Dust& spark = Spark(npc, type);
        spark.fadeIn = 1;
        spark.velocity *= 4;
        spark.noLight = true;
    }
    return true;
}

Dust& TailSpark(const NPC& npc, const Tail& tail) {
    Dust& spark = Spark(npc, tail.dust);
    spark.velocity *= 0.2f;
    spark.fadeIn = tail.fadeIn;
    return spark;
}

void DrawIn(Dust& spark, const NPC& npc) {
    spark.velocity = WithLength(npc.Center() - spark.position, spark.velocity.Length());
}

/// A missile that has stopped falling is pinned where it was, and bursts a moment later. Tells whether it has landed.
bool Land(NPC& npc, bool hasLanded, float landedMark) {
    float& ticks = npc.ai[1];
    if (!hasLanded) {
        if (npc.velocity.Y != 0) {
            return false;
        }
        npc.ai[0] = landedMark;
        ticks = 0;
        npc.netUpdate = true;
        return true;
    }
    npc.position = npc.oldPosition;
    npc.velocity = {};
    if (++ticks >= kLandedTicks) {
        npc.HitEffect(0, 9999);
        npc.active = false;
    }
    return true;
}

/// The caster, while he is there.
const NPC* CasterOf(const NPC& vortex) {
    const int slot = ToInt(vortex.ai[0]);
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active;
    return isThere && Main::npc[slot].type == NPCID::CultistBoss ? &Main::npc[slot] : nullptr;
}

/// Dark motes that circle in it, some one way and some the other.
void Swirl(const NPC& npc) {
    struct Mote {
        int type;
        float birthDistance;
        float turn;
        float speed;
    };
    constexpr Mote kMotes[] = {
        {DustID::Shadowflame, 20, 1, 4}, {DustID::Granite, 30, -1, 2}, {DustID::Granite, 30, 0, 0}};
    for (const Mote& mote : kMotes) {
        if (!OneIn(6)) {
            continue;
        }
        const Vector2 outward = Utils::RotatedByRandom(Vector2(0, 1), 2 * std::numbers::pi);
        Dust& dust = Dust::NewDustDirect(npc.Center() - outward * mote.birthDistance, 0, 0, mote.type);
        const float distance = mote.type == DustID::Shadowflame ? RandomBetween(10, 20) : 20;
        dust.position = npc.Center() - outward * distance * npc.scale;
        dust.velocity = outward.RotatedBy(ToDouble(mote.turn) * std::numbers::pi / 2) * mote.speed;
        dust.noGravity = mote.turn != 0;
        dust.noLight = mote.turn == 0;
        dust.scale = 0.5f + Main::rand().NextFloat();
        dust.fadeIn = 0.5f;
    }
}

void Resize(NPC& npc, float growth) {
    const Vector2 center = npc.Center();
    npc.scale = growth;
    npc.alpha = ToInt(255 - 255 * growth);
    npc.SetCenter(center);
}

} // namespace

void AI_099_SolarGoop(NPC& npc) {
    const bool hasLanded = npc.ai[0] != 0;
    if (Land(npc, hasLanded, 1)) {
        return;
    }
    npc.velocity.Y = Min(npc.velocity.Y + 0.2f, 12);
    npc.rotation = npc.velocity.ToRotation() - MathHelper::PiOver2;
    if (npc.type == NPCID::SolarGoop) {
        Launch(npc, kFire.dust);
    }
    for (int left = 3; left > 0; --left) {
        if (OneIn(3)) {
            continue;
        }
        if (Dust& spark = TailSpark(npc, kFire); OneIn(6)) {
            spark.velocity *= 30;
            spark.noGravity = false;
            spark.noLight = true;
        } else {
            DrawIn(spark, npc);
        }
    }
}

void AI_100_AncientLight(NPC& npc) {
    float& flightTicks = npc.ai[0];
    const float turning = npc.ai[1];
    const bool hasLanded = flightTicks < 0;
    if (Land(npc, hasLanded, -1)) {
        return;
    }
    npc.rotation = npc.velocity.ToRotation() - MathHelper::PiOver2;
    if (npc.type == NPCID::AncientLight && Launch(npc, kLight.dust)) {
        // What its caster chose.
        npc.velocity = {npc.ai[2], npc.ai[3]};
    }
    for (int left = 2; left > 0; --left) {
        if (!OneIn(10 - ToInt(Min(npc.velocity.Length(), 7)))) {
            continue;
        }
        if (Dust& spark = TailSpark(npc, kLight); OneIn(6)) {
            spark.velocity *= 5;
            spark.noLight = true;
        } else {
            DrawIn(spark, npc);
        }
    }

    if (++flightTicks > 60) {
        npc.velocity = npc.velocity.RotatedBy(ToDouble(turning));
    }
    if (flightTicks > 120) {
        npc.velocity *= 0.98f;
    }
    if (npc.velocity.Length() < 0.2f) {
        npc.velocity = {};
    }
}

void AI_101_AncientDoom(NPC& npc) {
    float& charge = npc.ai[1];
    float& spin = npc.localAI[0];
    float& pulse = npc.localAI[1];
    const NPC* caster = CasterOf(npc);
    const bool collapses = charge < 0 || caster == nullptr;
    const bool isCasterWeak = caster != nullptr && caster->life < caster->lifeMax / 2;
    const bool isCasterDying = caster != nullptr && caster->life < caster->lifeMax / 4;
    charge += isCasterDying ? 3 : isCasterWeak ? 2 : 1;
    Resize(npc, Clamp(charge / 120, 0, 1));
    Swirl(npc);
    spin += MathHelper::Pi / 60;
    pulse = 0.25f * std::cos(MathHelper::TwoPi * charge / 60) + 0.25f;

    const bool bursts = charge >= kVortexLifetime;
    if (bursts && Main::LogicHost()) {
        for (int side = 0; side < 4; ++side) {
            const Vector2 velocity = Vector2(0, -4).RotatedBy(side * std::numbers::pi / 2);
            Shoot(npc, npc.Center(), velocity, {ProjectileID::AncientDoomProjectile, npc.damage});
        }
    }
    if (bursts || collapses) {
        npc.HitEffect(0, 9999);
        npc.active = false;
    }
}

} // namespace sod
