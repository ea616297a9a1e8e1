// The pets and minions that walk beside their owner, and fly back when they are left behind.

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/walkers/Walker.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/FrameState.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/StepClimbing.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Moves a companion by one step. AI_026 wraps the projectile in a Walker, keeps it alive, has
// FollowOwner turn the owner's place into a wish to go left or right, and sends hoverers off to
// Hover. For the rest ChooseMode may change the mode, and then one of FadeOver, FlyBack and Walk
// does the moving. The wish must be set before Walk, which spends it, and the mode outlasts the
// step, so a pet flies on until FlyBack lands it. kBuilds holds the distances and speeds that set
// the types apart.
struct Build {
    /// How far it lets its owner go before it follows.
    float band = 85;
    /// How far before it flies.
    float leash = 500;
    // PaceOf reads this and `acceleration` only while `keepsPace` is off; otherwise both follow
    // from the owner's speed.
    float speed = 6.5f;
    float acceleration = 0.08f;
    /// Runs as fast as its owner.
    bool keepsPace = false;

    // FlyBack may land the pet once it is nearer than this to the place it heads for.
    float landingDistance = 200;
    // Unused when `keepsPaceInFlight` is on: FlyBack then takes the owner's speed, but at least
    // 12.
    float flightSpeed = 10;
    // CursedSapling steers without it, and VoltBunny uses it only within its landing distance.
    float flightAcceleration = 0.2f;
    /// Flies as fast as its owner.
    bool keepsPaceInFlight = false;
};

// The walking speed and acceleration are left out because `keepsPace` makes them idle. A variant
// that turns `keepsPace` off falls back on 6.5 and 0.08 unless it sets its own.
constexpr Build kNimble{.band = 95,
                        .leash = 400,
                        .keepsPace = true,
                        .landingDistance = 100,
                        .flightAcceleration = 0.4f,
                        .keepsPaceInFlight = true};

// Takes the build by value, so the preset it starts from stays as it was.
constexpr Build With(Build build, auto change) {
    change(build);
    return build;
}

// Fields that a row leaves out keep the defaults of Build, so a change to a default reaches each
// row that does not name that field.
constexpr auto kBuilds = Sets::Factory.CreateGroupedSet<Build>(
    {}, {
            {{.flightSpeed = 11}, {Bunny}},
            {{.band = 100, .speed = 6, .acceleration = 0.06f}, {Penguin}},
            {{.band = 50, .leash = 200, .speed = 2, .acceleration = 0.04f, .landingDistance = 100, .flightSpeed = 9},
             {Turtle}},
            {{.leash = 300}, {Parrot}},
            {{.speed = 8, .acceleration = 0.4f}, {EyeSpring}},
            {{.band = 120, .speed = 3, .acceleration = 0.1f, .flightSpeed = 20}, {CursedSapling}},
            {{.speed = 8}, {Puppy}},
            {{.landingDistance = 100, .flightSpeed = 16, .flightAcceleration = 1.8f}, {VoltBunny}},
            {kNimble, {FennecFox, BabyRedPanda, BabyWerewolf, ShadowMimic}},
            {With(kNimble, [](Build& imp) { imp.leash = 500; }), {BabyImp}},
            {With(kNimble, [](Build& plant) { plant.keepsPace = false; }), {Plantero}},
            {With(kNimble,
                  [](Build& kitten) {
                      // With its own pace the kitten needs the two values below. Plantero gives
                      // none and so walks with the defaults.
                      kitten.keepsPace = false;
                      kitten.speed = 7;
                      kitten.acceleration = 0.3f;
                  }),
             {DynamiteKitten}},
            {{.band = 95, .leash = 400, .keepsPace = true}, {KingSlimePet, QueenSlimePet, EverscreamPet, SiegeOgrePet}},
            {{.band = 95, .keepsPace = true}, {MartianPet}},
            {{.band = 80, .leash = 400, .keepsPace = true}, {ZezavOrEzavoviPet, DezazudiPet}},
            {{.leash = 400, .keepsPace = true}, {GolemPet}},
            {{.keepsPace = true, .flightAcceleration = 0.4f, .keepsPaceInFlight = true},
             {VuzizoRir, RuruzedivPet, PigPet, LugboxPet, Bunbrel, BlueChickenPet, JunimoPet, CavelingGardener}},
            {{.keepsPace = true, .landingDistance = 100, .flightAcceleration = 0.8f, .keepsPaceInFlight = true},
             {Pygmy, Pygmy2, Pygmy3, Pygmy4}},
            {{.keepsPace = true}, {BabySlime, VenomSpider, JumperSpider, DangerousSpider}},
        });

