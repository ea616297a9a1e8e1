// Walking about: over steps and through doors, and out of the water.
#include "base/core/Numbers.h"
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/StepClimbing.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Doors.h"
#include "game/world/tiles/Tile.h"

namespace sod::Town {
namespace {

using enum TownActivity;

using NetMessage::DoorEdit;
using NetMessage::DoorMove;

// Moves a resident for one tick, on foot or in water, and deals with doors. Walk first decides
// whether to rest, works out whether the resident is drowning and spends walking time. It then
// sets the speed, takes steps and hands over to WalkOnGround or, off the ground, to
// HoldBackFromDrop. WalkOnGround deals with a closed door before it builds an Obstacles, which
// picks a jump or a turn from the cells ahead. The resident's counter carries state between ticks:
// a countdown to the next leap out of water, or the place of the last jump. Upward speeds are
// negative.
constexpr float kJump = -6;
constexpr float kHop = -5;
constexpr float kHalfHop = -4.4f;

struct Pace {
    float acceleration;
    float topSpeed;
};

// The first case that fits wins, so the order matters: a wet slime keeps its swimming pace even in
// danger.
Pace PaceOf(const Resident& resident) {
    const NPC& npc = resident.npc;
    if (resident.isSlime && npc.wet) {
        return {0.2f, 2};
    }
    if (resident.isRodent) {
        return {1, 2};
    }
    // At full health the top speed is 1.5, at half health 1.5 + 0.45 = 1.95, and near death almost
    // 2.4.
    if (npc.friendly && (resident.isInDanger || resident.isDrowning)) {
        // The worse it is hurt, the faster it runs.
        return {0.1f, 1.5f + 0.9f * (1 - npc.GetLifePercent())};
    }
    if (npc.type == NPCID::ExplosiveBunny && resident.isInDanger) {
        return {0.1f, 1.5f};
    }
    if (npc.type == NPCID::SeaTurtle) {
        return npc.wet ? Pace{1, 2.5f} : Pace{0.07f, 0.2f};
    }
    if (resident.isTurtle) {
        return npc.wet ? Pace{1, 2} : Pace{0.07f, 0.5f};
    }
    const bool isSquirrel = IsAnyOf(npc.type, {NPCID::Squirrel, NPCID::SquirrelRed, NPCID::SquirrelGold}) ||
                            (npc.type >= NPCID::GemSquirrelAmethyst && npc.type <= NPCID::GemSquirrelAmber);
    return {0.07f, isSquirrel ? 1.5f : 1};
}

void MoveAhead(const Resident& resident) {
    NPC& npc = resident.npc;
    const auto [acceleration, topSpeed] = PaceOf(resident);
    float& speed = npc.velocity.X;
    if (resident.isAmphibian && npc.wet) {
        // An amphibian swims in strokes. With a top speed of 2 the kick is 20, which loses a tenth
        // per tick and drops below 0.05 after 57 ticks; the next kick also waits until it hardly
        // rises or sinks.
        const bool isStill = Abs(speed) < 0.05f && Abs(npc.velocity.Y) < 0.05f;
        speed = isStill ? speed + topSpeed * 10 * npc.direction : speed * 0.9f;
    } else if (Abs(speed) > topSpeed) {
        // Too fast in the air is left alone, so a jump keeps its momentum; on the ground a fifth
        // of the speed goes per tick.
        if (IsOnGround(npc)) {
            npc.velocity *= 0.8f;
        }
    } else {
        speed = Clamp(speed + acceleration * npc.direction, -topSpeed, topSpeed);
    }
}

void TakeSteps(NPC& npc) {
    // The position is the top edge, so this holds once the head is more than 32 pixels above the
    // top of the home row.
    const bool isAboveHome = npc.position.Y < npc.homeTileY * kTileSize - 32;
    if (isAboveHome && IsOnGround(npc)) {
        Collision::StepDown(npc.position, npc.velocity, npc.width, npc.height, npc.stepSpeed, npc.gfxOffY);
    }
    // While it rises a jump is under way, and stepping up would interfere with it.
    if (npc.velocity.Y >= 0) {
        Collision::StepUp(npc.position, npc.velocity, npc.width, npc.height, npc.stepSpeed, npc.gfxOffY, 1,
                          !isAboveHome, Collision::kKeepOffFurniture);
    }
}

// The slowdown is a factor on the speed: 1 keeps it, 0.2 leaves a fifth.
void StopAt(const Resident& resident, float slowdown) {
    resident.Begin(Standing, 50 + Random(50), 40);
    resident.npc.velocity.X *= slowdown;
}

/// A town slime in mid-hop that sees no ground below holds back.
void HoldBackFromDrop(const Resident& resident) {
    const NPC& npc = resident.npc;
    if (!resident.isSlime || npc.wet) {
        return;
    }
    const Point feet(CenterTile(npc).X, ToInt(npc.position.Y + npc.height - 16) / kTileSize);
    int support = 0;
    // Looks at three columns by six rows below the feet, and liquid counts as support too. One
    // full row of floor gives 3 and lets the hop go on; one or two lone cells do not.
    for (int x = feet.X - 1; x <= feet.X + 1; x++) {
        for (int y = feet.Y + 1; y <= feet.Y + 6; y++) {
            support += Main::tile(x, y).liquid() > 0 || IsSolidCell(x, y);
        }
    }
    if (support <= 2) {
        StopAt(resident, 0.2f);
    }
}

/// The deeper it is, the higher it jumps.
void JumpOutOfWater(const Resident& resident, Point ahead) {
    NPC& npc = resident.npc;
    // Counts wet cells upwards in the column just short of the one ahead, starting from -1. Three
    // wet cells give a depth of 2, and the count stops at 10.
    int depth = -1;
    while (depth < 10 && Main::tile(ahead.X - npc.direction, ahead.Y - depth - 1).liquid() > 0) {
        depth++;
    }
    // The speed that rises a given height against a pull of 0.3 per tick is the root of 2 * 0.3 *
    // height. A depth of 2 means 64 pixels and a speed of about 6.2; a depth of 10 gives about
    // 10.7.
    npc.velocity.Y = -Min(std::sqrt((depth * 16 + 32) * 2 * 0.3f), 26);
    npc.netUpdate = true;
}

bool IsDoor(Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    return tile.nactive() && (tile.type() == TileID::ClosedDoor || tile.type() == TileID::TallGateClosed);
}

void OpenDoorAhead(const Resident& resident, Point door) {
    NPC& npc = resident.npc;
    // Only the host changes the world; elsewhere the resident just waits at the door.
    if (!Main::LogicHost()) {
        return;
    }
    const bool opensAhead = WorldGen::OpenDoor(door.X, door.Y, npc.direction);
    // If the door cannot swing away from the resident it is tried the other way, and the message
    // carries the direction that worked. Both fail on a tall gate, which is tried last.
    if (opensAhead || WorldGen::OpenDoor(door.X, door.Y, -npc.direction)) {
        Send(DoorMove{
            .edit = DoorEdit::OpenDoor, .cell = door, .direction = opensAhead ? npc.direction : -npc.direction});
    } else if (WorldGen::ShiftTallGate(door.X, door.Y, false)) {
        Send(DoorMove{.edit = DoorEdit::OpenGate, .cell = door});
    } else {
        resident.TurnRound();
        return;
    }
    // CloseDoorBehind reads these later. The extra time lets the resident get through before its
    // walk runs out.
    npc.doorX = door.X;
    npc.doorY = door.Y;
    npc.closeDoor = true;
    npc.netUpdate = true;
    resident.ticksLeft() += 80;
}

/// One tick's dealings with whatever lies ahead.
class Obstacles {
public:
    Obstacles(const Resident& resident, Point ahead, bool isDrop, bool isEscaping)
        : _resident(resident), _ahead(ahead), _isDrop(isDrop), _isEscaping(isEscaping) {}

