// A ball on a chain: spun while the button is held, thrown on release, then hauled back or dropped.

#include "game/projectile/ai/flail/Flail.h"

#include "content/ids/ProjectileSets.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/View.h"

namespace sod::ProjectileAI {
namespace {

/// Speeds are pixels a step, before the owner's melee speed.
struct FlailKind {
    float launchSpeed = 24;
    // The throw turns back on the step after this many: with 10, the counts 0 to 9 fly on and the
    // eleventh call of FlyOut ends the phase.
    int launchSteps = 10;
    float returnSpeed = 16;
    float haulSpeed = 48;
    int spinningHitCooldown = 15;
};

// Each row fills FlailKind in the order of its fields, so reordering the fields would change the
// table. {14, 15, 10, 15, 15} is launch speed 14 for 15 steps, return 10, haul 15 and cooldown 15.
constexpr auto kKinds = ProjectileID::Sets::Factory.CreateGroupedSet<FlailKind>(
    {}, {
            {{14, 15, 10, 15, 15}, {ProjectileID::BallOHurt}},
            {{16, 15, 12, 16, 15}, {ProjectileID::BlueMoon}},
            {{17, 15, 14, 18, 15}, {ProjectileID::Sunfury}},
            {{21, 13, 20, 24, 12}, {ProjectileID::TheDaoofPow}},
            {{15, 15, 11, 16, 15}, {ProjectileID::TheMeatball}},
            {{23, 13, 16, 48, 12}, {ProjectileID::FlowerPow}},
            {{22, 13, 22, 26, 12}, {ProjectileID::DripplerFlail}},
            {{12, 13, 8, 13, 15}, {ProjectileID::Mace, ProjectileID::FlamingMace}},
        });

/// A flail in its owner's hand during one step.
struct Swing : Flail {
    // A reference, like the ball, so a const Swing still lets the steps change the player.
    Player& owner;
    const FlailKind& kind;
    /// Scales every speed.
    float haste;

