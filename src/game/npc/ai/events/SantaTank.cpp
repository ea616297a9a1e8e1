// The tank of the frost moon: drives up, stops to empty its gun, and sends up spikes, rockets and presents at random.
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/events/MoonGiants.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kDriveTicks = 300;
constexpr float kGunTicks = 240;
constexpr float kBurstTicks = 100;
constexpr float kLeaving = 8;

// A view of the tank's slots that can be copied freely. The state and its clock are in ai, the
// burst clocks in localAI, which fits their use on the host alone.
struct Tank {
    NPC& npc;

    bool IsFiring() const { return npc.ai[0] == 1; }
    float& ticks() const { return npc.ai[1]; }
    // The clocks of the two bursts, 0 while they are idle.
    float& rocketTicks() const { return npc.localAI[1]; }
    float& presentTicks() const { return npc.localAI[2]; }

    void Enter(bool firing) const {
        npc.ai[0] = firing;
        ticks() = 0;
    }
};

/// By the quarters of its life that it has lost.
struct Mood {
    // Ticks between shots. The three odds below are rolled each tick as one in that many, so
    // smaller numbers mean more fire.
    int gunInterval;
    int spikeOdds;
    int rocketOdds;
    int presentOdds;
};

// Indexed by LifeQuartersLost, so it needs exactly the four rows for 0 to 3, from unhurt to nearly
// dead.
constexpr Array<Mood, 4> kMoods{
    Mood{16, 600, 1200, 2700},
    Mood{14, 540, 1080, 2430},
    Mood{11, 450, 900, 2025},
    Mood{8, 300, 600, 1350},
};

void FireGun(const NPC& npc) {
    const Vector2 muzzle = npc.Center() + Vector2(npc.direction * 50, RandomBetween(15, 35));
    const Vector2 aim = npc.TargetPlayer().Center() + RandomOffset(40) - muzzle;
    Shoot(npc, muzzle, Scatter(WithLength(aim, 15), 20, 0.015f), {.type = ProjectileID::BulletDeadeye, .damage = 36});
}

void DriveOrFire(Tank tank, const Mood& mood) {
    NPC& npc = tank.npc;
    ++tank.ticks();
    if (tank.IsFiring()) {
        // A stop of 240 ticks gives 15 shots at an interval of 16 and 30 at 8.
        if (ToInt(tank.ticks()) % mood.gunInterval == 0 && Main::LogicHost()) {
            FireGun(npc);
        }
        if (tank.ticks() > kGunTicks) {
            // This needs no word from the host, because the clock runs the same everywhere.
            // Starting to fire does, since it picks a target, and so it is sent.
            tank.Enter(false);
        }
    } else if (tank.ticks() >= kDriveTicks && Main::LogicHost()) {
        npc.TargetClosest();
        tank.Enter(true);
        npc.netUpdate = true;
    }
}

void FireRocket(const NPC& npc, Vector2 from) {
    const Vector2 aim = npc.TargetPlayer().Center() + RandomOffset(50) - from;
    Shoot(npc, from, Scatter(WithLength(aim, 12.5f), 20, 0.015f), {.type = ProjectileID::Missile, .damage = 42});
}

void TossPresent(const NPC& npc, Vector2 from) {
    // Nearly straight up, at most about 18 degrees aside before the scatter.
    const Vector2 aim{RandomBetween(-100, 100), -300};
    Shoot(npc, from, Scatter(WithLength(aim, 11), 20, 0.01f), {.type = ProjectileID::Present, .damage = 50});
}

// Advances a burst that has been started by a clock above 0 and does nothing while it is idle. The
// function passed in decides what flies out.
void ContinueBurst(const NPC& npc, float& ticks, int interval, Vector2 from, void (*shoot)(const NPC&, Vector2)) {
    if (ticks <= 0) {
        return;
    }
    // Rockets start at 1 and leave at 12, 24 and so on up to 96, eight in all. Presents start at 2
    // and leave at 9 up to 99, eleven in all.
    if (ToInt(++ticks) % interval == 0) {
        shoot(npc, from);
    }
    if (ticks >= kBurstTicks) {
        ticks = 0;
    }
}

/// The hatch on its back opens whatever else it does, by day too.
void FireFromHatch(Tank tank, const Mood& mood) {
    const NPC& npc = tank.npc;
    const Vector2 hatch = npc.Center() - Vector2(npc.direction * 24, 64);
    if (OneIn(mood.spikeOdds)) {
        // Slightly downward and ahead: a roll of 1 gives 45 degrees, a roll of 99 is almost level.
        const Vector2 aim{npc.direction * RandomBetween(1, 99), 1};
        Shoot(npc, hatch, WithLength(aim, 1), {.type = ProjectileID::Spike, .damage = 80});
    }
    if (OneIn(mood.rocketOdds)) {
        // A hit during a running burst sets its clock back and so lengthens it.
        tank.rocketTicks() = 1;
    }
    ContinueBurst(npc, tank.rocketTicks(), 12, hatch, FireRocket);
    if (OneIn(mood.presentOdds)) {
        tank.presentTicks() = 2;
    }
    ContinueBurst(npc, tank.presentTicks(), 9, hatch, TossPresent);
}

void ShineHeadlights(const NPC& npc) {
    const Point cell = npc.Center().ToTileCoordinates();
    // The bounds are tested first so that no tile outside the world is looked up.
    if (WorldGen::InWorld(cell.X, cell.Y) && !WorldGen::SolidTile(cell)) {
        Lighting::AddLight(npc.Center(), 0.3f, 0.26f, 0.05f);
    }
}

} // namespace

void AI_061_SantaTank(NPC& npc) {
    const Tank tank{npc};
    const int quartersLost = LifeQuartersLost(npc);
    const Mood& mood = kMoods[quartersLost];
    npc.noGravity = true;
    npc.noTileCollide = true;
    // By day it looks for no new target.
    if (!Main::dayTime) {
        npc.TargetClosest();
    }
    ShineHeadlights(npc);

    if (!Main::dayTime) {
        DriveOrFire(tank, mood);
    } else {
        npc.EncourageDespawn(10);
        if (npc.velocity.X == 0) {
            npc.velocity.X = 0.1f;
        }
    }
    if (Main::LogicHost()) {
        FireFromHatch(tank, mood);
    }
    // At night it drives at 2 to 5, faster with more damage. By day DriveOrFire no longer runs and
    // cannot end a stop, so the firing state is ignored here and the tank can still roll away.
    GlideOverGround(npc, Main::dayTime ? kLeaving : 2 + quartersLost, tank.IsFiring() && !Main::dayTime);
}

} // namespace sod
