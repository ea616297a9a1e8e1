// Small flyers that chase whom they see and otherwise look for a corner to see past: granite flyers, star cells, deadly
// spheres, and headcrabs, which latch onto a player's head.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/BuffID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace {

// Steers flyers through a small state machine. Seek runs one phase a tick: Look chases a player in
// sight, phases through tiles when far away, heads for a corner, or gives up and bounces about
// until a way opens. Headcrabs can go from the chase to Latched, and granite flyers can curl up
// when hit. The entry functions reset tile collision and, for granite flyers, gravity and damage
// before Seek, so a phase that needs them otherwise must set them anew each tick.
constexpr float kCurlTicks = 120;
constexpr float kStuckTicks = 180;

struct Pace {
    float chase;
    /// The chase is a pixel a tick faster for each so many pixels of distance.
    float chasePerSpeed;
    float phasing;
    float phasingInertia;
    float toWaypoint;
    float stuck;
};

constexpr Pace kStarCell{8, 100, 6, 2, 3, 3};
// Also the pace of deadly spheres and whatever else runs AI_085_FloatingCells apart from
// StardustCellBig.
constexpr Pace kHeadcrab{5.5f, 100, 3, 2, 2, 2};
constexpr Pace kGranite{2, 200, 2, 3, 1, 1.5f};

struct Seeker {
    enum class Phase { Curled = -1, Looking, Chasing, Phasing, ToWaypoint, Stuck, Latched };

    NPC& npc;
    // Refers to one of the constants above; a temporary Pace would be gone by the time it is read.
    const Pace& pace;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    // Shares its slot with the waypoint's X. Curled and Stuck, which count with it, are reached
    // through Enter so that they start at 0.
    float& ticks() const { return npc.ai[1]; }
    Vector2 waypoint() const { return {npc.ai[1], npc.ai[2]}; }
    float& ticksToSearch() const { return npc.localAI[0]; }

    bool IsHeadcrab() const { return npc.type == NPCID::NebulaHeadcrab; }
    /// Keeps the count of ticks, which may be half of a waypoint.
    void TurnTo(Phase next) const { npc.ai[0] = static_cast<float>(next); }
    void Enter(Phase next) const {
        TurnTo(next);
        ticks() = 0;
    }
    void GoTo(Vector2 place) const {
        // Enter clears ai[1], so it has to come before the waypoint is written.
        Enter(Phase::ToWaypoint);
        npc.ai[1] = place.X;
        npc.ai[2] = place.Y;
    }
};

bool Sees(Vector2 from, Vector2 to) {
    return Collision::CanHit(from, 1, 1, to, 1, 1);
}

bool SeesPlayer(const NPC& npc) {
    return Sees(npc.Center(), npc.TargetPlayer().Center());
}

/// Toward the upper body.
Vector2 AimAtPlayer(const NPC& npc) {
    return ToTarget(npc) - Vector2(0, npc.TargetPlayer().height / 4);
}

/// The two corners between it and its player: level with itself, and level with the player.
struct Corners {
    // With the flyer at (100, 100) and the player at (400, 300), below is (400, 100) and beside is
    // (100, 300).
    Vector2 below;
    Vector2 beside;

    explicit Corners(const NPC& npc)
        : below(npc.TargetPlayer().Center().X, npc.Center().Y), beside(npc.Center().X, npc.TargetPlayer().Center().Y) {}
};

void Look(Seeker seeker) {
    NPC& npc = seeker.npc;
    npc.TargetClosest();
    if (SeesPlayer(npc)) {
        seeker.TurnTo(Seeker::Phase::Chasing);
        return;
    }
    if (AimAtPlayer(npc).Length() > 800) {
        seeker.TurnTo(Seeker::Phase::Phasing);
        return;
    }

    const Corners corners(npc);
    const Vector2 here = npc.Center();
    const bool seesBeside = Sees(here, corners.beside);
    // The distance of 8 keeps it from choosing the corner it is already at: GoToWaypoint counts 3
    // pixels or less as arrival and would send it straight back here.
    if (here.Distance(corners.below) > 8 && Sees(here, corners.below)) {
        const bool besideIsBetter = seesBeside && Sees(corners.beside, npc.TargetPlayer().position);
        seeker.GoTo(besideIsBetter ? corners.beside : corners.below);
    } else if (here.Distance(corners.beside) > 8 && seesBeside) {
        seeker.GoTo(corners.beside);
    } else {
        seeker.ticksToSearch() = 0;
        npc.velocity += WithLength(AimAtPlayer(npc), 0.5f);
        seeker.Enter(Seeker::Phase::Stuck);
    }
}