    // Tests run from the highest obstacle down to the drop, and the first that fits decides. A
    // resident taller than 47 pixels treats a block two rows up as a wall even with a gap beneath
    // it.
    void Face() {
        const int height = _resident.npc.height;
        const bool isTall = WorldGen::SolidOrSlopedTile(_ahead.X, _ahead.Y - 2) &&
                            (height > 47 || WorldGen::SolidOrSlopedTile(_ahead.X, _ahead.Y - 1));
        if (isTall) {
            HasHeadroom(5, 3) ? Jump(kJump) : FaceWall();
        } else if (WorldGen::SolidOrSlopedTile(_ahead.X, _ahead.Y - 1)) {
            HasHeadroom(4, 2) ? Jump(kHop) : TurnBack();
        } else if (IsHalfStep()) {
            // The half step needs three free rows from two columns back up to the column ahead, or
            // the hop would hit something.
            const int behind = _ahead.X - 2 * _resident.npc.direction;
            Collision::SolidTilesVersatile(behind, _ahead.X, _ahead.Y - 3, _ahead.Y - 1) ? TurnBack() : Jump(kHalfHop);
        } else if (_isDrop) {
            ShyAway();
        } else if (_resident.isSlime && IsClearBehind(2)) {
            Jump(kHop);
        }
    }

