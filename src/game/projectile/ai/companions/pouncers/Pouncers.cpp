// Pirates, tigers, a frog and a snow spirit wait behind their owner, run at enemies and pounce on them.

#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Gore.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/pouncers/Pouncer.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/StepClimbing.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Runs one step of a pouncer: it gathers the facts, then acts by mode, which is walking, flying
// back, lunging or, for tigers, leaping and hovering. Prepare sets a resting place and looks for
// prey, ChasePrey or FindStand may then move that goal, and Walk turns the final goal into speed.
// Mode and timer are reached through the Pouncer and steer the next call. Functions change the
// mode midway, so the main function reads it again before each stage. A result of Step::Ends stops
// the rest of the step.
constexpr float kGravity = 0.4f;
constexpr float kFallSpeed = 10;
// Compared with the absolute height difference, so it limits the distance below the owner as well.
constexpr float kLeashAbove = 300;

// FollowWhenLeftBehind and FindStand share this limit. If they differed, a pouncer could pick a
// resting place that sends it flying back again.
float LeashOf(const Pouncer& pouncer) {
    switch (pouncer.body.type) {
    case CrimsonHeart:
    case DirtiestBlock:
        return 200;
    case CompanionCube:
        return 300;
    default:
        return 500;
    }
}

Vector2 PlaceBehind(const Pouncer& pouncer) {
    struct Spacing {
        int gap, each;
    };
    const Player& owner = pouncer.owner;
    if (pouncer.IsBlock()) {
        // Blocks aim at the owner and not at a place behind. The rest distances in Accelerate stop
        // them short.
        return owner.Center();
    }
    const Spacing spacing = pouncer.IsFlinx()    ? Spacing{45, 30}
                            : pouncer.IsPirate() ? Spacing{15, 20}
                            : pouncer.IsFrog()   ? Spacing{35, 40}
                                                 : Spacing{15, 40};
    const int place = pouncer.body.type == CrimsonHeart ? 1 : pouncer.body.minionPos;
    // Subtracting along the facing direction puts the place at the owner's back. A pirate with
    // minionPos 2 stands 15 + 2 * 20 = 55 pixels beyond half the owner's width.
    return owner.Center() - Vector2(owner.direction * (owner.width / 2 + spacing.gap + place * spacing.each), 0);
}

// Must run before any mode acts, since it resets what later stages override: the goal, the falling
// through and the friendly flag.
void Prepare(Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    pouncer.goal = PlaceBehind(pouncer);
    if (pouncer.IsPet()) {
        RollAsPet(pouncer);
    }
    // Y grows downwards, so this holds when the owner's feet are more than 12 pixels below the
    // body's. ChasePrey replaces it with a test against the prey.
    body.shouldFallThrough = pouncer.owner.Bottom().Y - 12 > body.Bottom().Y;
    // Pirates do harm only while they lunge. Lunge sets the flag again after this reset.
    body.friendly = !pouncer.IsPirate() && !pouncer.IsPet();
    if (pouncer.IsTiger()) {
        body.originalDamage = pouncer.owner.highestStormTigerGemOriginalDamage;
    }

    const bool hunts =
        pouncer.mode() == Pouncer::kWalking || (pouncer.IsTiger() && pouncer.mode() == Pouncer::kHovering);
    // No new target is sought during a lunge or on the flight back.
    if (hunts && !pouncer.IsPet()) {
        int slot = -1;
        body.Minion_FindTargetInRange(Pouncer::kAttackRange, slot, true);
        pouncer.prey = CreatureInSlot(ToFloat(slot));
    }
}

// Flying back.

