// The engine of the siege's foot soldiers: they seek the crystal or whoever is near, jump over what is in their way,
// slip through what they are stuck at, and strike or throw.
#include "game/npc/ai/siege/Walkers.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/npc/ai/siege/Besiegers.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/StepClimbing.h"

namespace sod {
namespace {

// A walker whose stuck counter reaches this many ticks counts as stuck: GetStuck may then slip it
// through, and LookAround stops seeking. The counter keeps climbing to ten times this value and
// then starts over, so the wandering ends by itself.
constexpr float kStuck = 30;

bool UsesPortal(const NPC& npc) {
    return NPCID::Sets::FighterUsesSiegePortalAppearEffect[npc.type];
}

/// One chance in how many for each flame of the portal.
int FlameOdds(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::SiegeOgreT2, NPCID::SiegeOgreT3}) ? 1 : 5;
}

/// One tick of one walker.
struct March {
    Walker walker;
    // Members are initialised from those above them, so walker, npc and target must stay in this
    // order.
    NPC& npc = walker.npc;
    NPCAimedTarget target = npc.GetTargetData();
    WalkerStyle style{};

    // Taken before anything moves it this tick, so the speed that Walk adds later does not hide
    // that it stood still. Jump uses it for the hop out of a standstill.
    bool stoodStill = npc.velocity == Vector2::Zero && !npc.justHit;
    // As they were before this tick's attacks.
    bool wasStriking = false;
    bool wasThrowing = false;

    // Permission only: the drift itself also needs noTileCollide, which DecidePhasing sets on the
    // ground or at a great height difference.
    bool mayPhase = false;
    /// It strikes this tick, and so neither walks nor looks around.
    bool isBusy = false;

    Vector2 way() const { return target.Center() - npc.Center(); }
    float distance() const { return way().Length(); }
    bool SeesTarget() const { return Collision::CanHit(npc, target); }

    void Retarget() {
        if (NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type]) {
            NPCUtils::TargetClosestOldOnesInvasion(npc);
        } else {
            NPCUtils::TargetClosestCommon(npc);
        }
        // The target data is a snapshot, so it is read again after a new choice. Otherwise range,
        // sight and aim would still refer to the old target.
        target = npc.GetTargetData();
    }

    void ForgetSafeCrystal();
    void DecidePhasing();
    void Swim() const;
    void Strike();
    void ShootInStrike();
    void LeapInStrike() const;
    bool GetStuck();
    void LookAround();
    void Walk() const;
    void Throw();
    void StepUp() const;
    void Jump() const;
    void DriftThroughGround() const;

private:
    /// Gives the projectile's velocity without its scatter.
    Vector2 Fire(bool pushesByScatter);
    void StartThrow();
};

/// The pose of an arm that throws along `way`: 1 down, 3 level, 5 up.
float ThrowPose(Vector2 way) {
    // Y grows downward. For example, (100, -30) is mostly sideways and gives 3, (50, -80) is steep
    // but not twice as high as wide and gives 4, and (10, -80) gives 5. No result is 0 or less,
    // because Throw reads a positive pose as a throw in progress.
    const Vector2 size{Abs(way.X), Abs(way.Y)};
    if (size.Y > 2 * size.X) {
        return way.Y > 0 ? 1 : 5;
    }
    return size.X > 2 * size.Y ? 3 : way.Y > 0 ? 2 : 4;
}

// Runs before the other steps, so that they measure against a target that hostile NPCs can still
// hurt.
void March::ForgetSafeCrystal() {
    if (!npc.HasNPCTarget()) {
        return;
    }
    const NPC& aim = Main::npc[npc.TranslatedTargetIndex()];
    if (aim.type == NPCID::SiegeDerudadCrystal && aim.dontTakeDamageFromHostiles) {
        Retarget();
    }
}

