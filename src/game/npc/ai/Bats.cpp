// The erratic chase of bats, harpies and demons, with the volleys of those that shoot.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/npc/ai/Behaviours.h"

#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

// Runs one tick of a flying enemy: it bounces off tiles, takes a heading, steers along it, adds a
// looping push once its lost-target counter has run long enough, and last may shoot. Steering
// reads the direction that ChooseHeading has just set, so that order must stay. Differences in
// flight and volleys sit in tables looked up by type, with a plain flight for types without a row.
// The counters live in npc.ai and so last from tick to tick. Shooting and the change into a
// vampire are left to the logic host.
constexpr float kTicksBeforeWandering = 200;
// Read on the same counter as the limit above. Counting by one, the wandering runs from 201 to
// 1001, about 800 ticks; a vampire bat counts by two and is done in half that.
constexpr float kLongestWander = 1000;
constexpr float kWanderHalfCycle = 300;

/// These steer once in a tick, like those with a flight of their own. All others steer twice, and will not stay in
/// water.
constexpr auto kHeavy = TypeSet({NPCID::Harpy, NPCID::RedDevil, NPCID::Slimer});

struct Flyer {
    NPC& npc;

    float& shotTimer() const { return npc.ai[0]; }
    /// Ticks since it last made sure of its target.
    float& lostTicks() const { return npc.ai[1]; }
    /// Its place in the loop that it flies while it has lost its target.
    float& wanderPhase() const { return npc.ai[2]; }
};

struct Flight {
    int type;
    AxisSteering horizontal;
    AxisSteering vertical;
};

constexpr Flight kPlainFlight{NPCID::None, {4, 0.1f, 0.1f, -0.05f}, {1.5f, 0.04f, 0.05f, -0.03f}};
constexpr Flight kHellbatSecondPass{NPCID::Hellbat, {4, 0.1f, 0.07f, -0.03f}, {1.5f, 0.04f, 0.03f, -0.02f}};
constexpr Flight kFlights[] = {
    {NPCID::QueenSlimeMinionPurple, {6, 0.35f, 0.35f, -0.175f}, {5, 0.3f, 0.3f, -0.225f}},
    {NPCID::FlyingSnake, {4, 0.2f, 0.1f, -0.05f}, {2.5f, 0.1f, 0.05f, -0.03f}},
    {NPCID::VampireBat, {7, 0.2f, 0.1f, -0.05f, 4}, {7, 0.2f, 0.1f, -0.05f, 4}},
};

struct Volley {
    int type;
    int shots;
    int ticksApart;
    /// The next volley begins between this many ticks and twice as many after the last one began.
    int pause;
    int projectile;
    float speed;
    int damage;
    int scatter;
};

constexpr Volley kVolleys[] = {
    {NPCID::Harpy, 3, 30, 400, ProjectileID::HarpyFeather, 6, 15, 100},
    {NPCID::Demon, 4, 20, 300, ProjectileID::DemonSickle, 0.2f, 21, 100},
    {NPCID::VoodooDemon, 4, 20, 300, ProjectileID::DemonSickle, 0.2f, 21, 100},
    {NPCID::RedDevil, 5, 20, 250, ProjectileID::UnholyTridentHostile, 0.2f, 80, 50},
};

void ChooseHeading(NPC& npc) {
    npc.TargetClosest();
    if (npc.type == NPCID::FlyingSnake && !SeesTarget(npc)) {
        npc.direction = npc.velocity.X < 0 ? -1 : 1;
        npc.directionY = npc.velocity.Y < 0 ? -1 : 1;
    }
    // Outside an eclipse, daylight drives it up and away from its target. The flip relies on
    // TargetClosest having just faced it towards the target; a heading kept from the last tick
    // would be flipped back and forth.
    if (npc.type == NPCID::VampireBat && IsInDaylight(npc) && !Main::eclipse) {
        npc.directionY = -1;
        npc.direction = -npc.direction;
    }
}

void Steer(NPC& npc, const Flight& flight) {
    SteerAxis(npc.velocity.X, npc.direction, flight.horizontal);
    SteerAxis(npc.velocity.Y, npc.directionY, flight.vertical);
}

