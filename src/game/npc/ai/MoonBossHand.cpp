// A hand of the last boss, with an eye in its palm: it scatters smaller eyes, throws spheres and fires bolts.
#include "base/utils/Angles.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/MoonBoss.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

// Carries one hand through a tick, in an order that matters. Whether it can be hurt follows from
// the closure the last tick left; then the planned attack steers and returns how far the eye
// should shut; StayInReach corrects the outcome, and last the closure moves one step towards that
// goal. Places are reckoned from the core and mirrored by Hand::side, so one set of numbers serves
// both hands. Once the eye is lost, hovering replaces the attacks.
constexpr Vector2 kEyeSize{30, 66};
// One round of the pupil, at about 12.9 degrees a tick.
constexpr int kSweepTicks = 28;

enum Attack { Idle, Eyes, Spheres, Bolts };

/// How far the eye is shut.
namespace Closure {
// The closure moves by 1 a tick, so these are also durations: from open to shut takes 21 ticks.
// Being whole numbers, they are met exactly.
constexpr double kOpen = 0;
constexpr double kNarrowed = 7;
constexpr double kNearlyShut = 14;
constexpr double kShut = 21;
} // namespace Closure

// Holds only references, so a copy passed by value still works on the same NPC and core.
struct Hand {
    NPC& npc;
    const NPC& core;

    /// -1 for the left hand and 1 for the right.
    float side() const { return npc.ai[2] == 0 ? -1 : 1; }
    float& state() const { return npc.ai[0]; }
    float& socketTicks() const { return npc.ai[1]; }
    double& eyeClosure() const { return npc.frameCounter; }

    /// A point beside the core, mirrored for the left hand.
    Vector2 Beside(float outward, float up) const { return core.Center() + Vector2(side() * outward, -up); }

    /// Where the spheres are strung up, from 0 at the shoulder to 1 far out.
    Vector2 OnSphereLine(float amount) const {
        // Runs from 320 out and 110 up to 720 out and 170 up, eased at both ends; 0.5 gives 520
        // and 140. StayInReach keeps the hand between 330 and 700, just short of either end.
        const Vector2 start = Beside(320, 110);
        return Vector2::SmoothStep(start, start + Vector2(side() * 400, -60), amount);
    }
};

void Hover(Hand hand) {
    NPC& npc = hand.npc;
    const Vector2 toPerch = hand.Beside(350, 100) - npc.Center();
    // Within 20 of the perch nothing steers, and the hand drifts on at the speed it has.
    if (toPerch.Length() > 20) {
        const Vector2 before = npc.velocity;
        npc.SimpleFlyMovement(WithLength(toPerch, 6), 0.3f);
        // Lets through half of the change just made, which makes the hand answer more slowly.
        npc.velocity = Vector2::Lerp(before, npc.velocity, 0.5f);
    }
}

void FlyTo(NPC& npc, Vector2 goal, float topSpeed, float haste, Vector2 (*blend)(Vector2, Vector2, float)) {
    const Vector2 gap = goal - npc.Center();
    // The wanted speed is never greater than the gap, so that the hand does not aim past its goal:
    // 5 away with a top speed of 20, it wants 5. A gap of zero has no direction, and the velocity
    // stays as it is.
    if (gap != Vector2::Zero) {
        npc.velocity = blend(npc.velocity, WithLength(gap, Min(gap.Length(), topSpeed)), haste);
    }
}

void ScatterEye(Hand hand, const MoonBossEye& eye) {
    const NPC& npc = hand.npc;
    const Vector2 heading = WithLength(eye.Pupil(), 1);
    // Starts about 29 from the centre, on the side where the pupil is.
    const Vector2 origin = npc.Center() + heading * kEyeSize.Length() * 0.4f + Vector2(-hand.side(), 3);
    const float stray = ToFloat(Main::rand().NextDouble() * 2 * std::numbers::pi - std::numbers::pi) / 30;
    // The chance part is up to 6 degrees either way; the fixed lean of 1 degree is mirrored
    // between the hands.
    Shoot(npc, origin, heading * 8,
          {.type = ProjectileID::PhantasmalEye, .damage = 30, .ai1 = stray + hand.side() * MathHelper::Pi / 180});
}