// Must run each step, since the time it grants is short.
void StayAlive(const Walker& walker) {
    LiveByBuff(walker.pet);
    if (walker.isScripted) {
        // Two steps are granted anew each time, so the pet is gone soon after the script stops
        // running it.
        walker.pet.timeLeft = 2;
    } else if (walker.IsPygmy() && walker.owner.pygmy) {
        // Gives 2 to 9 steps, the upper bound being left out, so a group of pygmies does not run
        // out of time in the same step.
        walker.pet.timeLeft = Main::rand().Next(2, 10);
    }
}

// Sets the wish to walk from a target place and a band around it within which the pet is content.
void FollowOwner(Walker& walker) {
    const Projectile& pet = walker.pet;
    const Player& owner = walker.owner;
    const float x = owner.Center().X;
    // Minions queue up behind their owner. With minionPos 2 and an owner facing right, the target
    // lies 40 + 40 * 2 = 120 to the left.
    if (walker.IsMinion()) {
        walker.GoTowards(x - owner.direction * (40 + 40 * pet.minionPos), 10);
    } else if (pet.type == GolemPet) {
        // The golem goes ahead of its owner where the minions stay behind.
        walker.GoTowards(x + owner.direction * 50, 30);
    } else if (walker.IsStorage() && !walker.isScripted) {
        // Behind a standing owner there is no trailing side, so the side on which the pet already
        // is counts. It then stops 70 short and does not cross over.
        const int side = owner.velocity.X != 0 ? owner.direction : x > pet.Center().X ? 1 : -1;
        walker.GoTowards(x - side * 70, 10);
    } else {
        // The little king keeps his distance as soon as his owner has counted him.
        const bool isCounted = pet.type == KingSlimePet && owner.ownedProjectileCounts[KingSlimePet] > 0;
        walker.GoTowards(x, isCounted ? 120 : kBuilds[pet.type].band);
    }
    // Comes last to overrule the wish set above: under a script a pet walks right or not at all.
    if (walker.isScripted) {
        walker.goLeft = false;
        walker.goRight = walker.mode() == Walker::Mode::WalksForScript;
    }
}

/// The extra reach that the places in the line and a fight give a minion.
float LeashOf(const Walker& walker) {
    // A BabySlime with minionPos 1 in a fight gets 500 + 40 + 500 + 100 = 1140, and 540 once the
    // fight is over.
    float leash = kBuilds[walker.pet.type].leash;
    if (walker.IsMinion()) {
        leash += 40 * walker.pet.minionPos;
        if (walker.attackTimer() > 0) {
            leash += 500 + (walker.pet.type == BabySlime ? 100 : walker.IsSpiderMinion() ? 400 : 0);
        }
    }
    return leash;
}

void ChooseMode(const Walker& walker) {
    Projectile& pet = walker.pet;
    // Stands before the distance checks, so the pet takes off however near its owner is.
    if (walker.owner.rocketDelay2 >= 1) {
        walker.Enter(Walker::Mode::Flies);
    }
    if (walker.isScripted) {
        return;
    }
    const Vector2 way = walker.owner.Center() - pet.Center();
    const float distance = way.Length();
    // A fight lifts the height limit of 300, but not the leash, which LeashOf has lengthened for
    // the same reason.
    const bool fights = walker.IsMinion() && walker.attackTimer() > 0;
    // Tested before the leash, which such a distance would exceed as well. The pet is set down on
    // its owner and this branch leaves its mode alone.
    if (distance > kTeleportDistance) {
        pet.SetCenter(walker.owner.Center());
    } else if (distance > LeashOf(walker) || (Abs(way.Y) > 300 && !fights)) {
        // The product is negative when the pet moves vertically away from its owner. Dropping that
        // speed lets it turn back at once; the sapling keeps it and swings round.
        if (pet.type != CursedSapling && way.Y * pet.velocity.Y < 0) {
            pet.velocity.Y = 0;
        }
        walker.Enter(Walker::Mode::Flies);
    }
}

void SmoulderWhileFading(const Projectile& pet) {
    // FadeOver has already stopped the pet, so the push is the random part alone: up to 0.5
    // sideways and 0.5 to 1.5 upwards.
    Emit(pet, {.type = DustID::Torch,
               .scale = 1.2f,
               .pace = 0,
               .push = pet.velocity + Vector2(Main::rand().NextFloat() - 0.5f, -0.5f - Main::rand().NextFloat()),
               .noGravity = !OneIn(3)});
}