/// Where the sum of two steps passes the goal, the second takes it back.
void SteerBack(Projectile& body, Vector2 wanted) {
    // The two tests run one after the other on purpose. With goal 10 a speed of 9.9 rises to 10.1,
    // then drops by 0.2 and by 0.3 more to 9.6, so it swings around the goal.
    const auto steer = [](float& speed, float goal) {
        if (speed < goal) {
            speed += 0.2f;
            // A speed that still points the wrong way gets more, so the body turns sooner: -3
            // becomes -2.5 in one step.
            speed += speed < 0 ? 0.3f : 0;
        }
        if (speed > goal) {
            speed -= 0.2f;
            speed -= speed > 0 ? 0.3f : 0;
        }
    };
    steer(body.velocity.X, wanted.X);
    steer(body.velocity.Y, wanted.Y);
}

void FlyBack(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    const Player& owner = pouncer.owner;
    // It flies through tiles. Walk turns the collision on again.
    body.tileCollide = false;
    const Vector2 way = owner.Center() - body.Center();
    const float distance = way.Length();
    if (distance > kTeleportDistance) {
        // The way and the distance keep their values from before this move, so the tests below
        // still use the old gap.
        body.SetCenter(owner.Center());
    }
    if (distance < 200 && CanLandBeside(body, owner)) {
        // The caller reads the mode after this, so a body that lands also walks in the same step.
        pouncer.mode() = Pouncer::kWalking;
        body.netUpdate = true;
        // Limits the upward speed to 6, so that it does not shoot past the owner once it walks.
        body.velocity.Y = Max(body.velocity.Y, -6.0f);
    }
    if (distance >= 60) {
        // The speed follows the owner's, with 10 as the least, so a fast owner does not outrun it.
        // Closer than 60 pixels it just glides on.
        SteerBack(body, WithLength(way, Max(ManhattanLength(owner.velocity), 10.0f)));
    }
    if (body.velocity.X != 0) {
        body.spriteDirection = body.velocity.X > 0 ? 1 : -1;
    }
    PoseInFlight(pouncer);
    ShedDirtInFlight(pouncer);
}

// Attacking.

[[nodiscard]] Step Lunge(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    // A negative timer is the frog's pause, set below in the call before.
    if (pouncer.timer() < 0) {
        body.friendly = false;
        pouncer.Enter(Pouncer::kWalking);
        return Step::Ends;
    }
    body.rotation = 0;
    body.spriteDirection = body.direction;
    // Undoes the reset in Prepare, so the lunge can hurt. It needs no clearing at the end, as
    // Prepare sets the flag anew in the next step.
    body.friendly = true;
    PoseInLunge(pouncer);
    body.velocity.Y = Min(body.velocity.Y + kGravity, kFallSpeed);
    // The count drops before the test, so a timer of 15 gives 15 posed steps and ends on the last.
    if (--pouncer.timer() > 0) {
        return Step::Continues;
    }
    if (pouncer.IsFrog()) {
        // It catches its breath for a step.
        pouncer.timer() = -60;
        return Step::Continues;
    }
    pouncer.Enter(Pouncer::kWalking);
    return Step::Ends;
}

// Sets the upward speed that just carries the body to the prey's height. Walk then finds a
// vertical speed other than 0 and adds no jump of its own.
void JumpAt(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    const float up = pouncer.prey->Center().Y - body.Center().Y;
    // A body that sinks in liquid has nothing to stand on but may still push off, unless it means
    // to go down.
    const bool swims = body.velocity.Y > 0 && body.wet && !body.shouldFallThrough;
    if (up < -30 && (body.velocity.Y == 0 || swims)) {
        // This is the square root of 2 * gravity * height. For prey 100 pixels up it is the root
        // of 80, about 8.9, and 26 is the most.
        body.velocity.Y = -Min(std::sqrt(up * -2 * kGravity), 26);
    }
}