/// The pupil runs round the eye twice, and the second time throws off smaller eyes.
void ScatterEyes(Hand hand, const MoonBossEye& eye, int ticks) {
    if (ticks >= 2 * kSweepTicks) {
        eye.Narrow(0.07f);
        return;
    }
    const bool isFirstRound = ticks < kSweepTicks;
    eye.Widen(isFirstRound ? 0.02f : 0.05f, 0.75f);
    // Starts at the top, -90 degrees, and is at the right after 7 ticks. The remainder brings the
    // second round back to the top.
    const float around = ticks % kSweepTicks * MathHelper::TwoPi / kSweepTicks - MathHelper::PiOver2;
    // Scaling by the eye's size makes the path an ellipse, taller than wide: 45 degrees on the
    // circle becomes about 66 here.
    eye.angle() = (kEyeSize * Utils::ToRotationVector2(around)).ToRotation();
    // Ticks 28, 32 and so on up to 52, seven eyes in all.
    if (!isFirstRound && ticks % 4 == 0) {
        ScatterEye(hand, eye);
    }
}

void MakeSphere(Hand hand, int index) {
    const float side = hand.side();
    // Fans the spheres out: for the right hand, index 0 gives (-6.6, -15), steeply up and inwards,
    // and index 5 gives (11.4, -9), flatter and outwards.
    const Vector2 velocity = Vector2(side * 5 + side * (index - 3.5f) * 3, -8 + (index - 4.5f)) * 1.2f;
    Shoot(hand.npc, hand.npc.Center(), velocity,
          {.type = ProjectileID::PhantasmalSphere, .damage = 40, .knockBack = 1, .ai1 = ToFloat(hand.npc.whoAmI)});
}

void ThrowSpheres(const NPC& npc) {
    const Player& target = Main::player[Player::FindClosest(npc.position, npc.width, npc.height)];
    // Aimed from a point 350 above the hand, so the throw slants down: a player level with the
    // hand and 350 to the side gives 45 degrees. All spheres share this one heading and keep their
    // formation.
    const Vector2 heading = (target.Center() - (npc.Center() - Vector2(0, 350))).SafeNormalize({0, 1});
    ForEachHeldSphere(npc, [heading](Projectile& sphere) {
        sphere.velocity = heading * 12;
        sphere.ai[0] = -1;
        sphere.netUpdate = true;
        NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, sphere.whoAmI);
    });
}

/// Returns how far the eye shuts meanwhile.
double StringUpSpheres(Hand hand, const MoonBossEye& eye, int ticks) {
    // The hand waits at the shoulder until 30, strings up spheres until 210, brakes until 292,
    // throws and swings back until 300, and then rests at the shoulder again.
    constexpr int kFirst = 30;
    constexpr int kLast = 210;
    constexpr int kThrow = 292;
    constexpr int kBack = 300;
    NPC& npc = hand.npc;
    eye.Narrow(0.05f);
    if (ticks < kFirst || ticks >= kBack) {
        FlyTo(npc, hand.OnSphereLine(0), 8, 0.2f, Vector2::SmoothStep);
        return ticks < kFirst ? Closure::kOpen : Closure::kShut;
    }
    if (ticks < kLast) {
        const int made = ticks - kFirst;
        // Met at 0, 30 and so on up to 150, so the index runs from 0 to 5.
        if (made % 30 == 0 && Main::LogicHost()) {
            MakeSphere(hand, made / 30);
        }
        FlyTo(npc, hand.OnSphereLine(made / 180.0f), 20, 0.5f, Vector2::Lerp);
        return Closure::kNarrowed;
    }
    if (ticks < kThrow) {
        npc.velocity *= 0.9f;
        // These are goals, and the eye follows by 1 a tick: open at 281, it stands at 5 after tick
        // 286, at 10 after 291, and is fully shut after 302.
        return ticks < 282 ? Closure::kOpen : ticks < 287 ? Closure::kNarrowed : Closure::kNearlyShut;
    }
    if (ticks == kThrow && Main::LogicHost()) {
        ThrowSpheres(npc);
    }
    // The amount is already down to 0.27 at tick 292 and 0.03 at 299, so the hand is pulled back
    // sharply as the spheres leave.
    FlyTo(npc, hand.OnSphereLine((ticks - 270) / -30.0f + 1), 14, 0.1f, Vector2::Lerp);
    return Closure::kShut;
}