/// With blocks between it and its target it may walk right through them.
void March::DecidePhasing() {
    // The boxes of size 0 make this a test from centre to centre, so a block that covers just part
    // of the body does not count.
    const bool isBlocked =
        !target.Invalid() && UsesPortal(npc) && !Collision::CanHit(npc.Center(), 0, 0, target.Center(), 0, 0);
    const bool headsThere = npc.direction == SignOf(way().X);
    // Once it floats below its target it may go on rising whichever way it faces, until it is
    // within 50 pixels.
    const bool isUnderTarget = npc.noGravity && distance() > 50 && way().Y < 0;
    mayPhase = isBlocked && (headsThere || isUnderTarget) && walker.strike() <= 0;
    if (!mayPhase) {
        // Restores weight and collision as soon as the permission ends, for instance when the
        // target comes into view or a strike begins.
        npc.noGravity = false;
        npc.noTileCollide = false;
    } else if (IsOnGround(npc) || Abs(way().Y) > 800) {
        // If it is in the air and the gap is no more than 800 pixels high, neither branch runs and
        // both flags keep their values. A drift thus continues in mid-air, while an ordinary jump
        // does not turn into one.
        npc.noGravity = true;
        npc.noTileCollide = true;
    }
}

void March::Swim() const {
    npc.noGravity = true;
    npc.TargetClosest(false);
    if (npc.collideX) {
        // It bounces off walls with the speed it had before the collision.
        npc.velocity.X = -npc.oldVelocity.X;
    }
    if (npc.velocity.X != 0) {
        npc.direction = SignOf(npc.velocity.X);
    }
    if (SeesTarget()) {
        npc.velocity = Vector2::Lerp(npc.velocity, way().SafeNormalize({}) * 5, 0.05f);
        return;
    }
    // With no target in sight it heads diagonally up and forward. When sinking it aims for a lower
    // speed with a smaller weight, so a sink turns into a rise gradually.
    const float speed = npc.velocity.Y < 0 ? 8 : npc.velocity.Y > 0 ? 3 : 5;
    const Vector2 wanted = Vector2(npc.direction, -1).SafeNormalize({}) * speed;
    npc.velocity = Vector2::Lerp(npc.velocity, wanted, speed < 5 ? 0.04f : 0.1f);
}

void March::Strike() {
    if (!style.strikes) {
        return;
    }
    // One counter holds the whole cycle: negative is rest and counts up, 0 is ready, positive is a
    // strike and counts down.
    float& ticks = walker.strike();
    if (ticks < 0) {
        ++ticks;
        // Standing about during the rest must not set off the hop in Jump.
        stoodStill = false;
    }
    const auto sees = [&] {
        return SeesTarget() ||
               Collision::CanHitLine(npc.position, npc.width, npc.height, target.Position, target.Width, target.Height);
    };
    if (ticks == 0 && IsOnGround(npc) && !target.Invalid() && distance() < style.strikeRange && sees()) {
        ticks = style.strikeTicks;
        npc.netUpdate = true;
    }
    if (ticks <= 0) {
        return;
    }

    isBusy = true;
    npc.velocity.X *= style.strikeFriction;
    npc.spriteDirection = npc.direction;
    // Braking for a strike would otherwise look like being stuck.
    walker.stuckTicks() = 0;
    npc.netUpdate = true;
    // The tick that starts a strike already counts down. With strikeTicks at 40, the shooting and
    // leaping steps first see 39, and on the last tick they see the negative rest and do nothing.
    if (--ticks == 0) {
        ticks = -style.strikeRest;
    }
}

Vector2 March::Fire(bool pushesByScatter) {
    Vector2 from = npc.Center() + style.muzzle;
    const Vector2 line = target.Center() - from;
    // Raises the aim in proportion to the horizontal distance. With aimLift 0.1, a target 300
    // pixels to the side at the same height is aimed at 30 pixels higher.
    const Vector2 lifted{line.X, line.Y - style.aimLift * Abs(line.X)};
    const Vector2 aimed = lifted.SafeNormalize({0, -1}) * style.shotSpeed;
    const Vector2 velocity = aimed + Utils::RandomVector2(Main::rand(), -style.spread, style.spread);
    from += (pushesByScatter ? velocity : aimed) * style.muzzlePush;
    // The host alone creates the projectile, but the aim is worked out everywhere because Throw
    // sets the arm's pose from it.
    if (Main::LogicHost()) {
        Shoot(npc, from, velocity, {.type = style.projectile, .damage = style.damage});
    }
    return aimed;
}

void March::ShootInStrike() {
    if (!style.shootsInStrike || walker.strike() <= 0) {
        return;
    }
    if (style.retargets) {
        Retarget();
    }
    if (walker.strike() == style.releaseTick) {
        Fire(false);
    }
}