// Ends the step only when a tiger starts to hover. A lunge that begins here takes effect in the
// next call, and Walk is skipped because the mode has changed.
[[nodiscard]] Step ChasePrey(Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    const Vector2 target = pouncer.prey->Center();
    pouncer.goal = target;
    if (pouncer.IsPreyInRange()) {
        body.shouldFallThrough = target.Y > body.Bottom().Y;
        JumpAt(pouncer);
        if (pouncer.IsTiger()) {
            if (MeetPrey(pouncer) == Step::Ends) {
                return Step::Ends;
            }
        } else if (!pouncer.IsFlinx() && body.Distance(target) < (pouncer.IsFrog() ? 50 : 20)) {
            // Keeps a fast run from carrying the body far past its prey, since Lunge itself does
            // not limit the sideways speed.
            body.velocity = Capped(body.velocity, 10);
            pouncer.Enter(Pouncer::kLunging, ToFloat(pouncer.lungeLength()));
            body.direction = target.X > body.Center().X ? 1 : -1;
        }
    }
    if (pouncer.IsFrog()) {
        // Its tongue reaches the rest of the way.
        pouncer.goal.X += target.X < body.Center().X ? 20 : -20;
    }
    return Step::Continues;
}

void FollowWhenLeftBehind(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    // This starts the flight at any distance. The distance test below still runs and may move the
    // body to the owner.
    if (pouncer.owner.rocketDelay2 >= 1) {
        pouncer.mode() = Pouncer::kFlying;
        body.netUpdate = true;
    }
    const Vector2 way = pouncer.owner.Center() - body.Center();
    if (way.Length() > kTeleportDistance) {
        body.SetCenter(pouncer.owner.Center());
    } else if (way.Length() > LeashOf(pouncer) || Abs(way.Y) > kLeashAbove) {
        pouncer.mode() = Pouncer::kFlying;
        body.netUpdate = true;
        // A product below 0 means the body moves away from the owner vertically. That speed is
        // dropped so the flight starts without it.
        body.velocity.Y = body.velocity.Y * way.Y < 0 ? 0 : body.velocity.Y;
    }
}

// Walking.

bool IsFree(const Projectile& body, Vector2 centre) {
    return !Collision::SolidCollision(centre - body.Size() / 2, body.width, body.height);
}

/// Moves the resting place to ground that can be reached, near the owner.
void FindStand(Pouncer& pouncer) {
    const Projectile& body = pouncer.body;
    const Vector2 home = pouncer.owner.Center();
    const Vector2 corner = home - body.Size() / 2;
    Vector2& goal = pouncer.goal;
    // The owner stands between the body and its place, as after the owner has turned around. It
    // then heads for the owner first.
    const bool apart = SignOf(goal.X - home.X) != SignOf(body.Center().X - home.X);
    if (body.Distance(home) > 60 && body.Distance(goal) > 60 && apart) {
        goal = home;
    }
    // Lowers the place tile by tile until the body would touch something solid, by 20 tiles at
    // most.
    for (int i = 0; i < 20 && IsFree(body, goal); i++) {
        goal.Y += 16;
    }
    // Sweeps the body's box from the owner towards the place and stops it at tiles, so a place
    // behind a wall is pulled back to the owner's side.
    goal = corner + Collision::TileCollision(corner, goal - home, body.width, body.height);
    // A body that is almost there and already nearer to the owner stays where it is, which saves
    // small shuffles.
    if (body.Distance(goal) < 32 && home.Distance(body.Center()) < home.Distance(goal)) {
        goal = body.Center();
    }

    const Vector2 way = goal - home;
    if (way.Length() <= LeashOf(pouncer) && Abs(way.Y) <= kLeashAbove) {
        return;
    }
    // Tries points from the owner outwards, each a twentieth of the way further and 95% at the
    // last. It keeps the last free one before the first that is blocked, or the owner's centre if
    // none is free.
    goal = home;
    for (int i = 0; i < 20; i++) {
        const Vector2 place = home + way * (0.05f * i);
        if (!IsFree(body, place)) {
            break;
        }
        goal = place;
    }
}

struct Gait {
    float topSpeed;
    float acceleration;
};

