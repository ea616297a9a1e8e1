/*
 * Sets up the attack plans of the last boss, moves its parts through them, and works the eyes that
 * aim and fire. FollowPlan turns a part's clock in `ai[1]` into the current attack and the ticks
 * spent in it, and FireBolts times its shots by that result. An eye keeps its pupil in `localAI`,
 * where Track turns it and Pupil gives the spot that bolts leave from. FireRay must come before
 * FollowRay, because it packs the ray's angle and turning sense into `ai[2]`, which FollowRay
 * unpacks and advances each tick.
 */
#include "game/npc/ai/MoonBoss.h"

#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

/// How far a ray turns in a tick.
constexpr float kSweep = MathHelper::TwoPi / 540;
/// Keeps the stored angle positive, so that its sign can tell the sense in which the ray turns.
constexpr float kAngleOffset = 3 * MathHelper::Pi;

using Plan = Array<Array<int, 5>, 2>;

// Attacks and their lengths. The meaning of an attack's number is the part's own.
constexpr Plan kLeftHand{{{0, 1, 2, 0, 3}, {50, 70, 330, 60, 90}}};
// Holds the left hand's attacks in another order. Both rounds last 600 ticks and the head's 1200,
// so two rounds of the hands fill one of the head.
constexpr Plan kRightHand{{{1, 0, 3, 0, 2}, {70, 50, 90, 60, 330}}};
constexpr Plan kHead{{{3, 0, 2, 3, 1}, {180, 30, 435, 180, 375}}};
constexpr Array<Array<int, 10>, 2> kFreeEye{
    {{0, 1, 0, 2, 0, 3, 0, 4, 0, 2}, {90, 90, 90, 135, 90, 200, 90, 375, 90, 135}}};

} // namespace

void NPC::InitializeMoonLordAttacks() {
    MoonLordAttacksArray = {};
    MoonLordAttacksArray[0] = {kLeftHand, kRightHand, kHead};
    InitializeMoonLordAttacks2();
}

void NPC::InitializeMoonLordAttacks2() {
    // Copied step by step, with attacks in row 0 and lengths in row 1.
    for (int step = 0; step < kFreeEye[0].Length(); ++step) {
        MoonLordAttacksArray2(0, step) = kFreeEye[0][step];
        MoonLordAttacksArray2(1, step) = kFreeEye[1][step];
    }
}

NPC* MoonBossCoreOf(const NPC& part) {
    const int slot = ToInt(part.ai[3]);
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active;
    // The type is checked too, because the slot may hold another NPC by now.
    return isThere && Main::npc[slot].type == NPCID::MoonLordCore ? &Main::npc[slot] : nullptr;
}

MoonBossAttack FollowPlan(NPC& part, std::span<const int> attacks, std::span<const int> lengths) {
    float& clock = part.ai[1];
    ++clock;
    std::size_t step = 0;
    int start = 0;
    // Finds the step by adding up lengths. For the left hand, clock 121 is past 50 + 70, so it is
    // tick 1 of the 330-tick attack. At 600 the clock returns to 0 and the first attack begins at
    // tick 0.
    while (step < lengths.size() && clock >= start + lengths[step]) {
        start += lengths[step++];
    }
    if (step == lengths.size()) {
        clock = 0;
        step = 0;
        start = 0;
    }
    // Clients are told only when the attack changes.
    if (part.ai[0] != attacks[step]) {
        part.ai[0] = attacks[step];
        part.netUpdate = true;
    }
    return {attacks[step], ToInt(clock) - start, lengths[step]};
}

Vector2 MoonBossEye::Pupil() const {
    return Utils::Vector2FromElipse(Utils::ToRotationVector2(angle()), size * reach());
}

Vector2 MoonBossEye::Track(float lead) const {
    const Vector2 aim = ToTarget(npc) + npc.TargetPlayer().velocity * lead;
    // The pupil turns half of the remaining way each tick, while the caller gets the exact aim.
    angle() = Utils::AngleLerp(angle(), aim.ToRotation(), 0.5f);
    return aim;
}

void MoonBossEye::FireBolts(const MoonBossAttack& attack, Vector2 aim, int damage) const {
    // Ticks rise by one, so each equality holds once per attack. With a length of 70, the warning
    // comes at tick 35 and the bolts at 56 and 63.
    const int left = attack.length - attack.ticks;
    if (left == 35) {
        SoundEngine::PlaySound(SoundID::NPCKilled, npc.position, 6);
    }
    if ((left == 14 || left == 7) && Main::LogicHost()) {
        Shoot(npc, npc.Center() + Pupil(), WithLength(aim, 8), {ProjectileID::PhantasmalBolt, damage});
    }
}

void MoonBossEye::GatherSparks(int ticks) const {
    if (ticks < 60) {
        return;
    }
    const bool isNearlyCharged = ticks >= 120;
    for (int spark = 0; spark < (isNearlyCharged ? 2 : 1); ++spark) {
        const float around = ToFloat(Main::rand().NextDouble() * 2 * std::numbers::pi);
        // Sparks start on a circle as wide as the eye and are sent toward its middle.
        const Vector2 rim = npc.Center() + Utils::ToRotationVector2(around) * size / 2;
        const Vector2 speed = npc.velocity * 0.5f;
        Dust& dust = Dust::NewDustDirect(rim - Vector2(8, 8), 16, 16, DustID::Vortex, speed.X, speed.Y);
        dust.velocity = WithLength(npc.Center() - rim, isNearlyCharged ? 2.8f : 3.5f);
        dust.noGravity = true;
        dust.scale = spark == 0 ? 0.8f : 1.65f;
        dust.customData = npc;
    }
}

void MoonBossEye::FireRay(int damage) const {
    npc.TargetClosest(false);
    const Vector2 aim = WithLength(ToTarget(npc), 1);
    const int sense = aim.X < 0 ? 1 : -1;
    // A sixth of a turn back against the sweep. At 540 ticks for a full turn the ray crosses the
    // aim after 90.
    const Vector2 heading = aim.RotatedBy(-sense * 2 * std::numbers::pi / 6);
    Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), npc.Center(), heading,
                              ProjectileID::PhantasmalDeathray, damage, 0, Main::myPlayer(), sense * kSweep,
                              npc.whoAmI);
    // The heading lies within half a turn of zero, so the sum is at least a full turn and stays
    // positive. Its sign is then free to carry the sense.
    npc.ai[2] = sense * (heading.ToRotation() + kAngleOffset);
    npc.netUpdate = true;
}

void MoonBossEye::FollowRay() const {
    Widen(0.05f);
    const int sense = Utils::ToDirectionInt(npc.ai[2] >= 0);
    // Removes sign and offset, takes one step, and packs the angle again in the same way.
    angle() = sense * kSweep + Abs(npc.ai[2]) - kAngleOffset;
    npc.ai[2] = sense * (angle() + kAngleOffset);
}

void ForEachHeldSphere(const NPC& holder, const std::function<void(Projectile&)>& action) {
    constexpr float kThrown = -1;
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        Projectile& sphere = Main::projectile[slot];
        if (sphere.active && sphere.type == ProjectileID::PhantasmalSphere && sphere.ai[1] == holder.whoAmI &&
            sphere.ai[0] != kThrown) {
            action(sphere);
        }
    }
}

} // namespace sod