void March::LeapInStrike() const {
    float& ticks = walker.strike();
    if (!style.leapsInStrike || ticks <= 0) {
        return;
    }
    if (!IsOnGround(npc)) {
        // Holds the strike open until it lands. With landingTick 20, Strike lowers the counter to
        // 19 and this lifts it back to 20 on each tick in the air.
        ticks = Max(ticks, style.landingTick);
    }
    if (ticks == style.leapTick) {
        npc.velocity.Y = -style.leapSpeed;
    }
}

/// Tells whether it slips through what holds it, which takes the whole tick.
bool March::GetStuck() {
    // Throwers are covered too, since they keep their pose in the strike counter.
    if ((style.strikes || style.throws) && wasStriking) {
        return false;
    }
    float& ticks = walker.stuckTicks();
    // Moving on the ground against the way it faces counts as no progress.
    const bool slides = IsOnGround(npc) && npc.velocity.X * npc.direction < 0;
    if (slides || npc.position.X == npc.oldPosition.X || ticks >= kStuck) {
        ++ticks;
    } else if (Abs(npc.velocity.X) > 0.9f) {
        // Being stuck wears off one tick at a time, and only at a fair pace. At 0.9 or slower the
        // counter stays where it is.
        ticks = Max(ticks - 1, 0);
    }
    if (ticks > 10 * kStuck || (npc.justHit && !style.phases) || npc.Hitbox().Intersects(npc.targetRect)) {
        ticks = 0;
    }
    // Tests for equality so that this happens once per spell: on the next tick the counter has
    // moved past the limit.
    if (ticks != kStuck) {
        return false;
    }
    npc.netUpdate = true;
    if (!style.phases) {
        return false;
    }
    // Skips ahead by two body widths, so 80 pixels for a width of 40. Collision goes off with it,
    // as it may land inside blocks; DecidePhasing settles both flags again next tick.
    npc.position.X += 2 * npc.direction * npc.width;
    npc.noGravity = true;
    npc.noTileCollide = true;
    for (int flame = 0; flame < 20; ++flame) {
        if (!OneIn(FlameOdds(npc))) {
            continue;
        }
        Dust& dust = PortalFlame(npc, 3);
        dust.noGravity = true;
        dust.fadeIn = 1.5f;
        dust.velocity *= 3;
    }
    return true;
}

/// Seeks its target, or wanders to and fro when it is stuck.
void March::LookAround() {
    if (isBusy || !style.minds) {
        return;
    }
    if (walker.stuckTicks() < kStuck && style.seeks) {
        if (style.cry != nullptr && style.cryOdds > 0 && OneIn(style.cryOdds)) {
            SoundEngine::PlayTrackedSound(*style.cry, npc.Center());
        }
        const bool hadTarget = npc.HasValidTarget();
        Retarget();
        // Syncs when a target is gained or lost, not on every tick of the search.
        npc.netUpdate |= npc.HasValidTarget() != hadTarget;
        return;
    }
    if ((style.throws && wasThrowing) || (style.strikes && wasStriking)) {
        return;
    }

    if (style.leavesByDay) {
        npc.EncourageDespawn(10);
    }
    float& stillTicks = walker.stillTicks();
    if (npc.velocity.X != 0) {
        npc.netUpdate |= stillTicks != 0;
        // Moving clears the count, so it turns round only after two ticks in a row without
        // horizontal speed on the ground.
        stillTicks = 0;
    } else if (IsOnGround(npc) && ++stillTicks >= 2) {
        npc.direction = -npc.direction;
        npc.spriteDirection = npc.direction;
        stillTicks = 0;
        npc.netUpdate = true;
    }
    if (npc.direction == 0) {
        // With direction 0, Walk would add no speed and it would never set off.
        npc.direction = 1;
    }
}

void March::Walk() const {
    float& speed = npc.velocity.X;
    // Above top speed it slows down on the ground but keeps its momentum in the air.
    if (Abs(speed) > style.topSpeed) {
        speed *= IsOnGround(npc) ? style.friction : 1;
    } else if (speed * npc.direction < style.topSpeed) {
        // Speed is compared along the facing direction, so one sliding backward is also pushed
        // forward. With topSpeed 1 and acceleration 0.07, 0.98 becomes 1 and -0.5 becomes -0.43.
        speed = Clamp(speed + style.acceleration * npc.direction, -style.topSpeed, style.topSpeed);
    }
}