// Steers the hand and returns the closure to strive for; the caller does the moving of the lid.
double Attack(Hand hand, const MoonBossAttack& attack) {
    NPC& npc = hand.npc;
    const MoonBossEye eye{npc, kEyeSize};
    switch (attack.id) {
    case Idle:
        eye.Narrow(0.05f);
        Hover(hand);
        return Closure::kShut;
    case Eyes:
        ScatterEyes(hand, eye, attack.ticks);
        return Closure::kOpen;
    case Spheres:
        return StringUpSpheres(hand, eye, attack.ticks);
    default:
        if (attack.ticks == 0) {
            npc.TargetClosest(false);
            npc.netUpdate = true;
        }
        const Vector2 aim = eye.Track(20);
        eye.Widen(0.05f);
        eye.FireBolts(attack, aim, 30);
        return Closure::kOpen;
    }
}

/// It never leaves its place beside the core.
void StayInReach(Hand hand) {
    NPC& npc = hand.npc;
    const Vector2 inner = hand.Beside(330, 210);
    const Vector2 outer = hand.Beside(700, 60);
    const Vector2 next = npc.Center() + npc.velocity;
    // The left hand's outer X is the smaller one, hence Min and Max. Y needs neither, as 210 up is
    // above 60 up for both hands.
    const Vector2 allowed{Clamp(next.X, Min(inner.X, outer.X), Max(inner.X, outer.X)), Clamp(next.Y, inner.Y, outer.Y)};
    if (allowed != next) {
        // Takes the velocity off so that adding it lands on the border: at 690 out and moving 20
        // outwards, the next place would be 710, so the hand is set back to 680 and ends at 700.
        npc.SetCenter(allowed - npc.velocity);
    }
}

} // namespace

void AI_078_MoonBossHand(NPC& npc) {
    // Has to come before the attack tables are read further down.
    NPC::InitializeMoonLordAttacks();
    const NPC* core = MoonBossCoreOf(npc);
    if (core == nullptr) {
        Vanish(npc);
        return;
    }
    const Hand hand{npc, *core};
    npc.spriteDirection = ToInt(hand.side());
    // Two ticks before a closing eye reaches 21 and can no longer be hurt, whatever sticks in it
    // still deals its damage. The flag is the one from the last tick, as it is renewed only below.
    if (hand.eyeClosure() == 19 && !npc.dontTakeDamage) {
        npc.PopAllAttachedProjectilesAndTakeDamageForThem();
    }
    npc.dontTakeDamage = hand.eyeClosure() >= Closure::kShut;

    double closure = Closure::kOpen;
    if (hand.state() == kEyeIsLost) {
        npc.damage = 80;
        npc.dontTakeDamage = true;
        // Counts 0 to 31 and starts over; a negative count also goes back to 0.
        hand.socketTicks() = hand.socketTicks() + 1 >= 32 || hand.socketTicks() + 1 < 0 ? 0 : hand.socketTicks() + 1;
        Hover(hand);
    } else {
        // The core's ai[2] picks the set of plans, then 0 is the left hand and 1 the right. The
        // head takes 2 from the same set.
        const auto& plan = NPC::MoonLordAttacksArray[ToInt(core->ai[2])][npc.ai[2] == 0 ? 0 : 1];
        closure = Attack(hand, FollowPlan(npc, {plan[0].begin(), plan[0].end()}, {plan[1].begin(), plan[1].end()}));
    }
    StayInReach(hand);
    hand.eyeClosure() = Clamp(hand.eyeClosure() + SignOf(closure - hand.eyeClosure()), Closure::kOpen, Closure::kShut);
}

} // namespace sod
