// The great moth of the eclipse: hovers overhead, chases its target, sweeps past it from the side, and lays eggs on the
// ground nearby.
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/events/Moths.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using namespace MothState;

// The further states of `ai[0]`. A move goes through its fractions in turn.
constexpr float kChasing = 2;
// The charge in three steps: a place to the side, a short wind-up, the rush itself.
constexpr float kLiningUp = 3;
constexpr float kWindingUp = 3.1f;
constexpr float kCharging = 3.2f;
// The egg in three steps. Seeking takes a single tick on the logic host, and the nest it finds is
// kept in `ai` for the other two.
constexpr float kSeekingNest = 4;
constexpr float kFlyingToNest = 4.1f;
constexpr float kLaying = 4.2f;

// Checked against the brood before each search for a nest, not while an egg is being laid.
constexpr int kLargestBrood = 7;
constexpr float kGiveUpDistance = 3000;
constexpr float kFarOff = 1000;

// Several names share a slot: `ai[1]` is a tick count, the heading of a charge or the nest's
// column, and `ai[2]` is the haste or the nest's row. Each reads true only in the states that
// wrote it.
struct Moth {
    NPC& npc;

    float state() const { return npc.ai[0]; }
    float& ticks() const { return npc.ai[1]; }
    /// What it gains in speed over a move.
    float& haste() const { return npc.ai[2]; }
    /// -1 or 1, in a charge.
    float& heading() const { return npc.ai[1]; }
    /// The block that the egg will lie on.
    Point nest() const { return {ToInt(npc.ai[1]), ToInt(npc.ai[2])}; }
    // Has a slot of its own because the nest holds `ai[1]` and `ai[2]` all through the laying.
    float& layingTicks() const { return npc.ai[3]; }

    void Enter(float state) const { EnterMothState(npc, state); }
    /// Goes on to the next step of a move.
    void Continue(float state) const {
        // Leaves the other slots alone, so the nest carries over from the flight to the laying. A
        // step that needs a fresh count has to clear it itself.
        npc.ai[0] = state;
        npc.netUpdate = true;
    }
};

// The test keeps a moth that is already leaving from asking for a network update on every tick.
void Leave(Moth moth) {
    if (moth.state() != kLeaving) {
        moth.Continue(kLeaving);
    }
}

// Runs ahead of the state, so a change made here takes effect in the same tick. Changes of state
// are left to the logic host.
void MindTarget(Moth moth) {
    NPC& npc = moth.npc;
    if (!Main::eclipse) {
        if (Main::LogicHost()) {
            Leave(moth);
        }
    } else if (HasLostTarget(npc)) {
        npc.TargetClosest();
        // The target has just been picked afresh, so if this one is dead or too far off there is
        // no point in staying.
        if (Main::LogicHost() && (npc.TargetPlayer().dead || TargetDistance(npc) > kGiveUpDistance)) {
            Leave(moth);
        }
    } else if (Main::LogicHost() && moth.state() > kReturning && TargetDistance(npc) > kFarOff) {
        moth.Continue(kReturning);
    }
}

/// Faces the target, unless that is within `tolerance` pixels of its own column.
void FaceTargetBeyond(NPC& npc, float tolerance) {
    const float way = ToTarget(npc).X;
    // Within the band the old direction stays, which keeps the moth from flipping to and fro right
    // above its target.
    if (Abs(way) > tolerance) {
        npc.direction = SignOf(way);
    }
    npc.spriteDirection = npc.direction;
}

// Draws until a move is accepted; hovering stands for none so far. An egg is refused when the
// brood is full and a chase when the target is out of sight, but lining up is accepted every time,
// so the loop comes to an end.
void ChooseMove(Moth moth) {
    moth.Enter(kHovering);
    while (moth.state() == kHovering) {
        switch (RandomBetween(0, 2)) {
        case 2:
            if (CountMothBrood() < kLargestBrood) {
                moth.Continue(kSeekingNest);
            }
            break;
        case 1:
            moth.Continue(kLiningUp);
            break;
        default:
            if (SeesTargetCenter(moth.npc)) {
                moth.Continue(kChasing);
            }
            break;
        }
    }
}