    Vector2 hand() const { return owner.MountedCenter(); }
    float chainLength() const { return ball.Distance(hand()); }
    Vector2 homeward() const { return WithLength(hand() - ball.Center(), 1); }
    float launchSpeed() const { return kind.launchSpeed * haste; }
    void FaceBall() const { owner.ChangeDir(owner.Center().X < ball.Center().X ? 1 : -1); }
};

// The 900 pixel limit lies beyond the 800 at which FlyOut ends a throw, which leaves the ball room
// to turn back. The open map concerns the local screen, so it counts only where the ball is owned.
bool MustLetGo(const Projectile& ball, const Player& owner) {
    return !owner.active || owner.dead || owner.noItems || owner.CCed() || ball.Distance(owner.Center()) > 900 ||
           (IsOwnedHere(ball) && Main::mapFullscreen());
}

void Throw(const Swing& swing, Vector2 aim) {
    swing.Enter(FlailPhase::Thrown);
    // The owner's motion adds to the throw: at haste 1, a launch speed of 14 to the right by an
    // owner moving at 3 gives 17.
    swing.ball.velocity = aim * swing.launchSpeed() + swing.owner.velocity;
    swing.ball.SetCenter(swing.hand());
    // Clears the rests left by the spin, so a creature that the spinning ball just struck can be
    // struck by the throw at once.
    swing.ball.localNPCImmunity.Reset();
}

void Spin(const Swing& swing) {
    constexpr float kRadius = 30;
    // Ten pi, or five turns a second: at 60 steps a second, a turn takes 12 steps.
    constexpr float kRadiansPerSecond = 31.415928f;
    Projectile& ball = swing.ball;
    Player& owner = swing.owner;

    // Mouse and button are read only where the ball is owned. Elsewhere the ball goes on spinning
    // until the phase set by Throw arrives.
    if (IsOwnedHere(ball)) {
        const Vector2 aim = (Main::MouseWorld() - swing.hand()).SafeNormalize({owner.direction, 0});
        owner.ChangeDir(aim.X > 0 ? 1 : -1);
        if (!owner.channel) {
            Throw(swing, aim);
            // Leaves before the orbit below, which would overwrite the center and velocity that
            // Throw has just set.
            return;
        }
    }

    const float angle = ++swing.spinSteps() / 60 * kRadiansPerSecond * owner.direction;
    // The starting arm (1, 1) is 1.41 long, so the ball reaches about 42 pixels sideways for a
    // radius of 30.
    Vector2 offset = Vector2(owner.direction, owner.direction).RotatedBy(ToDouble(angle));
    // The lower half of the circle is flattened, to keep the ball off the ground.
    offset.Y *= offset.Y * owner.gravDir > 0 ? 0.4f : 0.8f;
    ball.SetCenter(swing.hand() + offset * kRadius);
    // The circle places the ball outright, and a leftover velocity would carry it off the circle.
    ball.velocity = Vector2::Zero;
    // Overrides the cooldown that AI_015_Flails sets before each Move. The other phases leave that
    // default in place.
    ball.localNPCHitCooldown = swing.kind.spinningHitCooldown;
}

void Drop(const Swing& swing) {
    swing.Enter(FlailPhase::Dropped);
    swing.ball.velocity *= 0.2f;
}

void FlyOut(const Swing& swing) {
    Projectile& ball = swing.ball;
    const bool spent = swing.phaseSteps()++ >= swing.kind.launchSteps || swing.chainLength() >= 800;
    // Tested before `spent`, so a press on the last step of the flight still drops the ball.
    if (swing.owner.controlUseItem) {
        Drop(swing);
    } else {
        if (spent) {
            swing.Enter(FlailPhase::Returning);
            ball.velocity *= 0.3f;
        }
        swing.FaceBall();
    }

    // The phase has just changed if it is no longer Thrown, so the extra ball leaves once, at the
    // turn or the drop, and with the velocity already cut down.
    if (swing.phase() != FlailPhase::Thrown && ball.type == ProjectileID::DripplerFlail && IsOwnedHere(ball)) {
        Spawn(ball, {ProjectileID::DripplerFlailExtraBall, ball.velocity, ball.damage, ball.knockBack});
    }
}

void PullHome(const Swing& swing, float speed, float acceleration) {
    // Drag comes first, then a bounded change: at haste 1 with acceleration 3, a ball leaving at
    // 10 slows to 9.8 and then 6.8. `speed` arrives with haste included, but the acceleration does
    // not.
    swing.ball.velocity =
        (swing.ball.velocity * 0.98f).MoveTowards(swing.homeward() * speed, acceleration * swing.haste);
}

Step Return(const Swing& swing) {
    const float speed = swing.kind.returnSpeed * swing.haste;
    // Within one step's travel counts as caught, since another full step would carry the ball past
    // the hand.
    if (swing.chainLength() <= speed) {
        return KillAndEnd(swing.ball);
    }

    if (swing.owner.controlUseItem) {
        Drop(swing);
    } else {
        PullHome(swing, speed, 3);
        swing.FaceBall();
    }
    return Step::Continues;
}

Step HaulIn(const Swing& swing) {
    Projectile& ball = swing.ball;
    const float speed = swing.kind.haulSpeed * swing.haste;
    // Hauling ignores tiles, so a snagged ball comes free. Nothing turns this back on, as the
    // phase ends with the ball's removal.
    ball.tileCollide = false;
    if (swing.chainLength() <= speed) {
        return KillAndEnd(ball);
    }

    PullHome(swing, speed, 6);
    // Looks one step ahead: 20 pixels from the hand at 25 towards it, the rest of the way is -5,
    // and the ball is caught now instead of swinging past.
    const bool overshoots = Vector2::Dot(swing.hand() - (ball.Center() + ball.velocity), swing.homeward()) < 0;
    if (overshoots) {
        return KillAndEnd(ball);
    }
    swing.FaceBall();
    return Step::Continues;
}

void Sink(const Swing& swing, float gravity) {
    swing.ball.velocity.X *= 0.95f;
    swing.ball.velocity.Y += gravity;
    swing.FaceBall();
}

void Rebound(const Swing& swing) {
    // Slam keeps the clock of the throw running. A throw that hit at count 6 sinks for 9 more
    // steps, 6 to 14, and then counts as dropped.
    if (swing.phaseSteps()++ >= 15) {
        swing.Enter(FlailPhase::Dropped);
    } else {
        Sink(swing, 0.6f);
    }
}

void LieDropped(const Swing& swing) {
    // Length of a full throw plus 160 pixels: 15 steps at 14 allow a chain of 370 at haste 1.
    const float slack = swing.kind.launchSteps * swing.launchSpeed() + 160;
    if (!swing.owner.controlUseItem || swing.chainLength() > slack) {
        swing.Enter(FlailPhase::HauledIn);
    } else {
        Sink(swing, swing.ball.shimmerWet ? 0 : 0.8f);
    }
}

// Runs one phase a step, so a phase entered here acts from the next step on. Only Return and
// HaulIn can end the ball.
Step Move(const Swing& swing) {
    switch (swing.phase()) {
    case FlailPhase::Spinning:
        Spin(swing);
        break;
    case FlailPhase::Thrown:
        FlyOut(swing);
        break;
    case FlailPhase::Returning:
        return Return(swing);
    case FlailPhase::HauledIn:
        return HaulIn(swing);
    case FlailPhase::Rebounding:
        Rebound(swing);
        break;
    case FlailPhase::Dropped:
        LieDropped(swing);
        break;
    case FlailPhase::Unused:
        break;
    }
    return Step::Continues;
}

/// A petal leaves every 20 steps; without a target the flower looks again after 3.
void ShootPetal(Flail flower) {
    const Projectile& ball = flower.ball;
    if (++flower.petalClock() < 20) {
        return;
    }

    const int prey = FindPrey(ball, {.range = 600});
    flower.petalClock() = prey < 0 ? 17 : 0;
    if (prey >= 0) {
        const Vector2 velocity = WithLength(Main::npc[prey].Center() - ball.Center(), 14);
        Spawn(ball, {ProjectileID::FlowerPowPetal, velocity, ToInt(ball.damage / 1.5f), ball.knockBack * 0.5f});
    }
}

void Turn(const Swing& swing) {
    Projectile& ball = swing.ball;
    ball.direction = ball.spriteDirection = ball.velocity.X > 0 ? 1 : -1;
    if (ball.type == ProjectileID::FlowerPow) {
        ball.rotation += ManhattanLength(ball.velocity) * 0.01f * ball.direction;
        if (swing.phase() == FlailPhase::Spinning) {
            // The spin sets the velocity to zero, which leaves the term above without effect, so
            // 24 degrees a step are added here.
            ball.rotation += swing.owner.direction * MathHelper::TwoPi / 15;
        }
    } else if (ball.velocity.Length() > 1) {
        PointAlongFlight(ball, ball.velocity.X * 0.1f);
    } else {
        ball.rotation += ball.velocity.X * 0.1f;
    }
}

void PoseOwner(const Swing& swing) {
    const Vector2 chain = swing.ball.Center() - swing.hand();
    swing.owner.heldProj = swing.ball.whoAmI;
    swing.owner.SetDummyItemTime(2);
    // Half a turn is added for a chain to the left: straight left is pi, and pi more wraps to 0,
    // the same as straight right.
    swing.owner.itemRotation = MathHelper::WrapAngle(chain.ToRotation() + (chain.X < 0 ? MathHelper::Pi : 0));
}

} // namespace

void AI_015_Flails(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    if (MustLetGo(projectile, owner)) {
        projectile.Kill();
        return;
    }
    // Any liquid but lava puts the flame out for good. Both maces share one row of kKinds, so the
    // speeds stay the same.
    if (projectile.type == ProjectileID::FlamingMace && projectile.wet && !projectile.lavaWet) {
        projectile.type = ProjectileID::Mace;
        projectile.netUpdate = true;
    }

    // A lower meleeSpeed is faster: 0.8 gives a haste of 1.25.
    const Swing swing{{projectile}, owner, kKinds[projectile.type], 1 / owner.meleeSpeed};
    // Kept from before Move, which may change the phase: the step that throws still counts as
    // spinning for the hit check and the dust.
    const FlailPhase startedIn = swing.phase();
    projectile.localNPCHitCooldown = kFlailHitCooldown;
    if (Move(swing) == Step::Ends) {
        return;
    }
    if (projectile.type == ProjectileID::FlowerPow && IsOwnedHere(projectile)) {
        ShootPetal(swing);
    }

    Turn(swing);
    // A spinning ball passes through walls, so it may hit only what its owner can see.
    projectile.ownerHitCheck = startedIn == FlailPhase::Spinning;
    // Renewed on each step, so the ball lasts only as long as this code keeps running for it.
    projectile.timeLeft = 2;
    PoseOwner(swing);
    AI_015_Flails_Dust(projectile, startedIn == FlailPhase::Thrown);
}

} // namespace sod::ProjectileAI