Gait GaitOf(const Pouncer& pouncer) {
    Gait gait{4, 0.5f};
    if (pouncer.prey != nullptr) {
        gait = pouncer.IsFlinx() ? Gait{5.5f, 0.65f} : pouncer.IsFrog() ? Gait{6, 0.7f} : Gait{8, 1};
    }
    if (const float ownersSpeed = ManhattanLength(pouncer.owner.velocity); ownersSpeed > gait.topSpeed) {
        // Replaces the gait for prey as well, so a pouncer keeps up with an owner who moves faster
        // than it would run.
        gait = {ownersSpeed, 0.7f};
    }
    const float speed = pouncer.body.velocity.Length();
    if (pouncer.IsBlock() && speed >= 0.1f && speed < gait.topSpeed) {
        gait.topSpeed = speed;
    }
    return gait;
}

void Brake(float& speed, float stop) {
    speed *= 0.9f;
    // Multiplying alone would leave a tiny speed for long. The cut to 0 matters because the frog's
    // breathing and the faster moult test for exactly 0.
    speed = Abs(speed) < stop ? 0 : speed;
}

/// Whether something about the goal makes it jump.
bool WantsToJump(const Pouncer& pouncer) {
    const Projectile& body = pouncer.body;
    if (pouncer.IsTiger()) {
        // Only a goal more than five tiles up is worth a jump to a tiger.
        return pouncer.goal.Y < body.Center().Y - 80;
    }
    if (pouncer.IsFlinx()) {
        return pouncer.prey != nullptr && body.Hitbox().Intersects(pouncer.prey->Hitbox());
    }
    // The frog hops all the way to its prey, and the heart whenever it is driven towards its goal.
    return pouncer.IsFrog() ? pouncer.prey != nullptr : body.type == CrimsonHeart;
}

// Direction 0 means that it brakes and is not driven anywhere. MeetsWall then reports no wall.
struct Stride {
    int direction = 0;
    bool jumps = false;
};

Stride Accelerate(const Pouncer& pouncer, const Gait& gait) {
    Projectile& body = pouncer.body;
    const float across = pouncer.goal.X - body.Center().X;
    float& speed = body.velocity.X;
    // These two stop well away from the goal, which for blocks is the owner's own centre, and turn
    // upright while they slow down.
    const float rollsToRest = body.type == DirtiestBlock ? 50 : body.type == CompanionCube ? 150 : 0;
    if (Abs(across) < rollsToRest) {
        body.rotation = Utils::AngleTowards(body.rotation, 0, 0.2f);
        Brake(speed, 0.1f);
        return {};
    }
    if (Abs(across) <= 5) {
        Brake(speed, gait.acceleration * 2);
        return {};
    }
    const int direction = across < 0 ? -1 : 1;
    // The product is the speed along the wanted way, so a body that moves backwards gets the full
    // push. From the top speed on it gains 0.1, which the clamp in Walk takes off again.
    speed += direction * (speed * direction < gait.topSpeed ? gait.acceleration : 0.1f);
    return {direction, WantsToJump(pouncer)};
}

int ColumnAhead(const Projectile& body, int direction) {
    // Whole pixels of speed count as columns here, so a faster body looks further ahead. With its
    // middle at 160, direction 1 and speed 4.7 it looks at column 10 + 1 + 4 = 15.
    return ToInt(body.position.X + body.width / 2) / 16 + direction + ToInt(body.velocity.X);
}

bool MeetsWall(const Pouncer& pouncer, int direction) {
    const Projectile& body = pouncer.body;
    const Vector2 way = pouncer.goal - body.Center();
    // A wall is ignored when the goal is near: it must lie 64 pixels to the side, or 48 up and at
    // least 8 to the side.
    const bool matters = Abs(way.X) >= 64 || (way.Y <= -48 && Abs(way.X) >= 8);
    if (direction == 0 || !matters) {
        return false;
    }
    const int top = ToInt(body.position.Y) / kTileSize;
    // The last row is included, so a body 32 pixels high tests three rows.
    for (int row = top; row <= top + body.height / kTileSize; row++) {
        if (WorldGen::SolidTile(ColumnAhead(body, direction), row)) {
            return true;
        }
    }
    return false;
}