    bool StandsStill() const { return _standsStill; }

private:
    // Facing left, the first column is greater than the second, so the query must accept its
    // bounds in either order.
    bool IsClearBehind(int rows) const {
        const int direction = _resident.npc.direction;
        return !Collision::SolidTilesVersatile(_ahead.X - 2 * direction, _ahead.X - direction, _ahead.Y - rows,
                                               _ahead.Y - 1);
    }

    // The rows above the resident must be free, and so must those above the obstacle. For a wall
    // two blocks high, (5, 3) checks rows 3 to 5 over it and rows 1 to 5 on the near side.
    bool HasHeadroom(int rows, int lowestRowAhead) const {
        return IsClearBehind(rows) &&
               !Collision::SolidTiles(_ahead.X, _ahead.X, _ahead.Y - rows, _ahead.Y - lowestRowAhead);
    }

    bool IsHalfStep() const {
        const NPC& npc = _resident.npc;
        // The top of the block has to be more than 20 pixels above the feet; anything lower is
        // left to TakeSteps.
        return npc.position.Y + npc.height - _ahead.Y * kTileSize > 20 && IsSolidCell(_ahead.X, _ahead.Y) &&
               !Main::tile(_ahead.X, _ahead.Y).topSlope();
    }

    // The factors multiply: a wet critter that is no rodent turns a hop of -5 into -7.2.
    void Jump(float speed) const {
        NPC& npc = _resident.npc;
        npc.velocity.Y = speed;
        if (npc.wet) {
            npc.velocity.Y *= 1.2f;
        }
        if (_resident.isCritter && !_resident.isRodent) {
            npc.velocity.Y *= 1.2f;
        }
        npc.netUpdate = true;
    }

    // In danger there is no point in running back, so the caller is told to make it cower.
    void TurnBack() {
        _standsStill = _resident.isInDanger;
        _resident.TurnRound();
        _resident.npc.velocity.X *= -1;
    }

    // A rodent keeps going at the wall until a solid cell is right in front of its middle. Others
    // turn back, except one that is escaping from water and not in danger, which keeps pressing
    // on.
    void FaceWall() {
        NPC& npc = _resident.npc;
        if (_resident.isRodent) {
            const Point nose = CenterTile(npc);
            if (WorldGen::SolidTile(nose.X + npc.direction, nose.Y)) {
                _resident.TurnRound();
                npc.velocity.X = 0;
            }
        } else if (_resident.isInDanger || !_isEscaping) {
            TurnBack();
        }
    }

    void ShyAway() {
        _standsStill = _resident.isInDanger;
        // One that is escaping from water accepts the drop, since turning would take it back.
        if (!_isEscaping) {
            _resident.TurnRound();
            _resident.npc.velocity.X *= -1;
        }
    }