void Fly(NPC& npc) {
    const Flight* own = FindRow(kFlights, npc.type);
    const bool isNimble = own == nullptr && !kHeavy[npc.type];
    Steer(npc, own != nullptr ? *own : kPlainFlight);
    if (npc.wet && (isNimble || npc.type == NPCID::Harpy)) {
        FloatUp(npc);
    }
    if (isNimble) {
        Steer(npc, npc.type == NPCID::Hellbat ? kHellbatSecondPass : kPlainFlight);
    }
}

void LandAsVampire(NPC& npc) {
    if (Main::LogicHost() && TargetDistance(npc) < 200 && npc.Bottom().Y < npc.TargetPlayer().Bottom().Y &&
        SeesTarget(npc)) {
        npc.Transform(NPCID::Vampire);
    }
}

void Drift(float& speed, int side, float step, float topSpeed) {
    if (speed * side < topSpeed) {
        speed += step * side;
    }
}

void WanderWhenLost(Flyer flyer) {
    NPC& npc = flyer.npc;
    flyer.lostTicks() += npc.type == NPCID::VampireBat ? 2 : 1;
    if (flyer.lostTicks() <= kTicksBeforeWandering) {
        return;
    }
    // Clearing the counter does not skip the push below, which is still given in this tick. After
    // that the wandering stops until the count has passed 200 again.
    if ((!npc.TargetPlayer().wet && SeesTarget(npc)) || flyer.lostTicks() > kLongestWander) {
        flyer.lostTicks() = 0;
    }

    const bool isSlow = IsAnyOf(npc.type, {NPCID::Harpy, NPCID::Demon, NPCID::VoodooDemon});
    const Vector2 step = isSlow ? Vector2(0.12f, 0.07f) : Vector2(0.2f, 0.1f);
    const Vector2 topSpeed = isSlow ? Vector2(3, 1.25f) : Vector2(4, 1.5f);
    // From -300 to 0 it is pushed up and afterwards down, while sideways it goes right beyond 150
    // on either side of 0 and left in between. Together these stretches make a loop of about 600
    // ticks.
    const float phase = ++flyer.wanderPhase();
    Drift(npc.velocity.Y, phase > 0 ? 1 : -1, step.Y, topSpeed.Y);
    Drift(npc.velocity.X, Abs(phase) > kWanderHalfCycle / 2 ? 1 : -1, step.X, topSpeed.X);
    if (phase > kWanderHalfCycle) {
        flyer.wanderPhase() = -kWanderHalfCycle;
    }
}

void FireVolleys(Flyer flyer, const Volley& volley) {
    const NPC& npc = flyer.npc;
    const int tick = ToInt(++flyer.shotTimer());
    // A harpy's shots fall on ticks 30, 60 and 90. One that comes due without sight of the target
    // is skipped, and its place in the volley is used up.
    if (tick <= 0 || tick % volley.ticksApart != 0 || tick > volley.shots * volley.ticksApart) {
        // The limit is drawn anew on each tick, so long pauses are rare. For a harpy the chance is
        // 1 in 400 at tick 400 and 2 in 400 at the next, and half its pauses end by about tick
        // 424.
        if (tick >= volley.pause + Main::rand().Next(volley.pause)) {
            flyer.shotTimer() = 0;
        }
        return;
    }
    if (!SeesTarget(npc)) {
        return;
    }

    const Vector2 velocity = WithLength(ToTarget(npc) + RandomOffset(volley.scatter), volley.speed);
    Vector2 origin = npc.Center();
    if (npc.type == NPCID::RedDevil) {
        // The first term runs ahead of the body by five ticks of movement. The second, at a speed
        // of 0.2, puts the shot 20 pixels towards its aim.
        origin += npc.velocity * 5 + velocity * 100;
    }
    Shoot(npc, origin, velocity, {.type = volley.projectile, .damage = volley.damage, .timeLeft = 300});
}

} // namespace

void AI_014_Bats(NPC& npc) {
    const Flyer flyer{npc};
    npc.noGravity = true;
    BounceOffTiles(npc);
    ChooseHeading(npc);
    Fly(npc);
    if (npc.type == NPCID::VampireBat) {
        LandAsVampire(npc);
    }
    WanderWhenLost(flyer);
    if (const Volley* volley = FindRow(kVolleys, npc.type); volley != nullptr && Main::LogicHost()) {
        FireVolleys(flyer, *volley);
    }
}

} // namespace sod