/// Two pets vanish where they were left, and are back when their owner stands still.
void FadeOver(const Walker& walker) {
    Projectile& pet = walker.pet;
    // Only vertical speed counts, so an owner running on level ground passes too. At 5 a step a
    // fully visible pet needs 20 steps to reach 100, and cannot come back sooner.
    if (walker.owner.velocity.Y == 0 && pet.alpha >= 100) {
        pet.SetBottom(walker.owner.Bottom());
        walker.Enter(Walker::Mode::Walks);
        return;
    }
    pet.velocity = Vector2::Zero;
    pet.alpha = Min(pet.alpha + 5, kInvisible);
    // Checked after the fading, so the sparks stop in the step that reaches 100, when the pet may
    // return.
    if (pet.type == VuzizoRir && pet.alpha <= 99) {
        SmoulderWhileFading(pet);
    }
}

/// How fast it may walk, and how soon it gets there.
struct Pace {
    float speed;
    float acceleration;
};

// Measures the owner by the sum of both axes, so falling counts too. At velocity (5, 4) the pace
// is 9 with acceleration 0.3, or 0.6 for a pygmy; up to a sum of 6 it is 6 with 0.2.
Pace PaceOf(const Walker& walker) {
    const Build& build = kBuilds[walker.pet.type];
    const float ownersSpeed = ManhattanLength(walker.owner.velocity);
    if (walker.pet.type == VoltBunny) {
        // VoltBunny's walk is set here, and the walking values of its build have no effect.
        return ownersSpeed > 7 ? Pace{ownersSpeed, 0.35f} : Pace{7, 0.25f};
    }
    if (!build.keepsPace) {
        return {build.speed, build.acceleration};
    }
    const Pace pace = ownersSpeed > 6 ? Pace{ownersSpeed, 0.3f} : Pace{6, 0.2f};
    return {pace.speed, pace.acceleration * (walker.IsPygmy() ? 2 : 1)};
}

// The cooldown goes first and holds any walker. The other two cases concern minions only.
void HoldBack(Walker& walker) {
    if (walker.cooldown() != 0) {
        walker.StandStill();
    } else if (walker.IsPygmy() && walker.attackTimer() == 0) {
        // Lasts only while it stands, because FaceTheWay sets the direction again from any
        // sideways speed.
        walker.pet.direction = walker.owner.direction;
    } else if (walker.IsSpiderMinion() && walker.HasWallBehind()) {
        walker.StandStill();
    }
}

void StandUpright(const Walker& walker) {
    Projectile& pet = walker.pet;
    if (pet.type == Turtle) {
        // Rights itself by 0.1 a step and snaps at the end, or it would swing around zero: 0.25,
        // 0.15, 0.05, 0.
        pet.rotation = Abs(pet.rotation) <= 0.1f ? 0 : pet.rotation - (pet.rotation > 0 ? 0.1f : -0.1f);
    } else if (pet.type != Spider && !walker.isPouncing) {
        pet.rotation = 0;
    }
    // FlyBack turns collision off, and this turns it on again for walkers. For spider minions the
    // value stays whatever it was.
    pet.tileCollide |= !walker.IsSpiderMinion();
}

// Up to 3.5 the full step applies, also when the pet is still sliding the other way. Beyond that a
// step of 0.2 adds only 0.05.
void Accelerate(Walker& walker, float step) {
    constexpr float kEasySpeed = 3.5f;
    float& speed = walker.pet.velocity.X;
    if (walker.goLeft) {
        speed -= speed > -kEasySpeed ? step : step / 4;
    } else if (walker.goRight) {
        speed += speed < kEasySpeed ? step : step / 4;
    } else {
        speed *= 0.9f;
        // Multiplying by 0.9 alone would never reach zero, so a rest no larger than one step is
        // cut off.
        speed = Abs(speed) <= step ? 0 : speed;
    }
    if (walker.pet.type == Parrot) {
        speed *= 0.95f;
        speed = Abs(speed) < 0.1f ? 0 : speed;
        // The push has been applied by now, so this affects only what comes later in Walk, such as
        // the look for walls.
        walker.StandStill();
    }
}