bool IsPlayerTaken(const NPC& headcrab) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (slot != headcrab.whoAmI && other.active && other.type == headcrab.type && other.target == headcrab.target &&
            other.ai[0] == static_cast<float>(Seeker::Phase::Latched)) {
            return true;
        }
    }
    return false;
}

void Chase(Seeker seeker) {
    NPC& npc = seeker.npc;
    const Player& player = npc.TargetPlayer();
    if (npc.type != NPCID::GraniteFlyer) {
        npc.rotation += 0.3f * npc.direction;
    }
    const Vector2 way = (seeker.IsHeadcrab() ? player.Top() : player.Center()) - npc.Center();
    const float distance = way.Length();
    // A star cell 300 pixels away aims for 300 / 100 + 8 = 11 pixels a tick, a granite flyer for
    // 300 / 200 + 2 = 3.5.
    Blend(npc, WithLength(way, distance / seeker.pace.chasePerSpeed + seeker.pace.chase), 49);
    if (!SeesPlayer(npc)) {
        seeker.Enter(Seeker::Phase::Looking);
    }
    // Comes after the check for sight, so within reach of a free head Latched wins over Looking.
    if (seeker.IsHeadcrab() && distance < 40 && player.active && !player.dead && !IsPlayerTaken(npc)) {
        npc.SetCenter(player.Top());
        npc.velocity = {};
        seeker.Enter(Seeker::Phase::Latched);
        npc.netUpdate = true;
    }
}

void LeanIntoFlight(NPC& npc) {
    if (npc.type != NPCID::GraniteFlyer) {
        npc.rotation = npc.velocity.X * 0.1f;
    }
}

void PhaseThroughTiles(Seeker seeker) {
    NPC& npc = seeker.npc;
    LeanIntoFlight(npc);
    npc.noTileCollide = true;
    Blend(npc, WithLength(ToTarget(npc), seeker.pace.phasing), seeker.pace.phasingInertia);
    // Phasing starts beyond 800 pixels and ends below 600, so it doesn't switch to and fro at one
    // distance. It must be clear of tiles first, because collision returns on the next tick.
    if (TargetDistance(npc) < 600 && !IsInsideTiles(npc)) {
        seeker.TurnTo(Seeker::Phase::Looking);
    }
}

void GoToWaypoint(Seeker seeker) {
    NPC& npc = seeker.npc;
    LeanIntoFlight(npc);
    const Vector2 way = seeker.waypoint() - npc.Center();
    const float distance = way.Length();
    Blend(npc, WithLength(way, seeker.pace.toWaypoint), 2);
    if (npc.collideX || npc.collideY) {
        seeker.Enter(Seeker::Phase::Stuck);
    }
    // Has the last word over Stuck: a flyer that hits a wall close to its goal or in sight of the
    // player looks again at once.
    if (distance < seeker.pace.toWaypoint || distance > 800 || SeesPlayer(npc)) {
        seeker.TurnTo(Seeker::Phase::Looking);
    }
}

void SearchWayOut(Seeker seeker) {
    const NPC& npc = seeker.npc;
    const bool isClear = !Collision::SolidCollision(npc.position - Vector2(10, 10), npc.width + 20, npc.height + 20);
    // The count goes on rising while tiles are near, so the search runs on the first clear tick
    // once 5 have passed.
    if (++seeker.ticksToSearch() < 5 || !isClear) {
        return;
    }
    seeker.ticksToSearch() = 0;
    const Corners corners(npc);
    for (const Vector2 corner : {corners.below, corners.beside}) {
        if (Sees(npc.Center(), corner) && Sees(npc.TargetPlayer().Center(), corner)) {
            seeker.GoTo(corner);
            return;
        }
    }
}

