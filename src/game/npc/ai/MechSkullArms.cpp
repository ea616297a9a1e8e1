// The four arms of the mechanical skull: a saw and a vice that strike, a cannon and a laser that shoot.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/GiantSkulls.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"

namespace sod {
namespace {

using Skulls::Arm;
using Skulls::Mode;

// A float because swings are counted in the arm's timer, which holds ticks in the resting phases.
constexpr float kSwingsInSeries = 5;

/// The phases of the two arms that strike. Only the vice sweeps; the saw hunts in place of winding up.
enum class Strike { Rest = 0, Rise = 1, Slam = 2, RestAgain = 3, WindUp = 4, Sweep = 5, Return = 99 };
/// The phases of the two that shoot.
enum class Gun { Beside = 0, OverTarget = 1 };

Strike StrikeOf(Arm arm) {
    return static_cast<Strike>(ToInt(arm.phase()));
}

// Writes the phase and nothing else. The vice counts its swings in the timer across Rise and Slam,
// or WindUp and Sweep, so that count has to survive this call.
void Set(Arm arm, Strike next) {
    arm.phase() = static_cast<float>(next);
}

/// Tells whether the arm still has a head.
bool IsAttached(Arm arm) {
    // The slot may have been taken by another NPC since the skull died, so being active is not
    // enough: it must also behave as a skull.
    const NPC& skull = arm.head().npc;
    if (skull.active && skull.aiStyle == NPCAIStyleID::MechSkullHead) {
        return true;
    }
    // Without a head the phase serves as a countdown. From 0 it gains 10 a tick and passes 50 on
    // the sixth, when the arm breaks off; a client doesn't wait. The callers must return on false,
    // since the phase no longer names a step of the attack.
    arm.phase() += 10;
    if (arm.phase() > 50 || Main::LogicClient()) {
        Skulls::BreakOff(arm.npc);
    }
    return false;
}

/// Heads for home from far away, whatever it was doing.
void KeepNearShoulder(Arm arm) {
    // The two limits lie apart so that the arm doesn't flicker between phases. It turns back
    // beyond 800 and is released under 400; at 600 it goes on with whatever it was doing.
    const float distance = arm.ToPlace(200, 230).Length();
    if (StrikeOf(arm) == Strike::Return) {
        if (distance < 400) {
            Set(arm, Strike::Rest);
        }
    } else if (distance > 800) {
        Set(arm, Strike::Return);
    }
}

void Return(Arm arm) {
    NPC& npc = arm.npc;
    const NPC& skull = arm.head().npc;
    // Steers at the skull itself, not at the shoulder. KeepNearShoulder ends this phase.
    PushAxis(npc.velocity.Y, SignOf(skull.position.Y - npc.position.Y), {0.1f, 8});
    PushAxis(npc.velocity.X, SignOf(skull.Center().X - npc.Center().X), {0.5f, 12});
}

void Launch(Arm arm, Strike next, float speed) {
    NPC& npc = arm.npc;
    // The target is chosen first because the velocity is aimed at it. Slam and Sweep don't steer,
    // so this one velocity carries the arm through the whole stroke.
    npc.TargetClosest();
    Set(arm, next);
    npc.velocity = WithLength(ToTarget(npc), speed);
    npc.netUpdate = true;
}

bool HasPassedBelow(const NPC& npc) {
    // A stroke that goes upward counts as over at once. Without that, an arm launched at a target
    // above it would never get below and would fly on.
    return npc.position.Y > npc.TargetPlayer().position.Y || npc.velocity.Y < 0;
}

/// Which way to go to get between two bounds, which are distances.
int Toward(float lowest, float highest) {
    // Both bounds are signed distances to the edges of a zone, and 0 means inside it. RestSaw
    // passes below + 260 and below + 320: an arm 300 under the skull gives -40 and 20, so no push;
    // one 350 under gives -90 and -30, so -1, which is up.
    return highest < 0 ? -1 : lowest > 0 ? 1 : 0;
}

/// How an arm steers toward a velocity along one axis.
struct Chase {
    float step;
    float friction;
};

void ChaseAxis(float& speed, float wanted, Chase chase) {
    // Friction applies only when the speed has to shrink or turn round, so braking is quicker than
    // gaining speed. The second test sees the result of the first and can take back an overshoot:
    // with step 0.05 and friction 0.97, 1.02 against a wanted 1 drops to 0.939 and then rises to
    // 0.989.
    if (speed > wanted) {
        speed = (speed > 0 ? speed * chase.friction : speed) - chase.step;
    }
    if (speed < wanted) {
        speed = (speed < 0 ? speed * chase.friction : speed) + chase.step;
    }
}

void FallLimp(NPC& npc) {
    // A pull of 0.1 a tick, up to a falling speed of 16.
    npc.velocity.Y = Min(npc.velocity.Y + 0.1f, 16);
}

void RestartAfter(Arm arm, float ticks) {
    if (++arm.timer() >= ticks) {
        arm.Enter(static_cast<float>(Strike::Rest));
    }
}

void HuntAsSaw(NPC& npc) {
    const Vector2 wanted = WithLength(ToTarget(npc), 7);
    ChaseAxis(npc.velocity.X, wanted.X, {0.05f, 0.97f});
    ChaseAxis(npc.velocity.Y, wanted.Y, {0.05f, 0.97f});
}

void RestSaw(Arm arm) {
    NPC& npc = arm.npc;
    const NPC& skull = arm.head().npc;
    arm.LeaveWithHead();
    if (arm.head().mode() == Mode::Hover) {
        if (++arm.timer() >= 300) {
            // Rest and RestAgain share this code, and adding one leads each to its own follower: 0
            // to Rise, 3 to WindUp.
            arm.Enter(arm.phase() + 1);
        }
        const float below = skull.position.Y - npc.position.Y;
        const float aside = skull.Center().X - npc.Center().X;
        // Holds the saw 260 to 320 below the skull and up to 250 to the left of it.
        PushAxis(npc.velocity.Y, Toward(below + 260, below + 320), {0.04f, 3});
        PushAxis(npc.velocity.X, Toward(aside - 250, aside), {0.3f, 12});
    } else {
        // While the skull isn't hovering, the saw hunts by itself. The phase stays a resting one,
        // and after 600 ticks it goes back to the first.
        npc.TargetClosest();
        if (npc.TargetPlayer().dead) {
            FallLimp(npc);
        } else {
            HuntAsSaw(npc);
        }
        RestartAfter(arm, 600);
    }
    arm.HangFromShoulder();
}

void RaiseSaw(Arm arm) {
    NPC& npc = arm.npc;
    arm.HangFromShoulder();
    // Sideways motion fades by a twentieth a tick while the arm climbs ever faster, up to 8. At
    // 200 above the skull it strikes.
    npc.velocity = {npc.velocity.X * 0.95f, Max(npc.velocity.Y - 0.1f, -8)};
    if (npc.position.Y < arm.head().npc.position.Y - 200) {
        Launch(arm, Strike::Slam, 22);
    }
}

void Lunge(NPC& npc) {
    // Glides until it has almost stopped, then darts at the target anew. A dart of 12 along one
    // axis falls below 2 after 59 ticks of friction.
    if (Abs(npc.velocity.X) + Abs(npc.velocity.Y) >= 2) {
        npc.velocity *= 0.97f;
    } else {
        npc.velocity = WithLength(ToTarget(npc), 12);
        npc.netUpdate = true;
    }
}

void RestVice(Arm arm) {
    NPC& npc = arm.npc;
    const NPC& skull = arm.head().npc;
    arm.LeaveWithHead();
    if (arm.head().mode() == Mode::Hover) {
        if (++arm.timer() >= 600) {
            arm.Enter(arm.phase() + 1);
        }
        const float below = skull.position.Y - npc.position.Y;
        const float aside = skull.Center().X - npc.Center().X;
        PushAxis(npc.velocity.Y, Toward(below + 230, below + 300), {0.1f, 3});
        // Holds the vice up to 250 to the right of the skull, the mirror of the saw. The push back
        // to the left is the stronger one.
        const int side = Toward(aside, aside + 250);
        PushAxis(npc.velocity.X, side, side < 0 ? AxisPush{0.3f, 9, 0.94f} : AxisPush{0.2f, 8, 0.94f});
    } else {
        npc.TargetClosest();
        if (npc.TargetPlayer().dead) {
            FallLimp(npc);
        } else {
            Lunge(npc);
            // Counted only while the target lives, so a dead target holds up the restart; the saw
            // counts on in either case.
            RestartAfter(arm, 600);
        }
    }
    arm.HangFromShoulder();
}

void RaiseVice(Arm arm) {
    NPC& npc = arm.npc;
    const NPC& skull = arm.head().npc;
    // Any fall is braked before the climb, which gains 0.5 a tick up to a speed of 9.
    if (npc.velocity.Y > 0) {
        npc.velocity.Y *= 0.9f;
    }
    arm.HangFromShoulder(280);
    // A sixth of the skull's speed is mixed in each tick and 0.5 added, so the arm drifts to the
    // right of it. The speed settles at 3 more than the skull's: with the skull at rest, 3 * 5 / 6
    // + 0.5 is 3 again.
    npc.velocity = {(npc.velocity.X * 5 + skull.velocity.X) / 6 + 0.5f, Max(npc.velocity.Y - 0.5f, -9)};
    if (npc.position.Y < skull.position.Y - 280) {
        Launch(arm, Strike::Slam, 20);
    }
}

/// Goes back for another swing, until the series is over.
void EndSwing(Arm arm, Strike again, Strike after) {
    // Here the timer counts swings. The first four go to the phase in `again`; the fifth clears
    // the count, so that the rest which follows starts from zero, and moves on to `after`.
    if (++arm.timer() >= kSwingsInSeries) {
        arm.timer() = 0;
        Set(arm, after);
    } else {
        Set(arm, again);
    }
}

void WindUp(Arm arm) {
    NPC& npc = arm.npc;
    const NPC& skull = arm.head().npc;
    arm.HangFromShoulder();
    // Backs off to the right, gaining 0.5 a tick up to 12, while its height follows the skull's
    // motion. Once 500 to the side it has room for the sweep.
    npc.velocity = {Min(npc.velocity.X + 0.5f, 12), (npc.velocity.Y * 5 + skull.velocity.Y) / 6};
    if (Abs(npc.Center().X - skull.Center().X) > 500) {
        Launch(arm, Strike::Sweep, 17);
    }
}

/// One of the arms that shoot.
struct Weapon {
    Shot shot;
    /// Ticks from one shot to the next.
    float interval;
    // Pixels per tick.
    float speed;
    /// The share of a pixel by which each shot may stray.
    float spread;
    /// How far along its way it starts.
    float lead;
};

// The first of each pair is used at the skull's side, the second while the gun is over its target,
// where the interval is much shorter.
constexpr Weapon kBombs{{.type = ProjectileID::BombZirarozodUdore, .damage = 0}, 140, 12, 0.01f, 4};
constexpr Weapon kBarrage{{.type = ProjectileID::BombZirarozodUdore, .damage = 0}, 40, 10, 0.01f, 4};
constexpr Weapon kLaser{{.type = ProjectileID::DeathLaser, .damage = 25}, 200, 8, 0.05f, 8};
constexpr Weapon kVolley{{.type = ProjectileID::DeathLaser, .damage = 25}, 80, 10, 0.05f, 8};

void Fire(NPC& npc, const Weapon& weapon, Vector2 aim) {
    float& charge = npc.localAI[0];
    // On clients the charge isn't counted here. A shot leaves on the first tick above the
    // interval: with kBombs the 141st, or the 47th while GuardHead adds 2 to the 1 of this line.
    if (!Main::LogicHost() || ++charge <= weapon.interval) {
        return;
    }
    charge = 0;
    const Vector2 velocity = WithLength(aim, weapon.speed) + RandomOffset(40) * weapon.spread;
    // The shot starts some ticks ahead on its own path: 12 * 4, so about 48 pixels out for a bomb.
    Shoot(npc, npc.Center() + velocity * weapon.lead, velocity, weapon.shot);
}

void AimAtTarget(NPC& npc) {
    npc.TargetClosest();
    // The quarter turn makes zero stand for an arm that points straight down, since that direction
    // has an angle of a quarter turn.
    npc.rotation = ToTarget(npc).ToRotation() - Skulls::kQuarterTurn;
}

void SwitchGun(Arm arm, float ticks, Gun next) {
    if (++arm.timer() >= ticks) {
        arm.Enter(static_cast<float>(next));
        // The cannon starts each phase with an empty charge. The laser carries its charge over to
        // its target and is emptied only on the way back.
        if (arm.npc.type == NPCID::PrimeCannon || next == Gun::Beside) {
            arm.npc.localAI[0] = 0;
        }
    }
}

/// While its head is busy, a gun draws close to it and fires faster.
void GuardHead(Arm arm, float haste) {
    NPC& npc = arm.npc;
    const Vector2 way = arm.ToPlace(120, -100);
    // Comes on top of the one that Fire adds. SwitchGun isn't called in this state, so the time at
    // the skull's side stands still until the skull hovers again.
    npc.localAI[0] += haste;
    PushAxis(npc.velocity.Y, SignOf(way.Y + npc.height / 2), {0.07f, 6});
    PushAxis(npc.velocity.X, SignOf(way.X), {0.1f, 8});
}

void HoldCannon(Arm arm) {
    NPC& npc = arm.npc;
    const NPC& skull = arm.head().npc;
    arm.LeaveWithHead();
    if (arm.head().mode() == Mode::Hover) {
        SwitchGun(arm, 1100, Gun::OverTarget);
        const float aside = skull.Center().X - npc.Center().X;
        PushAxis(npc.velocity.Y, SignOf(skull.position.Y - 150 - npc.position.Y), {0.04f, 3});
        // Stays 160 to 200 to the right of the skull, about 150 above it.
        PushAxis(npc.velocity.X, Toward(aside + 160, aside + 200), {0.2f, 8});
    } else {
        GuardHead(arm, 2);
    }
    arm.HangFromShoulder();
    // Bombs are thrown away from the shoulder place, wherever the target is.
    Fire(npc, kBombs, -arm.ToPlace(200, 230));
}

void HoldLaser(Arm arm) {
    NPC& npc = arm.npc;
    arm.LeaveWithHead();
    if (arm.head().mode() == Mode::Hover) {
        SwitchGun(arm, 800, Gun::OverTarget);
        const Vector2 way = arm.ToPlace(180, -100);
        PushAxis(npc.velocity.Y, SignOf(way.Y + npc.height / 2), {0.1f, 3});
        PushAxis(npc.velocity.X, SignOf(way.X), {0.14f, 8});
    } else {
        GuardHead(arm, 3);
    }
    AimAtTarget(npc);
    Fire(npc, kLaser, ToTarget(npc));
}

void MoveOver(NPC& npc, Vector2 place, float speed, Vector2 step) {
    const Vector2 wanted = WithLength(place - npc.Center(), speed);
    ChaseAxis(npc.velocity.X, wanted.X, {step.X, 0.9f});
    ChaseAxis(npc.velocity.Y, wanted.Y, {step.Y, 0.9f});
}

} // namespace

void AI_033_MechSkullSaw(NPC& npc) {
    const Arm arm{npc};
    npc.spriteDirection = -ToInt(arm.side());
    // Runs before the phase is read, so that a call home takes effect in the same tick and breaks
    // off any stroke.
    KeepNearShoulder(arm);
    if (!IsAttached(arm)) {
        return;
    }

    switch (StrikeOf(arm)) {
    case Strike::Rest:
    case Strike::RestAgain:
        RestSaw(arm);
        break;
    case Strike::Rise:
        RaiseSaw(arm);
        break;
    case Strike::Slam:
        // One slam, then the second rest, which leads to the hunt of WindUp and from there back to
        // the first rest.
        if (HasPassedBelow(npc)) {
            Set(arm, Strike::RestAgain);
        }
        break;
    case Strike::WindUp:
        npc.TargetClosest();
        HuntAsSaw(npc);
        RestartAfter(arm, 600);
        arm.HangFromShoulder();
        break;
    // The saw never enters this phase, since its hunt goes straight back to Rest.
    case Strike::Sweep:
        break;
    case Strike::Return:
        Return(arm);
        break;
    }
}

void AI_034_MechSkullVice(NPC& npc) {
    const Arm arm{npc};
    npc.spriteDirection = -ToInt(arm.side());
    KeepNearShoulder(arm);
    if (!IsAttached(arm)) {
        return;
    }

    switch (StrikeOf(arm)) {
    case Strike::Rest:
    case Strike::RestAgain:
        RestVice(arm);
        break;
    case Strike::Rise:
        RaiseVice(arm);
        break;
    case Strike::Slam:
        // The vice strikes five times from above before RestAgain, then sweeps five times before
        // Rest.
        if (HasPassedBelow(npc)) {
            EndSwing(arm, Strike::Rise, Strike::RestAgain);
        }
        break;
    case Strike::WindUp:
        WindUp(arm);
        break;
    case Strike::Sweep:
        // The sweep is over once the arm is more than 100 to the left of the target.
        if (ToTarget(npc).X > 100) {
            EndSwing(arm, Strike::WindUp, Strike::Rest);
        }
        break;
    case Strike::Return:
        Return(arm);
        break;
    }
}

void AI_035_MechSkullCannon(NPC& npc) {
    const Arm arm{npc};
    npc.spriteDirection = -ToInt(arm.side());
    if (!IsAttached(arm)) {
        return;
    }
    // The timer leads to the other phase after 1100 ticks at the side, and back after 300 over the
    // target.
    if (arm.phase() == 0) {
        HoldCannon(arm);
        return;
    }
    SwitchGun(arm, 300, Gun::Beside);
    // Keeps in the skull's column, 80 above the target's middle.
    MoveOver(npc, {arm.head().npc.Center().X, npc.TargetPlayer().Center().Y - 80}, 6, {0.04f, 0.08f});
    AimAtTarget(npc);
    Fire(npc, kBarrage, ToTarget(npc));
}

void AI_036_MechSkullLaser(NPC& npc) {
    const Arm arm{npc};
    npc.spriteDirection = -ToInt(arm.side());
    if (!IsAttached(arm)) {
        return;
    }
    if (arm.phase() == 0) {
        HoldLaser(arm);
        return;
    }
    SwitchGun(arm, 200, Gun::Beside);
    // Takes its place 350 to the left of the target and slightly above it. This lasts 200 ticks,
    // after 800 at the skull's side.
    MoveOver(npc, npc.TargetPlayer().Center() - Vector2(350, 20), 7, {0.1f, 0.03f});
    AimAtTarget(npc);
    Fire(npc, kVolley, ToTarget(npc));
}

} // namespace sod