// Adds the speed in pixels as a number of tiles, so a fast walker looks farther ahead. From column
// 100, going right at 3, it looks at column 104.
int ColumnAhead(const Walker& walker) {
    const Projectile& pet = walker.pet;
    return pet.Center().ToTileCoordinates().X + (walker.goRight ? 1 : 0) - (walker.goLeft ? 1 : 0) +
           ToInt(pet.velocity.X);
}

bool MeetsWall(const Walker& walker) {
    const Projectile& pet = walker.pet;
    if (IsAnyOf(pet.type, {ShadowMimic, KingSlimePet, QueenSlimePet}) && pet.velocity.X != 0) {
        // These hop wherever they go.
        return true;
    }
    // A pet that does not want to move ignores walls, and EyeSpring heeds them only while its
    // frameCounter is above 9.
    if (!walker.WantsToMove() || (pet.type == EyeSpring && pet.frameCounter <= 9)) {
        return false;
    }
    // BabyDino looks one column farther in the direction it faces.
    const int column = ColumnAhead(walker) + (pet.type == BabyDino ? pet.direction : 0);
    return WorldGen::SolidTile(column, pet.Center().ToTileCoordinates().Y);
}

void Jump(const Walker& walker, bool meetsWall) {
    constexpr float kClimbingSpeed = -3.1f;
    Projectile& pet = walker.pet;
    // Asked before the check for vertical speed, so the lizard keeps climbing in mid-air for as
    // long as the wall lasts.
    if (meetsWall && pet.type == PetLizard) {
        pet.velocity.Y = kClimbingSpeed;
        return;
    }
    // Any vertical speed means it is falling or already jumping, and no second jump may start.
    if (pet.velocity.Y != 0) {
        return;
    }
    if (!meetsWall) {
        // Wanting to move is enough for a BabySlime, which therefore hops along on open ground
        // too.
        pet.velocity.Y -= pet.type == BabySlime && walker.WantsToMove() ? 6 : 0;
        return;
    }
    const Point feet = pet.Bottom().ToTileCoordinates();
    const Tile ground = Framing::GetTileSafely(feet);
    // A jump needs footing: a solid tile, a half brick or a slope. Zero vertical speed alone does
    // not prove it, as the top of a jump passes through zero too.
    if (!WorldGen::SolidTileAllowBottomSlope(feet.X, feet.Y) && !ground.halfBrick() && ground.slope() == 0) {
        return;
    }
    // Measures the obstacle in the column ahead, at the height of the pet's middle.
    pet.velocity.Y = SpeedToClear(ColumnAhead(walker), pet.Center().ToTileCoordinates().Y);
    if (pet.type == Turtle) {
        // Takes effect in the next step, when the turtle flies over what stopped it.
        walker.Enter(Walker::Mode::Flies);
    }
}

void FaceTheWay(const Walker& walker, float step) {
    Projectile& pet = walker.pet;
    if (pet.velocity.X != 0) {
        pet.direction = pet.velocity.X < 0 ? -1 : 1;
    }
    if (walker.goRight && pet.velocity.X > step) {
        pet.direction = 1;
    }
    if (walker.goLeft && pet.velocity.X < -step) {
        pet.direction = -1;
    }
    if (pet.type != Spider) {
        // `direction` tells where the pet goes, `spriteDirection` whether its picture is mirrored,
        // so pictures drawn facing left need the opposite sign.
        const bool drawnFacingRight =
            IsAnyOf(pet.type, {VuzizoRir, RuruzedivPet, PigPet, LugboxPet, JunimoPet, MiniMinotaur, ZezavOrEzavoviPet,
                               DezazudiPet, EverscreamPet, GolemPet, MartianPet, SiegeOgrePet});
        pet.spriteDirection = drawnFacingRight ? pet.direction : -pet.direction;
    }
}

// The order matters. ChooseTarget and HoldBack settle the wish before Accelerate uses it, and
// FaceTheWay sees the speed after it was limited.
void Walk(Walker& walker) {
    Projectile& pet = walker.pet;
    if (walker.IsMinion()) {
        ChooseTarget(walker);
    }
    HoldBack(walker);
    StandUpright(walker);
    const Pace pace = PaceOf(walker);
    const float step = pace.acceleration * (walker.IsSpiderMinion() ? 2 : 1);
    Accelerate(walker, step);
    // Asked before StepUp, which may lift the pet onto a low step and so change what lies ahead.
    const bool meetsWall = MeetsWall(walker);
    Collision::StepUp(pet.position, pet.velocity, pet.width, pet.height, pet.stepSpeed, pet.gfxOffY);
    Jump(walker, meetsWall);
    // The cap for scripts replaces the pace only here; the acceleration still comes from PaceOf.
    const float limit = walker.isScripted ? 6 : pace.speed;
    pet.velocity.X = Clamp(pet.velocity.X, -limit, limit);
    FaceTheWay(walker, step);

    if (walker.IsMinion()) {
        PoseWalkingMinion(walker);
    } else {
        PoseWalkingPet(walker);
    }
}