// Stays near a point 200 pixels above the target: it idles within 80 pixels of that point, flies
// to it from farther off, and beyond 800 goes over to returning. The logic host counts the ticks
// to the next move.
void Hover(Moth moth) {
    constexpr float kMoveInterval = 180;
    NPC& npc = moth.npc;
    npc.TargetClosest();
    FaceTargetBeyond(npc, 2);
    LeanIntoFlight(npc, 9, 0.1f);
    BounceOffWalls(npc);

    const Vector2 way = ToTarget(npc) - Vector2(0, 200);
    const float distance = way.Length();
    if (distance > 800) {
        moth.Enter(kReturning);
    } else if (distance > 80) {
        Blend(npc, WithLength(way, 6), 29);
    } else {
        Idle(npc);
    }
    if (!Main::LogicHost()) {
        return;
    }
    ++moth.ticks();
    if (npc.justHit) {
        // Being hit brings the next move nearer, by 10 to 29 ticks.
        moth.ticks() += RandomBetween(10, 29);
    }
    if (moth.ticks() >= kMoveInterval) {
        ChooseMove(moth);
    }
}

// Flies straight through blocks toward the target, the faster the farther away: 17 a tick from
// 1000 pixels.
void Return(Moth moth) {
    NPC& npc = moth.npc;
    npc.collideX = false;
    npc.collideY = false;
    npc.noTileCollide = true;
    npc.knockBackResist = 0;
    if (HasLostTarget(npc)) {
        npc.TargetClosest();
    }
    FaceFlight(npc);
    LeanIntoFlight(npc, 9, 0.08f);
    const float distance = TargetDistance(npc);
    // It must be clear of tiles first, because the next tick gives it back its collision with
    // them.
    if (Main::LogicHost() && distance < 300 && !IsInsideTiles(npc)) {
        moth.Enter(kHovering);
    }
    Blend(npc, WithLength(ToTarget(npc), distance / 100 + 7), 24);
}

// Follows the target for up to 240 ticks, or until it is out of sight, at half its contact damage.
void Chase(Moth moth) {
    constexpr float kChaseTicks = 240;
    NPC& npc = moth.npc;
    npc.knockBackResist = 0;
    npc.damage = npc.defDamage / 2;
    if (HasLostTarget(npc)) {
        npc.TargetClosest();
        moth.Enter(kHovering);
    }
    FaceTargetBeyond(npc, 10);
    LeanIntoFlight(npc, 4, 0.1f);
    BounceOffWalls(npc);

    const Vector2 way = ToTarget(npc) - Vector2(0, 20);
    // Over a full chase this adds about 5.3 to the speed, or 9.3 in expert mode.
    moth.haste() += 1 / 45.0f + (Main::expertMode() ? 1 / 60.0f : 0);
    Blend(npc, WithLength(way, moth.haste() + 4 + way.Length() / 120), 19);
    if (Main::LogicHost() && (++moth.ticks() > kChaseTicks || !SeesTargetCenter(npc))) {
        moth.Enter(kHovering);
    }
}

void FaceCharge(NPC& npc) {
    npc.direction = npc.velocity.X < 0 ? -1 : 1;
    npc.spriteDirection = npc.direction;
}

/// Takes up a place level with the target, well to one side.
void LineUp(Moth moth) {
    NPC& npc = moth.npc;
    npc.noTileCollide = true;
    npc.knockBackResist = 0;
    FaceCharge(npc);
    LeanIntoFlight(npc, 4, 0.07f);
    const Vector2 way = ToTarget(npc);
    // The goal below lies 400 pixels to the side, so 350 is reached on the way there and the moth
    // need not settle first.
    if (Main::LogicHost() && Abs(way.X) > 350 && Abs(way.Y) < 20) {
        moth.Continue(kWindingUp);
        // The line below adds a thirtieth to this zero, so the wind-up's count passes 10 on its
        // tenth tick.
        moth.ticks() = 0;
    }
    // Serves as a gain in speed here, not as a count: after 30 ticks the moth flies at 9 and not
    // 8.
    moth.ticks() += 1 / 30.0f;
    Blend(npc, WithLength(way + Vector2(way.X < 0 ? 400 : -400, -12), moth.ticks() + 8), 3);
}

