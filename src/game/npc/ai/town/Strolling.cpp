// Standing about, and whether the way ahead is fit to walk.
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/tiles/Tile.h"

namespace sod::Town {
namespace {

using enum TownActivity;

/// Beyond this many tiles from home it looks after where it walks only on the way out.
constexpr int kNeighbourhood = 35;
// Counted from the row above the feet. With the feet in row 100, rows 99 to 104 are looked at;
// level ground is row 101, so ground up to three tiles lower is accepted.
constexpr int kDeepestStep = 6;

bool IsHeadUnderWater(const NPC& npc) {
    return Collision::DrownCollision(npc.position, npc.width, npc.height, 1, true);
}

// Takes off at most 0.1 a tick and never overshoots: 0.25 becomes 0.15, then 0.05, then exactly 0.
// HeadHome needs that exact 0 before it lets the resident sit down.
void SlowDown(NPC& npc) {
    constexpr float kFriction = 0.1f;
    npc.velocity.X -= Clamp(npc.velocity.X, -kFriction, kFriction);
}

// A walk of 200 to 499 ticks, with at least 200 more for small animals.
void SetOff(const Resident& resident) {
    resident.Begin(Walking, 200 + Random(300) + (resident.isCritter ? RandomBetween(200, 399) : 0));
}

void WaitToWalk(const Resident& resident) {
    NPC& npc = resident.npc;
    const float before = resident.ticksLeft();
    if (resident.isPet && !resident.isTalkedTo && before > 100 && before < 150) {
        TryIdleAnimation(resident, npc.type == NPCID::TownDog ? 60 : 120);
    }
    resident.ticksLeft() = Max(resident.ticksLeft() - 1, 0);
    // The idle animation may have begun an activity of its own, which setting off or turning round
    // would spoil.
    if (!resident.Is(Standing)) {
        return;
    }
    const bool swims = resident.IsSwimmer();
    const WalkPrediction way = PredictWalk(resident, TileAhead(npc), npc.wet && !swims);
    // With its head under water it leaves at once, without waiting for the count or asking about
    // the ground ahead.
    if (!swims && npc.wet && IsHeadUnderWater(npc)) {
        SetOff(resident);
    } else if (resident.ticksLeft() <= 0 && !way.avoidFalling) {
        SetOff(resident);
    } else if (resident.ticksLeft() <= 0) {
        // The way ahead is unfit, so it faces the other way and waits another 60 to 179 ticks. The
        // next look then tests the ground on that side.
        resident.TurnRound();
        resident.ticksLeft() = ToFloat(60 + Random(120));
    }
}

void HeadHome(const Resident& resident) {
    NPC& npc = resident.npc;
    // Row and column both have to match, so one that stands right above or below its spot keeps
    // walking too.
    if (resident.tile != resident.restingSpot) {
        npc.direction = resident.restingSpot.X < resident.tile.X ? -1 : 1;
        resident.Begin(Walking, 200 + Random(200));
        return;
    }
    // Read before slowing down, so that the tick which brings it to rest is still sent to the
    // others.
    npc.netUpdate |= npc.velocity.X != 0;
    SlowDown(npc);
    if (npc.velocity.X != 0) {
        return;
    }
    TrySittingAt(resident, resident.restingSpot);
    if (resident.isPet) {
        TryIdleAnimation(resident, npc.type == NPCID::TownDog ? 240 : 480);
    }
}

/// Keeps to the neighbourhood, and looks now this way, now that.
void LookAbout(const Resident& resident) {
    const int fromHome = resident.tile.X - resident.restingSpot.X;
    if (resident.counter() != 0 || (resident.wantsHome && !resident.isResting)) {
        return;
    }
    // Within 25 tiles it turns about once in 80 ticks and then keeps still for 200. Beyond 50 it
    // turns as soon as it faces away from home: at 60 tiles to the right and facing right, it
    // turns left. In between it is left alone.
    if (Abs(fromHome) <= 25) {
        if (OneIn(80)) {
            resident.TurnRound();
            resident.counter() = 200;
        }
    } else if (Abs(fromHome) > 50 && SignOf(fromHome) == resident.npc.direction) {
        resident.TurnRound();
    }
}

/// It has reached something that residents don't stop in front of, or somebody who stands in the way.
bool IsInTheWay(const NPC& npc) {
    // The line runs down through the body, and false means that a tile on it stopped the search.
    if (!Utils::PlotTileLine(npc.Top(), npc.Bottom(), ToFloat(npc.width), DelegateMethods::SearchAvoidedByNPCs)) {
        return true;
    }
    Rectangle reach = npc.Hitbox();
    // Anyone within 20 pixels to either side counts, but only if they are friendly and standing
    // still.
    reach.Inflate(20, 0);
    for (const NPC& other : ActiveNPCs()) {
        if (other.whoAmI != npc.whoAmI && other.friendly && other.velocity.X == 0 && other.Hitbox().Intersects(reach)) {
            return true;
        }
    }
    return false;
}

/// The ground ahead is no more than a few tiles down, and not under deep water.
bool IsSafeToStepDown(const NPC& npc, Point ahead) {
    int liquid = 0;
    for (int row = ahead.Y - 1; row < ahead.Y - 1 + kDeepestStep; row++) {
        const Tile tile = Main::tile(ahead.X, row);
        if (tile.liquid() > 0) {
            if (tile.lava()) {
                // Lava anywhere above the ground rules the step out, however shallow it is.
                return false;
            }
            liquid++;
        }
        if (!tile.nactive() || !Main::tileSolid[tile.type()]) {
            continue;
        }
        // The wet cells passed on the way down are compared with the body's height in whole tiles,
        // rounded up. A height of 40 gives 3, so ground under three wet cells is refused.
        if (liquid >= (npc.height + 15) / 16) {
            return false;
        }
        // Where the body would be if it stood centred on that ground. Shallow water is accepted
        // only if it would not drown there.
        const Vector2 landing = Point(ahead.X, row).ToWorldCoordinates(8, 0) - Vector2(npc.width / 2, npc.height);
        return liquid == 0 || !Collision::DrownCollision(landing, npc.width, npc.height, 1, true);
    }
    return false;
}

} // namespace

// Looks 15 pixels ahead of the middle. With x at 800 and a width of 18, facing right gives 824 /
// 16 = 51 and facing left gives 794 / 16 = 49.
Point TileAhead(const NPC& npc) {
    return {ToInt(npc.position.X + npc.width / 2 + 15 * npc.direction) / kTileSize,
            ToInt(npc.position.Y + npc.height - 16) / kTileSize};
}

WalkPrediction PredictWalk(const Resident& resident, Point ahead, bool isDrowning) {
    const NPC& npc = resident.npc;
    const int toHome = resident.restingSpot.X - resident.tile.X;
    WalkPrediction prediction;
    // The search for obstacles runs only in the last 30 ticks of the count, when stopping is near.
    // Drowning overrides it.
    prediction.keepWalking = isDrowning || (npc.townNPC && resident.ticksLeft() < 30 && IsInTheWay(npc));
    // More than 35 tiles out and facing home, it ignores drops, or a single pit could keep it away
    // for good.
    const bool isComingHome = Abs(toHome) > kNeighbourhood && SignOf(toHome) == npc.direction;
    prediction.avoidFalling = !resident.isCritter && !isComingHome && !IsSafeToStepDown(npc, ahead);
    return prediction;
}

void StandAbout(Resident& resident) {
    NPC& npc = resident.npc;
    resident.counter() -= resident.counter() > 0 ? 1 : 0;
    // These go swimming at once instead of waiting, and for longer than a walk on land.
    if (npc.wet && (resident.isAmphibian || resident.isSlime)) {
        if (Main::LogicHost()) {
            resident.Begin(Walking, 200 + RandomBetween(500, 699));
        }
        return;
    }
    if (resident.isTalkedTo || !resident.wantsHome || resident.isCritter) {
        npc.velocity.X *= resident.isRodent ? 0.5f : 1;
        SlowDown(npc);
        if (Main::LogicHost()) {
            WaitToWalk(resident);
        }
    } else if (Main::LogicHost()) {
        HeadHome(resident);
    }
    // Asked again because the steps above may have begun a walk. Begin leaves the counter at 0, so
    // LookAbout could turn the walker away from the side just chosen.
    if (Main::LogicHost() && resident.Is(Standing)) {
        LookAbout(resident);
    }
}

void Hesitate(const Resident& resident) {
    if (Main::LogicHost()) {
        resident.counter() -= 1;
        if (OneIn(60) && resident.counter() == 0) {
            resident.TurnRound();
            resident.counter() = 60;
        }
    }
    if (Linger(resident)) {
        resident.Begin(Standing, 60 + Random(60), 40);
    }
}

void Cower(const Resident& resident) {
    // Called before the tests so that the countdown and the slowing go on in either case.
    const bool isOver = Linger(resident);
    // Danger tops the count up before it runs out, so it goes on cowering for at least 60 ticks
    // after the last danger has gone.
    if (resident.isInDanger && resident.ticksLeft() < 60) {
        resident.ticksLeft() = 180;
        resident.npc.netUpdate = true;
    } else if (isOver) {
        resident.Pause();
    }
}

} // namespace sod::Town