/// Where a flying minion heads. It drops to the ground to fight what is near its owner.
Vector2 PlaceInFlight(const Walker& walker) {
    const Player& owner = walker.owner;
    const Projectile& pet = walker.pet;
    const int side = owner.direction;
    Vector2 place = owner.Center();
    if (!walker.IsMinion()) {
        // The turtle aims at the top edge of its owner, the others at the middle.
        return pet.type == Turtle ? Vector2(place.X, owner.position.Y) : place;
    }
    place.X -= side * 40;
    const float reach = walker.IsPygmy() ? 800 : 700;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // The first enemy within reach of the owner ends the search, even one that cannot be hit.
        // The minion then heads for 40 behind its owner, whatever its place in the line.
        if (npc.CanBeChasedBy(&pet) && ManhattanLength(npc.Center() - owner.Center()) < reach) {
            if (Collision::CanHit(pet, npc)) {
                walker.Enter(Walker::Mode::Walks);
            }
            return place;
        }
    }
    // Together with the 40 above this gives the same place in the line as FollowOwner, so a
    // landing minion need not shuffle.
    place.X -= side * 40 * pet.minionPos;
    return place;
}

/// A burning sapling overshoots and swings back.
void SteerWildly(Projectile& pet, Vector2 wanted, float distance, float topSpeed) {
    struct Temper {
        // A row applies to distances greater than `beyond`. The speed may stray from the top speed
        // by `margin` before a factor corrects it.
        float beyond, margin, faster, slower;
    };
    // Ordered from far to near, since the first match wins. The -1 matches every length, so the
    // search always finds a row. At distance 500 and top speed 20, a speed below 19.5 grows by 7.5
    // percent and one above 20.5 shrinks by as much.
    constexpr Temper kTempers[] = {
        {1000, 1.25f, 1.025f, 0.975f}, {600, 1, 1.05f, 0.95f}, {400, 0.5f, 1.075f, 0.925f}, {-1, 0.25f, 1.1f, 0.9f}};
    const Temper& temper =
        *std::ranges::find_if(kTempers, [&](const Temper& candidate) { return distance > candidate.beyond; });
    if (ManhattanLength(pet.velocity) < topSpeed - temper.margin) {
        pet.velocity *= temper.faster;
    }
    if (ManhattanLength(pet.velocity) > topSpeed + temper.margin) {
        pet.velocity *= temper.slower;
    }
    BlendVelocity(pet, wanted, 35);
}

void SteerHome(Projectile& pet, Vector2 way, float speed, const Build& build) {
    const float distance = way.Length();
    // Within 60 it keeps its course, which also avoids dividing by a distance of zero. Farther
    // off, a way of (300, 400) at speed 10 becomes (6, 8).
    const Vector2 wanted = distance < 60 ? pet.velocity : way * (speed / distance);
    if (pet.type == CursedSapling) {
        SteerWildly(pet, wanted, distance, speed);
    } else if (pet.type != VoltBunny) {
        SteerTowards(pet, wanted, build.flightAcceleration, Vector2(build.flightAcceleration * 1.5f));
    } else if (distance < build.landingDistance) {
        SteerTowards(pet, wanted, build.flightAcceleration, Vector2::Zero);
    } else {
        // Far from home VoltBunny takes on three quarters of the wanted velocity at once, so it
        // hardly swerves.
        pet.velocity = Vector2::Lerp(pet.velocity, wanted, 0.75f);
    }
}