// Turns toward a point just above the target for ten ticks, and then takes the full speed of the
// aim at once.
void WindUp(Moth moth) {
    NPC& npc = moth.npc;
    npc.noTileCollide = true;
    npc.knockBackResist = 0;
    LeanIntoFlight(npc, 4, 0.07f);
    const Vector2 aim = WithLength(ToTarget(npc) - Vector2(0, 12), 16);
    Blend(npc, aim, 7);
    FaceCharge(npc);
    if (++moth.ticks() > 10 && Main::LogicHost()) {
        npc.velocity = aim;
        npc.direction = aim.X < 0 ? -1 : 1;
        moth.Continue(kCharging);
        // Goes into the slot that held the ticks, so it can be written only when the count is
        // done. It fixes the side of the charge.
        moth.heading() = npc.direction;
    }
}

// Rushes on to the side fixed by the wind-up, gaining 1 in speed every 30 ticks. Only the sideways
// speed is set here, so the climb or fall is the one it launched with.
void Charge(Moth moth) {
    NPC& npc = moth.npc;
    npc.noTileCollide = true;
    npc.collideX = false;
    npc.collideY = false;
    npc.knockBackResist = 0;
    npc.damage = ToInt(npc.defDamage * 1.3f);
    moth.haste() += 1 / 30.0f;
    npc.velocity.X = (moth.haste() + 16) * moth.heading();

    const float way = ToTarget(npc).X;
    // Heading right with the target 300 pixels to the left, this gives 300, so it has passed.
    // Before passing, the product is negative.
    const bool hasPassed = -way * moth.heading() > 260;
    if (Main::LogicHost() && hasPassed) {
        // Inside tiles it does not stop to hover but flies on. If it is still in them 800 pixels
        // past, it turns to returning, which ignores tiles.
        if (!IsInsideTiles(npc)) {
            moth.Enter(kHovering);
        } else if (Abs(way) > 800) {
            moth.Enter(kReturning);
        }
    }
    LeanIntoFlight(npc, 4, 0.07f);
}

/// The first ground below a cell that has no lava on it. Above the surface line the line itself will do.
std::optional<Point> GroundBelow(Point cell, bool isAboveSurface) {
    constexpr int kDepth = 49;
    for (int y = cell.Y; y < cell.Y + kDepth; ++y) {
        // Lava in the cell or right above it rules out the whole column, as does coming within 5
        // cells of the world's edge.
        if (!WorldGen::InWorld(cell.X, y, 5) || Main::tile(cell.X, y).lava() || Main::tile(cell.X, y - 1).lava()) {
            return std::nullopt;
        }
        if (WorldGen::SolidTile(cell.X, y) || (isAboveSurface && y > Main::worldSurface)) {
            return Point(cell.X, y);
        }
    }
    return std::nullopt;
}

/// Looks farther and farther around the target.
std::optional<Point> FindNest(const NPC& npc) {
    constexpr float kReach = 600;
    const Vector2 target = npc.TargetPlayer().Center();
    const bool isAboveSurface = !IsBelowSurface(npc.Center());
    for (int attempt = 0; attempt < 1000; ++attempt) {
        // Whole division widens the box in steps, from 30 by 20 cells each way to 49 by 33 at the
        // last attempt.
        const int width = 30 + attempt / 50;
        const int height = 20 + attempt / 75;
        const int x = ToInt(target.X) / kTileSize + RandomBetween(-width, width);
        const int y = ToInt(target.Y) / kTileSize + RandomBetween(-height, height);
        if (WorldGen::SolidTile(x, y)) {
            continue;
        }
        const std::optional<Point> ground = GroundBelow({x, y}, isAboveSurface);
        // The widest box reaches 784 pixels to the side, so the distance has to be tested as well.
        if (ground && ground->ToWorldCoordinates(8, 8).WithinRange(target, kReach)) {
            return ground;
        }
    }
    return std::nullopt;
}

void SeekNest(Moth moth) {
    moth.npc.TargetClosest();
    if (!Main::LogicHost()) {
        return;
    }
    // Hovering is set first as the outcome of a failed search. A nest then replaces all four
    // slots, with the laying ticks at zero.
    moth.Enter(kHovering);
    if (const std::optional<Point> nest = FindNest(moth.npc)) {
        moth.npc.ai = {kFlyingToNest, ToFloat(nest->X), ToFloat(nest->Y), 0};
    }
}