    const Resident& _resident;
    Point _ahead;
    bool _isDrop;
    bool _isEscaping;
    bool _standsStill = false;
};

// Standing still does not count as moving ahead.
bool IsMovingAhead(const NPC& npc) {
    return npc.velocity.X * npc.direction > 0;
}

// A single gap among the three cells is enough to fail.
bool IsOnFirmGround(const Resident& resident, int row) {
    return IsSolidCell(resident.tile.X - 1, row) && IsSolidCell(resident.tile.X, row) &&
           IsSolidCell(resident.tile.X + 1, row);
}

void WalkOnGround(Resident& resident) {
    NPC& npc = resident.npc;
    const Point ahead = TileAhead(npc);
    WalkPrediction way = PredictWalk(resident, ahead, resident.isDrowning);
    const bool isEscaping = npc.townNPC && npc.wet && resident.isDrowning;
    // At 0 or below the countdown is over; -1 also means that no countdown has begun, so the first
    // leap comes at once.
    const bool jumpedOut = isEscaping && resident.counter() <= 0;
    if (jumpedOut) {
        way.avoidFalling = true;
        JumpOutOfWater(resident, ahead);
    } else if (way.avoidFalling && !IsOnFirmGround(resident, ahead.Y + 1)) {
        // Without this the renewal further down would replace the resting time with 90.
        way.keepWalking = false;
        StopAt(resident, 1);
    }

    // The counter holds the place of the last jump, so an equal position means that it came down
    // where it took off.
    if (!jumpedOut && npc.position.X == resident.counter()) {
        // It jumped here before, and got nowhere.
        resident.TurnRound();
        resident.counter() = 180;
    }
    // A drowning resident waits up to 180 ticks between leaps. A stored position such as 5000 is
    // clamped to 180 and becomes 179; out of danger of drowning the counter goes back to -1.
    resident.counter() = resident.isDrowning && !jumpedOut ? Clamp(resident.counter(), 1, 180) - 1 : -1;

    const Point door(ahead.X, ahead.Y - 2);
    // By day it mostly turns back from a closed door, as from any wall.
    if (npc.townNPC && IsDoor(door) && (resident.wantsHome || OneIn(10))) {
        OpenDoorAhead(resident, door);
        return;
    }
    if (!IsMovingAhead(npc)) {
        return;
    }
    Obstacles obstacles(resident, ahead, way.avoidFalling, isEscaping);
    obstacles.Face();
    if (obstacles.StandsStill()) {
        npc.velocity.X = 0;
        npc.ai[0] = static_cast<float>(Cowering);
        resident.ticksLeft() = 240;
        npc.netUpdate = true;
        return;
    }
    // The check is repeated because facing the obstacle may have changed direction or speed. A
    // clear way renews the walk.
    if (IsMovingAhead(npc) && way.keepWalking) {
        resident.ticksLeft() = 90;
        npc.netUpdate = true;
    }
    // A jump began in this tick; its place is kept to tell later whether it led anywhere.
    if (npc.velocity.Y < 0) {
        resident.counter() = npc.position.X;
    }
}

void TurnAtWallsAndEdges(const Resident& resident) {
    NPC& npc = resident.npc;
    const int column = resident.tile.X;
    // The edges count only while it heads for them, so one that has just turned is not turned
    // again on the next tick.
    if (npc.collideX || (npc.direction < 0 && column < 4) || (npc.direction > 0 && column > Main::maxTilesX - 5)) {
        resident.TurnRound();
        npc.velocity.X *= -0.25f;
    }
}

/// Rises to the surface and stays there.
void Float(NPC& npc) {
    float surface = 0;
    if (!Collision::GetWaterLine(npc.Center().ToTileCoordinates(), surface)) {
        npc.velocity.Y -= 0.2f;
        return;
    }
    const float toSurface = surface - (npc.Center().Y + 1);
    if (toSurface < 0) {
        // The second limit keeps it from shooting out of the water: 2 pixels below the surface, a
        // speed of -3.5 becomes -4 and then -2.
        npc.velocity.Y = Max(npc.velocity.Y - 0.8f, -4);
        npc.velocity.Y = Max(npc.velocity.Y, toSurface);
    } else {
        // Above the surface it falls no farther than the surface in one tick.
        npc.velocity.Y = Min(npc.velocity.Y, toSurface);
    }
}

} // namespace

// Tries again on later calls while the door stays open and the resident is within 4 cells in both
// directions.
void CloseDoorBehind(const Resident& resident) {
    NPC& npc = resident.npc;
    const Point door(npc.doorX, npc.doorY);
    const Point here = CenterTile(npc);
    // Whoever stays where they are will not get any farther from it. It does not close on anybody.
    if (!npc.closeDoor || (resident.Is(Walking) && Abs(here.X - door.X) <= 2)) {
        return;
    }
    const int type = Main::tile(door.X, door.Y).type();
    // A door that somebody else has closed or removed counts as closed, and no message is sent.
    bool closed = type != TileID::OpenDoor && type != TileID::TallGateOpen;
    if (type == TileID::OpenDoor && WorldGen::CloseDoor(door.X, door.Y)) {
        closed = true;
        Send(DoorMove{.edit = DoorEdit::CloseDoor, .cell = door, .direction = npc.direction});
    } else if (type == TileID::TallGateOpen && WorldGen::ShiftTallGate(door.X, door.Y, true)) {
        closed = true;
        Send(DoorMove{.edit = DoorEdit::CloseGate, .cell = door});
    }
    // A door that is blocked is given up after a while.
    npc.closeDoor = !closed && Abs(here.X - door.X) <= 4 && Abs(here.Y - door.Y) <= 4;
}

void Walk(Resident& resident) {
    NPC& npc = resident.npc;
    if (Main::LogicHost() && resident.wantsHome && resident.isResting && !resident.isCritter) {
        resident.Begin(Standing, 200 + Random(200), 60);
        return;
    }
    // This has to be settled first: the pace, the prediction of the way and the countdown to a
    // leap all read it in the same tick.
    resident.isDrowning =
        !resident.IsSwimmer() && Collision::DrownCollision(npc.position, npc.width, npc.height, 1, true);
    // Straying means being over 35 columns away and still heading outwards; one on its way back is
    // not hurried.
    const int fromHome = resident.tile.X - resident.restingSpot.X;
    const bool isStraying = npc.homeTileX != -1 && Abs(fromHome) > 35 && SignOf(fromHome) == npc.direction &&
                            !Main::tileDungeon[Main::tile(resident.tile.X, resident.tile.Y).type()];
    // On the host a straying resident spends 6 ticks at a time instead of 1, so 90 would last 15.
    // Drowning stops the normal cost, so that it does not settle down to rest under water.
    resident.ticksLeft() -= (resident.isDrowning ? 0 : 1) + (Main::LogicHost() && isStraying ? 5 : 0);
    if (resident.ticksLeft() <= 0) {
        resident.Begin(Standing, 300 + Random(300) + (resident.isCritter ? -Random(100) : Random(900)), 60);
    }

    MoveAhead(resident);
    TakeSteps(npc);
    if (IsOnGround(npc)) {
        WalkOnGround(resident);
    } else {
        HoldBackFromDrop(resident);
    }
}

void Swim(const Resident& resident) {
    NPC& npc = resident.npc;
    if (!npc.wet) {
        return;
    }
    if (resident.isSlime) {
        TurnAtWallsAndEdges(resident);
        // The rise settles at -5, where 0.9 * -5 - 0.5 gives -5 again.
        npc.velocity.Y = Max(npc.velocity.Y * 0.9f - 0.5f, -15);
    } else if (resident.IsSwimmer()) {
        // Renewed on each wet tick, so an amphibian's time does not run out in the water.
        if (resident.isAmphibian) {
            resident.ticksLeft() = 50;
        }
        TurnAtWallsAndEdges(resident);
        Float(npc);
    }
}

} // namespace sod::Town