void March::StartThrow() {
    const bool isReady = walker.strike() <= 0 && walker.throwing() <= 0 && IsOnGround(npc) && !target.Invalid();
    if (!isReady || distance() >= style.throwRange || !SeesTarget()) {
        return;
    }
    npc.netUpdate = true;
    npc.velocity.X /= 2;
    walker.throwing() = style.throwTicks;
    // A thrower's strike counter holds the arm's pose instead of ticks. Being positive, it also
    // marks the throw as under way and blocks another start.
    walker.strike() = ThrowPose(way());
    if (style.facesThrow) {
        npc.direction = way().X > 0 ? 1 : -1;
    }
}

void March::Throw() {
    if (!style.throws) {
        return;
    }
    float& pose = walker.strike();
    float& ticks = walker.throwing();
    if (npc.confused) {
        pose = 0;
        return;
    }
    if (ticks > 0) {
        --ticks;
    }
    if (npc.justHit) {
        // With the pose cleared, the remaining ticks serve as a pause, because StartThrow waits
        // for them to run out.
        ticks = style.recoil;
        pose = 0;
    }
    if (pose > 0) {
        if (style.retargets) {
            Retarget();
        }
        if (ticks == style.releaseTick) {
            const Vector2 aimed = Fire(true);
            // Uses the aim without scatter, so the arm points at the target and not along the
            // random deviation.
            pose = ThrowPose(aimed);
            if (style.facesThrow) {
                npc.direction = aimed.X > 0 ? 1 : -1;
            }
        }
        if (IsOnGround(npc) && ticks > 0) {
            npc.velocity.X *= 0.9f;
            npc.spriteDirection = npc.direction;
        } else {
            pose = 0;
            // A throw that ran its full time is followed by a rest; one cut short by leaving the
            // ground is not.
            ticks = ticks <= 0 ? style.throwRest : 0;
        }
    }
    StartThrow();
    // The pose is a reference, so a throw that StartThrow has just begun already keeps it from
    // walking.
    if (pose <= 0) {
        Walk();
    }
}

/// Whether it stands on something solid, or nothing where the world is not loaded.
std::optional<bool> StandsOnSolid(const NPC& npc) {
    if (!IsOnGround(npc)) {
        return false;
    }
    // Looks 7 pixels below the feet and at each column under the body. With 16-pixel tiles, a body
    // at X 100 and 18 wide covers columns 6 and 7.
    const int row = Clamp(ToInt(npc.position.Y + npc.height + 7) / kTileSize, 0, Main::maxTilesY - 1);
    const int first = Clamp(ToInt(npc.position.X) / kTileSize, 0, Main::maxTilesX - 1);
    const int last = Clamp(ToInt(npc.position.X + npc.width) / kTileSize, 0, Main::maxTilesX - 1);
    for (int column = first; column <= last; ++column) {
        const Tile tile = Main::tile(column, row);
        if (!tile.IsLoaded()) {
            return std::nullopt;
        }
        if (IsSolidCell(tile)) {
            return true;
        }
    }
    return false;
}

void March::StepUp() const {
    const Point cell = npc.Center().ToTileCoordinates();
    if (npc.noGravity || !WorldGen::InWorld(cell.X, cell.Y, 5)) {
        return;
    }
    Vector2 box;
    int width = 0;
    int height = 0;
    npc.GetTileCollisionParameters(box, width, height);
    // The collision box can differ from the body's own, so the step is made on the box and the
    // offset carries it back to the body.
    const Vector2 offset = npc.position - box;
    Collision::StepUp(box, npc.velocity, width, height, npc.stepSpeed, npc.gfxOffY);
    npc.position = box + offset;
}