/// Just above the block that the egg will lie on.
Vector2 WayToNest(Moth moth) {
    return moth.nest().ToWorldCoordinates(8, -20) - moth.npc.Center();
}

void FlyToNest(Moth moth) {
    NPC& npc = moth.npc;
    if (Abs(npc.velocity.X) > 2) {
        npc.direction = SignOf(npc.velocity.X);
    }
    npc.spriteDirection = npc.direction;
    npc.noTileCollide = true;
    LeanIntoFlight(npc, 9, 0.1f);
    const Vector2 way = WayToNest(moth);
    if (way.Length() < 10) {
        moth.Continue(kLaying);
    }
    // 8 at 300 pixels, and the full 10 from 600 on.
    const float speed = Min(way.Length() / 150 + 6, 10);
    Blend(npc, WithLength(way, speed), 9);
    // Going from zero toward the velocity by at most `speed` limits its length and keeps its
    // direction.
    npc.velocity = Vector2::Zero.MoveTowards(npc.velocity, speed);
}

void LayEgg(Moth moth) {
    const NPC& npc = moth.npc;
    // `Summon` can come back with nothing, in which case the laying goes on without an egg.
    if (NPC* egg = Summon(npc, moth.nest().ToWorldCoordinates(8, 0), NPCID::VuvazazEgg, npc.whoAmI)) {
        egg->netUpdate = true;
    }
}

// Settles over the nest, lays the egg halfway through its stay and then picks what comes next.
void Lay(Moth moth) {
    constexpr float kGentle = 4;
    NPC& npc = moth.npc;
    npc.knockBackResist = 0;
    npc.noTileCollide = true;
    LeanIntoFlight(npc, 9, 0.1f);
    const Vector2 way = WayToNest(moth);
    // The ticks rise only while it is this close, so a moth that is off its place pauses and does
    // not lose its count.
    if (Main::LogicHost() && way.Length() < kGentle) {
        const float eggTick = Main::expertMode() ? 52 : 70;
        const float ticks = ++moth.layingTicks();
        // The count goes up by one, so each equality is met once: the egg at 70 and the end at
        // 140, or 52 and 104 in expert mode.
        if (ticks == eggTick) {
            LayEgg(moth);
        } else if (ticks == 2 * eggTick) {
            // Hovering is the fallback. While the brood has room, two times in three it goes
            // straight on to another nest.
            moth.Enter(kHovering);
            if (CountMothBrood() < kLargestBrood && !OneIn(3)) {
                moth.Continue(kSeekingNest);
            } else if (IsInsideTiles(npc)) {
                moth.Continue(kReturning);
            }
        }
    }
    const Vector2 step = Vector2::Zero.MoveTowards(way, kGentle);
    npc.velocity = Vector2::Zero.MoveTowards((npc.velocity + step) / 2, kGentle);
}

} // namespace

// Sets the defaults, minds the target, then runs the one function that belongs to the state.
void AI_088_Vuvazaz(NPC& npc) {
    constexpr std::pair<float, void (*)(Moth)> kStates[] = {
        {kHovering, Hover},       {kReturning, Return},       {kChasing, Chase},
        {kLiningUp, LineUp},      {kWindingUp, WindUp},       {kCharging, Charge},
        {kSeekingNest, SeekNest}, {kFlyingToNest, FlyToNest}, {kLaying, Lay},
    };
    const Moth moth{npc};
    npc.noGravity = true;
    // These are set again every tick, so what a state changes, such as passing through tiles or a
    // different damage, lasts only as long as that state.
    npc.noTileCollide = false;
    npc.knockBackResist = 0.2f * Main::GameModeInfo.KnockbackToEnemiesMultiplier;
    npc.damage = npc.defDamage;
    MindTarget(moth);

    if (moth.state() == kLeaving) {
        FlyAway(npc);
        return;
    }
    for (const auto& [state, act] : kStates) {
        if (moth.state() == state) {
            act(moth);
            // Stops at the first match, so a state entered during the act waits for the next tick.
            return;
        }
    }
}

} // namespace sod
