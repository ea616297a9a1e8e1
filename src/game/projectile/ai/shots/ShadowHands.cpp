// Hands of shadow that reach for someone from any side, each in one of four ways.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod {
namespace {

// Chooses how a shadow hand sets out and then steers it on each step. RandomizeInsanityShadowFor
// picks one of four motions at random and writes the spawn position, the velocity and the starting
// counter; AI_187_ShadowHand reads that counter back from `ai[0]` through ProgressOf, which yields
// both the motion and how far it has come. The two sides agree only through the table of spans, so
// both must go on reading it. `ai[1]` carries the heading of a Lunge or the turn per step of a
// Curve, and `localAI[1]` holds the slot of the hand's sound.
enum class Motion { Drift, Swipe, Lunge, Curve };

/// The first value of the counter in `ai[0]` also says how a hand moves.
struct MotionSpan {
    float first;
    float steps;
};

// Rows stand in the order of Motion, because SpanOf indexes them by its value. Each `first` is the
// previous `first` plus its `steps`, so a counter of 310 lies in the third row and means 10 steps
// into a Lunge. Changing one length means shifting the rows after it.
constexpr MotionSpan kSpans[] = {{0, 180}, {180, 120}, {300, 90}, {390, 90}};

constexpr MotionSpan SpanOf(Motion motion) {
    return kSpans[static_cast<int>(motion)];
}

/// How a hand sets out. Hostile ones aim at where their target is going.
struct Reach {
    float distance;
    float slowSpeed;
    float curveSpeed;
    // Steps of the target's velocity added to the aim point of a Drift. A Curve leads by
    // `curveSteps` instead, and the other two aim at the present centre.
    float lead;
    int curveSteps;
    float swipeDistance;
};

constexpr Reach kHostile{200, 4, 8, 30, 60, 200};
constexpr Reach kFriendly{100, 2, 3, 0, 30, 50};

} // namespace

void Projectile::RandomizeInsanityShadowFor(const Entity& targetEntity, bool isHostile, Vector2& spawnPosition,
                                            Vector2& spawnVelocity, float& ai0, float& ai1) {
    const Reach& reach = isHostile ? kHostile : kFriendly;
    const Vector2 center = targetEntity.Center();
    float side = Main::rand().Next(2) * 2 - 1;
    const Motion motion = static_cast<Motion>(Main::rand().Next(4));
    const double tilt = ToDouble(Main::rand().NextFloatDirection()) * std::numbers::pi / 8;
    // Makes a hostile Drift meet its target head on. A target running right turns a side of 1 into
    // -1, so the hand starts 200 ahead of it and flies left. A target with no sideways speed keeps
    // the random side.
    if (isHostile && targetEntity.velocity.X * side > 0) {
        side = -side;
    }

    ai0 = SpanOf(motion).first;
    ai1 = 0;
    if (motion == Motion::Drift) {
        // Sets the starting speed, which comes out the same for both kinds: 200 / 40 and 100 / 20
        // are both 5. The drag in the AI makes the real trip longer than this count.
        const float steps = isHostile ? 40 : 20;
        // Offset and velocity get the same tilt, so the hand still heads straight through the aim
        // point.
        spawnPosition =
            center + targetEntity.velocity * reach.lead + Vector2(-reach.distance * side, 0).RotatedBy(tilt);
        spawnVelocity = Vector2(reach.distance * side / steps, 0).RotatedBy(tilt);
        return;
    }
    const float angle = Main::rand().NextFloat() * MathHelper::TwoPi;
    const Vector2 heading = Utils::ToRotationVector2(angle);
    if (motion == Motion::Curve) {
        // A quarter turn spread over the path, scaled and signed by the random factor: the base is
        // 1.5 degrees a step for hostile hands and 3 for friendly ones.
        ai1 = MathHelper::PiOver2 / reach.curveSteps * Main::rand().NextFloatDirection();
        // Runs the path backwards from where the target will be.
        spawnPosition = center + targetEntity.velocity * ToFloat(reach.curveSteps);
        spawnVelocity = heading * reach.curveSpeed;
        // Subtracts first and turns back afterwards, the mirror of the AI, which turns the
        // velocity by `ai[1]` at the start of a step. Swapping the two lines would make the hand
        // miss the point it was aimed at.
        for (int step = 0; step < reach.curveSteps; ++step) {
            spawnPosition -= spawnVelocity;
            spawnVelocity = spawnVelocity.RotatedBy(ToDouble(-ai1));
        }
        return;
    }
    const bool isSwipe = motion == Motion::Swipe;
    spawnPosition = center - heading * (isSwipe ? reach.swipeDistance : reach.distance);
    spawnVelocity = heading * reach.slowSpeed;
    ai1 = isSwipe ? angle - MathHelper::PiOver2 : angle;
}