// Looks under the left edge, the middle and the right edge, so a body that hangs half over a ledge
// still counts as standing. Half bricks, slopes and platforms carry it too.
bool HasFooting(const Projectile& body) {
    // A body that rests on a tile has its bottom on the tile's top edge: 320 gives row 20, which
    // is the tile below it.
    const int row = ToInt(body.Bottom().Y) / kTileSize;
    for (const float x : {body.position.X, body.position.X + body.width / 2, body.position.X + body.width}) {
        const int column = ToInt(x) / kTileSize;
        const Tile tile = Framing::GetTileSafely(column, row);
        if (WorldGen::SolidTile(column, row) || tile.halfBrick() || tile.slope() > 0 ||
            (tile.nactive() && TileID::Sets::Platforms[tile.type()])) {
            return true;
        }
    }
    return false;
}

/// The jump to a goal more than three tiles up.
float SpeedToReach(float up) {
    struct Jump {
        int above;
        float speed;
    };
    constexpr Jump kJumps[] = {{60, -6},   {80, -7},   {100, -8},  {120, -9},  {140, -10},
                               {160, -11}, {190, -12}, {210, -13}, {270, -14}, {310, -15}};
    // The first entry above the height wins, so the table must stay in rising order. A height of
    // 150 passes 140 and takes 160, for a speed of -11; 310 and more get -16.
    for (const Jump& jump : kJumps) {
        if (up < jump.above) {
            return jump.speed;
        }
    }
    return -16;
}

void Jump(const Pouncer& pouncer, int direction, float extraGravity) {
    Projectile& body = pouncer.body;
    // A vertical speed of 0 is not enough to prove that there is ground.
    if (!HasFooting(body)) {
        return;
    }
    const int column = ColumnAhead(body, direction);
    const int row = ToInt(body.position.Y + body.height / 2) / kTileSize;
    // SpeedToClear is asked only if this row and the one five rows higher lie in the world.
    // Otherwise a fixed speed serves.
    const bool inWorld = WorldGen::InWorld(column, row) && WorldGen::InWorld(column, row - 5);
    body.velocity.Y = inWorld ? SpeedToClear(column, row) : -9.1f;
    if (const float up = body.Center().Y - pouncer.goal.Y; up > 48) {
        // A high goal overrules the speed chosen for the wall ahead.
        body.velocity.Y = SpeedToReach(up);
    }
    if (extraGravity == 0 && body.wet) {
        body.velocity.Y *= 2;
    }
}

void FaceTheWay(const Pouncer& pouncer, int direction, float acceleration) {
    Projectile& body = pouncer.body;
    const float speed = body.velocity.X;
    if (speed != 0) {
        body.direction = speed < 0 ? -1 : 1;
    } else {
        // At rest it turns to its owner.
        body.direction = pouncer.owner.Center().X > body.Center().X ? 1 : -1;
    }
    body.spriteDirection = direction != 0 && speed * direction > acceleration ? direction : body.direction;
}

// The order matters: the goal is settled first, then speed and walls, then the jump, then the
// pose, and gravity comes last.
void Walk(Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    // With prey the goal was already set by ChasePrey and must not be moved.
    if (pouncer.prey == nullptr) {
        FindStand(pouncer);
    }
    body.tileCollide = true;
    const Gait gait = GaitOf(pouncer);
    Stride stride = Accelerate(pouncer, gait);
    stride.jumps |= MeetsWall(pouncer, stride.direction);
    stride.jumps |=
        (pouncer.IsBlock() && Abs(body.velocity.X) > 3) || (body.type == CrimsonHeart && body.velocity.X != 0);
    Collision::StepUp(body.position, body.velocity, body.width, body.height, body.stepSpeed, body.gfxOffY);

    // A high jump is cut short when the goal lies below.
    const float extraGravity = Utils::GetLerpValue(0, 100, pouncer.goal.Y - body.Center().Y, true) *
                               Utils::GetLerpValue(-2, -6, body.velocity.Y, true);
    // Taken before the jump, so the dirt block's landing still counts when it bounces off in the
    // same step. PoseOnFoot looks at the new speed.
    const bool stands = body.velocity.Y == 0;
    if (stands && stride.jumps) {
        Jump(pouncer, stride.direction, extraGravity);
    }
    ShedDirtOnLanding(pouncer, stands);
    // The clamp comes after the push, so no gait exceeds its top speed whatever Accelerate added.
    body.velocity.X = Clamp(body.velocity.X, -gait.topSpeed, gait.topSpeed);
    FaceTheWay(pouncer, stride.direction, gait.acceleration);
    PoseOnFoot(pouncer);
    // A goal 50 pixels below and a rise at speed 4 give 0.5 * 0.5 = 0.25 extra, so 0.65 in all.
    // Added any earlier, this would hide the 0 that marks a standing body.
    body.velocity.Y = Min(body.velocity.Y + kGravity + extraGravity, kFallSpeed);
}