void FlyBack(Walker& walker) {
    Projectile& pet = walker.pet;
    const Player& owner = walker.owner;
    const Build& build = kBuilds[pet.type];
    const float ownersSpeed = ManhattanLength(owner.velocity);
    // PlaceInFlight may itself switch a minion to walking, so the mode must be read after this
    // call.
    const Vector2 way = PlaceInFlight(walker) - pet.Center();
    // A parrot does not land while its owner moves faster than 4.
    const bool staysUp = pet.type == Parrot && ownersSpeed > 4;
    if (!staysUp && way.Length() < build.landingDistance && CanLandBeside(pet, owner)) {
        walker.Enter(Walker::Mode::Walks);
        // Negative is upwards: a pet that lands while climbing keeps at most 6 of that speed.
        pet.velocity.Y = Max(pet.velocity.Y, -6.0f);
    }
    // The step in which it lands must not carry it into a wall.
    pet.tileCollide = walker.mode() != Walker::Mode::Flies;
    SteerHome(pet, way, build.keepsPaceInFlight ? Max(ownersSpeed, 12.0f) : build.flightSpeed, build);

    if (walker.IsMinion()) {
        PoseFlyingMinion(walker);
    } else {
        PoseFlyingPet(walker);
        ShedFlightTrail(walker);
    }
}

void GlowLikeASunstone(const Projectile& golem) {
    constexpr Vector3 kSunstone = Vector3(1, 0.61f, 0.16f) * 1.5f;
    // One line of light reaches ahead as far as six steps of its motion, the other spans its
    // width.
    LightLine(golem.Center(), golem.Center() + golem.velocity * 6, 20, kSunstone);
    LightLine(golem.Left(), golem.Right(), 20, kSunstone);
}

} // namespace

// Looks at the background wall in the one cell under the pet's middle.
bool Walker::HasWallBehind() const {
    return Framing::GetTileSafely(pet.Center().ToTileCoordinates()).wall() > 0;
}

// Gives 0 to 3, for the cell under the middle and those just above and below it.
int Walker::CountWallsBehind() const {
    const Point middle = pet.Center().ToTileCoordinates();
    int walls = 0;
    for (int row = middle.Y - 1; row <= middle.Y + 1; row++) {
        walls += Framing::GetTileSafely(middle.X, row).wall() > 0 ? 1 : 0;
    }
    return walls;
}

void Walker::Resize(int size) const {
    // Must be read before the size changes, because the bottom is derived from it. The pet then
    // grows upwards and sideways and does not sink into the floor.
    const Vector2 feet = pet.Bottom();
    pet.width = pet.height = size;
    pet.SetBottom(feet);
}

void Walker::Fall(float gravity, float terminalSpeed) const {
    // Limits only the way down; a pet that is rising keeps its speed.
    pet.velocity.Y = Min(pet.velocity.Y + gravity, terminalSpeed);
}

// Works only in a liquid, below the owner's feet, and while localAI[0] is zero. The result tells
// whether it took over the vertical motion.
bool Walker::Swim() const {
    if (!pet.wet || owner.Bottom().Y >= pet.Bottom().Y || pet.localAI[0] != 0) {
        return false;
    }
    float& rise = pet.velocity.Y;
    rise -= rise > -4 ? 0.2f : 0;
    // Sinking is damped as well: a speed of 2 becomes 1.8 and then 1.71.
    rise = Min(rise > 0 ? rise * 0.95f : rise, 10.0f);
    return true;
}

void AI_026(Projectile& projectile) {
    Walker walker{projectile, OwnerOf(projectile)};
    if (!walker.owner.active) {
        projectile.active = false;
        return;
    }
    if (walker.IsPygmy() && projectile.lavaWet) {
        walker.Enter(Walker::Mode::Flies);
        // Clearing the cooldown also lets ChooseMode run in this same step.
        walker.cooldown() = 0;
    }
    // Only ever adds to the flag, so a later pet without storage does not clear it.
    Main::CurrentFrameFlags::HadAnActiveInteractibleProjectile |= walker.IsStorage();
    StayAlive(walker);
    FollowOwner(walker);
    if (IsHoverer(projectile.type)) {
        Hover(walker);
        return;
    }

    // A cooldown freezes the mode, so the pet finishes what it is doing before it follows. Storage
    // pets follow regardless.
    if (walker.cooldown() == 0 || walker.IsStorage()) {
        ChooseMode(walker);
    }
    // Asked before the flight, so these two fade in the steps in which other pets would fly.
    if (IsAnyOf(projectile.type, {Truffle, VuzizoRir}) && walker.mode() != Walker::Mode::Walks) {
        FadeOver(walker);
    } else if (walker.mode() == Walker::Mode::Flies && !walker.isScripted) {
        FlyBack(walker);
    } else {
        Walk(walker);
    }
    if (projectile.type == GolemPet) {
        GlowLikeASunstone(projectile);
    }
}

} // namespace sod::ProjectileAI