namespace ProjectileAI {
namespace {

struct Progress {
    Motion motion = Motion::Drift;
    float steps;
    float length = SpanOf(Motion::Drift).steps;
};

Progress ProgressOf(const Projectile& hand) {
    const float counter = hand.ai[0];
    for (const Motion motion : {Motion::Swipe, Motion::Lunge, Motion::Curve}) {
        const MotionSpan span = SpanOf(motion);
        if (counter >= span.first && counter < span.first + span.steps) {
            return {motion, counter - span.first, span.steps};
        }
    }
    // Drift is also the fallback for a counter beyond the table. From 480 on, `steps` exceeds
    // Drift's length of 180, so the AI kills the hand.
    return {.steps = counter};
}

void CarrySound(Projectile& hand, bool begins) {
    float& slot = hand.localAI[1];
    if (begins) {
        slot = SoundEngine::PlayTrackedSound(SoundID::Siege_GhastlyGlaiveImpactGhost, hand.Center()).ToFloat();
    }
    // The slot is looked up afresh each step. Once the sound has ended, Invalid replaces the old
    // id, so later steps don't ask for it again.
    if (ActiveSound* sound = SoundEngine::GetActiveSound(SlotId::FromFloat(slot))) {
        sound->Position = hand.Center();
    } else {
        slot = SlotId::Invalid.ToFloat();
    }
}

/// Rises from 0 to 1 and falls back to 0 over the given shares of the motion.
float Swell(float share, float riseFrom, float riseTo, float fallFrom, float fallTo) {
    return Utils::Remap(share, riseFrom, riseTo, 0, 1) * Utils::Remap(share, fallFrom, fallTo, 1, 0);
}

/// Winds back a little and then sweeps round a point behind the hand.
void Swipe(Projectile& hand, float share) {
    constexpr float kArm = 70;
    constexpr float kTurn = MathHelper::Pi / 60;
    hand.direction = hand.spriteDirection = hand.velocity.X > 0 ? 1 : -1;
    // Slowing stops at a speed of 0.1, so the velocity keeps a sign from which the facing can be
    // read.
    if (hand.velocity.Length() > 0.1f) {
        hand.velocity *= 0.95f;
    }
    // Reads the rotation at the moment of the call. The first call finds the pivot with the old
    // angle and the second places the hand with the new one, so it stays 70 from the pivot.
    const auto arm = [&] { return Utils::ToRotationVector2(hand.rotation) * ToFloat(hand.direction) * kArm; };
    const Vector2 pivot = hand.Center() - arm();
    // Positive values wind back and negative ones sweep. At share 0.45, step 54, the turn is 0.75,
    // or 2.25 degrees back; at share 0.55 it is -7.2, or 21.6 degrees forward in one step.
    const float turn = Swell(share, 0.3f, 0.5f, 0.45f, 0.5f) - 8 * Swell(share, 0.5f, 0.55f, 0.5f, 1);
    hand.rotation = MathHelper::WrapAngle(hand.rotation - turn * kTurn * hand.direction);
    hand.SetCenter(pivot + arm());
}

} // namespace

void AI_187_ShadowHand(Projectile& projectile) {
    const Progress progress = ProgressOf(projectile);
    CarrySound(projectile, progress.steps == 0);
    projectile.alpha =
        progress.steps > progress.length - 15 ? Min(projectile.alpha + 25, 255) : Max(projectile.alpha - 25, 50);
    // Ends a motion one step early so that the counter can't run into the next row: a Drift dies
    // at 179, since 180 would read as a fresh Swipe.
    if (progress.steps >= progress.length - 1) {
        projectile.Kill();
        return;
    }

    const float share = progress.steps / progress.length;
    switch (progress.motion) {
    case Motion::Drift:
        projectile.velocity *= 0.98f;
        break;
    case Motion::Swipe:
        Swipe(projectile, share);
        break;
    case Motion::Lunge:
        // Creeps, then strikes: the speed sinks from 2 towards 0, peaks near 8 at share 0.4, which
        // is step 36, and dies away again. The extra 0.01 keeps a direction in the velocity for
        // the rotation below.
        projectile.velocity = Utils::ToRotationVector2(projectile.ai[1]) *
                              (2 * Utils::Remap(share, 0, 0.4f, 1, 0) + 8 * Swell(share, 0.3f, 0.4f, 0.4f, 1) + 0.01f);
        break;
    case Motion::Curve:
        projectile.velocity = projectile.velocity.RotatedBy(ToDouble(projectile.ai[1]));
        break;
    }
    // Swipe sets its own facing and rotation, and taking them from the velocity here would undo
    // its sweep.
    if (progress.motion != Motion::Swipe) {
        projectile.direction = projectile.spriteDirection = projectile.velocity.X > 0 ? 1 : -1;
        projectile.rotation =
            projectile.velocity.ToRotation() + (projectile.spriteDirection == -1 ? MathHelper::Pi : 0);
    }
    ++projectile.ai[0];
}

} // namespace ProjectileAI
} // namespace sod