/// Their parrots moult.
void LoseFeathers(const Pouncer& pirate) {
    Projectile& body = pirate.body;
    float& steps = body.localAI[0];
    steps += body.velocity.X == 0 ? 2 : 1;
    // The limit is drawn anew in each step, from 900 to 1199. A pirate that stands still counts
    // double and moults after 450 to 600 steps.
    if (steps < Main::rand().Next(900, 1200)) {
        return;
    }
    steps = 0;
    const int back = -body.direction;
    for (int i = 0; i < 6; i++) {
        Emit({body.Center() + Vector2(8 * back - 5, 3), 3, 6},
             {.type = DustID::BrownSmoke, .speed = Vector2(back, 1), .pace = 0.5f, .size = 0.8f});
    }
    Gore& puff = Gore::NewGoreDirect(body.Center() + Vector2(back * 8, 0), Vector2::Zero,
                                     Main::rand().Next(GoreID::BrownPuff1, GoreID::BrownPuff3 + 1));
    puff.velocity /= 2;
    // Whatever way the puff was thrown, it now drifts backwards and down.
    puff.velocity = {Abs(puff.velocity.X) * back, Abs(puff.velocity.Y)};
}

} // namespace

// Only tigers pass through Prowl and the leaping mode, and they do so before Prepare. The other
// modes are handled after it, in an order that lets a body land and walk, or start to fly, within
// one call.
void AI_067_FreakingPirates(Projectile& projectile) {
    Pouncer pouncer{projectile, OwnerOf(projectile)};
    if (!pouncer.owner.active) {
        projectile.active = false;
        return;
    }
    LiveByBuff(projectile);
    if (pouncer.IsTiger()) {
        // Prowl may start a leap in this very call, so the mode is tested after it.
        Prowl(pouncer);
        if (pouncer.mode() == Pouncer::kLeaping) {
            // The tiger itself waits at the end of the leaps until their time is up, while
            // separate projectiles show them.
            projectile.velocity = Vector2::Zero;
            projectile.frame = pouncer.IsSmallTiger() ? 9 : 11;
            if (--pouncer.timer() > 0) {
                return;
            }
            pouncer.Enter(Pouncer::kWalking);
        }
    }

    Prepare(pouncer);
    if (pouncer.mode() == Pouncer::kHovering) {
        HoverOverPrey(pouncer);
        return;
    }
    if (pouncer.mode() == Pouncer::kFlying) {
        FlyBack(pouncer);
    } else if (pouncer.mode() == Pouncer::kLunging && Lunge(pouncer) == Step::Ends) {
        return;
    }
    if (pouncer.prey != nullptr) {
        if (ChasePrey(pouncer) == Step::Ends) {
            return;
        }
    } else if (pouncer.mode() == Pouncer::kWalking) {
        // May switch to flying, in which case the walk below is skipped.
        FollowWhenLeftBehind(pouncer);
    }
    if (pouncer.mode() == Pouncer::kWalking) {
        Walk(pouncer);
    }
    if (pouncer.IsPirate()) {
        LoseFeathers(pouncer);
    }
}

} // namespace sod::ProjectileAI