/// The higher the obstacle, the higher the jump.
void March::Jump() const {
    if (npc.velocity.X * npc.spriteDirection <= 0) {
        return;
    }
    const float bottom = npc.position.Y + npc.height;
    const int column = ToInt(npc.Center().X + style.lookAhead * npc.direction) / kTileSize;
    // The lowest row the body occupies. With 16-pixel tiles and feet at 160 this is row 9, and the
    // floor is row 10, which isBlocked reaches with -1.
    const int row = (ToInt(bottom) - 15) / kTileSize;
    const auto isBlocked = [&](int up) { return IsSolidCell(column, row - up); };
    const auto jump = [&](float speed) {
        npc.velocity.Y = -speed;
        npc.netUpdate = true;
    };
    // Tests run from the highest obstacle down, because a lower match would give a jump too weak
    // for a taller wall.
    if (npc.height >= 32 && isBlocked(2)) {
        jump(isBlocked(3) ? 8 : 7);
    } else if (isBlocked(1)) {
        // A single block at foot level alone does not lead here; the next case takes it when the
        // feet are over 20 pixels below its top. On level 16-pixel tiles the difference is 16, so
        // that step is left to StepUp.
        jump(6);
    } else if (bottom - row * kTileSize > 20 && isBlocked(0) && !Main::tile(column, row).topSlope()) {
        // Leaps a gap toward a target above when the floor is missing in this column and the next
        // one, with extra forward speed to get across.
        jump(5);
    } else if (npc.directionY < 0 && !isBlocked(-1) && !IsSolidCell(column + npc.direction, row + 1)) {
        jump(8);
        npc.velocity.X *= 1.5f;
    }
    // A small hop on the first tick without progress, to get over what the cases above did not
    // recognise.
    if (IsOnGround(npc) && stoodStill && walker.stuckTicks() == 1) {
        jump(5);
    }
}

/// Sinks and rises through the ground toward its target.
void March::DriftThroughGround() const {
    npc.wet = false;
    if (UsesPortal(npc)) {
        // Fades in steps of 20 while at 59 or less: from 0 it goes to 20, 40 and 60 and stays
        // there, still partly visible.
        if (npc.alpha <= 59) {
            npc.alpha += 20;
        }
        walker.arrival() = 40;
    }

    float& fall = npc.velocity.Y;
    const bool wasLevel = fall == 0;
    if (Abs(way().X) > 200) {
        npc.direction = way().X > 0 ? 1 : -1;
        npc.spriteDirection = npc.direction;
        // Steers only when more than 200 pixels away sideways. Closer than that it keeps its speed
        // and does not flip to and fro around the target.
        npc.velocity.X = MathHelper::Lerp(npc.velocity.X, ToFloat(npc.direction), 0.05f);
    }
    const bool isAboveTarget = npc.position.Y + npc.height < target.Position.Y + target.Height - 16;
    const bool isInGround = Collision::SolidCollision({npc.Center().X - 40, npc.position.Y}, 80, npc.height);
    const bool isTargetHigher = way().Y < -100 || (way().Y < 10 && Abs(way().X) < 60);
    if (isAboveTarget) {
        fall += 0.5f;
    } else if (isInGround || isTargetHigher) {
        fall = Min(fall, 0);
        // A fall is cancelled first, then the rise builds gently to -0.2 and faster after that, up
        // to 4 per tick.
        fall = Max(fall - (fall > -0.2f ? 0.025f : 0.2f), -4);
    } else {
        fall = Max(fall, 0);
        fall += fall < 0.1f ? 0.025f : 0.5f;
    }
    // A vertical speed of exactly 0 at the start stays 0, so the changes above bend a rise or fall
    // already under way.
    fall = wasLevel ? 0 : Min(fall, 10);
}

} // namespace

void AI_107_ImprovedWalkers(NPC& npc) {
    March march{{npc}};
    march.ForgetSafeCrystal();
    march.DecidePhasing();
    const std::optional<WalkerStyle> style = PrepareWalker(march.walker, march.target);
    if (!style) {
        return;
    }
    march.style = *style;
    if (UsesPortal(npc)) {
        Arrive(npc, march.walker.arrival(), FlameOdds(npc));
    }
    if (style->swims) {
        march.Swim();
        return;
    }

    // Must be read before Strike and Throw change the counters, as GetStuck and LookAround ask
    // about the state at the start of the tick.
    march.wasStriking = march.walker.strike() > 0;
    march.wasThrowing = march.walker.throwing() > 0;
    march.Strike();
    march.ShootInStrike();
    march.LeapInStrike();
    if (march.GetStuck()) {
        return;
    }
    march.LookAround();
    if (style->walks && !march.isBusy) {
        march.Walk();
    }
    march.Throw();

    const std::optional<bool> standsOnSolid = StandsOnSolid(npc);
    // An unloaded tile ends the tick here, before the steps that look at the ground ahead.
    if (!standsOnSolid) {
        return;
    }
    march.StepUp();
    if (*standsOnSolid) {
        march.Jump();
    }
    if (march.mayPhase && npc.noTileCollide) {
        march.DriftThroughGround();
    }
}

} // namespace sod