void BounceAbout(Seeker seeker) {
    NPC& npc = seeker.npc;
    LeanIntoFlight(npc);
    npc.velocity *= {npc.collideX ? -0.8f : 1, npc.collideY ? -0.8f : 1};
    // A zero velocity has no direction to lengthen, so it gets a nudge toward the player.
    if (npc.velocity == Vector2::Zero) {
        npc.velocity = WithLength(AimAtPlayer(npc), 0.1f);
    }
    Blend(npc, WithLength(npc.velocity, seeker.pace.stuck), 19);
    if (++seeker.ticks() > kStuckTicks) {
        seeker.Enter(Seeker::Phase::Looking);
    }
    if (SeesPlayer(npc)) {
        seeker.TurnTo(Seeker::Phase::Looking);
    }
    SearchWayOut(seeker);
}

/// It blinds the player until one of the two is dead.
void CoverEyes(Seeker seeker) {
    NPC& npc = seeker.npc;
    Player& player = npc.TargetPlayer();
    if (!player.active || player.dead) {
        seeker.Enter(Seeker::Phase::Looking);
        npc.netUpdate = true;
        return;
    }
    npc.SetCenter((player.gravDir == 1 ? player.Top() : player.Bottom()) + Vector2(4 * player.direction, 0));
    npc.gfxOffY = player.gfxOffY;
    npc.velocity = {};
    if (!player.creativeGodMode) {
        // The buff is given for 59 ticks and renewed on each tick, so the player sees again about
        // a second after the headcrab lets go.
        player.AddBuff(BuffID::Obstructed, 59, true);
    }
}

void Curl(Seeker seeker) {
    NPC& npc = seeker.npc;
    npc.noGravity = false;
    npc.dontTakeDamage = true;
    npc.velocity.X *= 0.98f;
    if (++seeker.ticks() >= kCurlTicks) {
        // Clearing ai sets the phase to 0, which is Looking, and the entry function restores
        // flight and damage on the next tick.
        npc.ai = {};
    }
}

void Seek(Seeker seeker) {
    switch (seeker.phase()) {
    case Seeker::Phase::Curled:
        Curl(seeker);
        break;
    case Seeker::Phase::Looking:
        Look(seeker);
        break;
    case Seeker::Phase::Chasing:
        Chase(seeker);
        break;
    case Seeker::Phase::Phasing:
        PhaseThroughTiles(seeker);
        break;
    case Seeker::Phase::ToWaypoint:
        GoToWaypoint(seeker);
        break;
    case Seeker::Phase::Stuck:
        BounceAbout(seeker);
        break;
    case Seeker::Phase::Latched:
        CoverEyes(seeker);
        break;
    }
}

} // namespace

void AI_085_FloatingCells(NPC& npc) {
    const Seeker seeker{npc, npc.type == NPCID::StardustCellBig ? kStarCell : kHeadcrab};
    npc.noTileCollide = false;
    Seek(seeker);
    // Leaves before the rotation is overwritten, so the spin from Chase stays on deadly spheres;
    // the others get a tilt or 0.
    if (npc.type == NPCID::DeadlySphere) {
        return;
    }
    npc.rotation = seeker.IsHeadcrab() ? npc.velocity.X * 0.1f : 0;
    // On a player's head it is drawn with the player.
    npc.hide = seeker.IsHeadcrab() && seeker.phase() == Seeker::Phase::Latched;
    KeepApart(npc, 0.05f);
}

void AI_091_GraniteFlyer(NPC& npc) {
    const Seeker seeker{npc, kGranite};
    npc.noGravity = true;
    npc.noTileCollide = npc.dontTakeDamage = false;
    // The chance is rolled on the logic host alone, and netUpdate marks the outcome for sending.
    if (npc.justHit && Main::LogicHost() && Main::expertMode() && OneIn(6)) {
        seeker.Enter(Seeker::Phase::Curled);
        npc.netUpdate = true;
    }
    Seek(seeker);
}

} // namespace sod
