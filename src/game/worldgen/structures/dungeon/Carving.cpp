// Rooms, halls and stairs. Each walks a few steps, laying a block of brick and hollowing its middle. A cell that has a
// dungeon wall is never bricked again, so passages stay open where they cross.
#include "content/ids/WallID.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/Walls.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Widens the left, right and bottom bounds but leaves dMinY alone; the entrance sets that from its
// keep. Right() and Bottom() lie one past the last cell, hence the subtraction.
void WidenBox(Rectangle area) {
    GenVars::dMinX = Min(GenVars::dMinX, area.X);
    GenVars::dMaxX = Max(GenVars::dMaxX, area.Right() - 1);
    GenVars::dMaxY = Max(GenVars::dMaxY, area.Bottom() - 1);
}

// Bricks first and walls second, because a wall is what marks a cell as done. The area shrinks by
// one on each side before walling, so the outer ring gets no wall here and a later shell may still
// brick over it.
void LayShell(Rectangle area, int brick, int wall, bool stripsOtherWalls = false) {
    ForArea(area, [&](int x, int y) {
        Drain(x, y);
        if (!HasDungeonWall(x, y)) {
            // Clears whatever other wall the cell had, so that none is left on the outer ring,
            // which the second pass does not reach.
            if (stripsOtherWalls) {
                Main::tile(x, y).wall(WallID::None);
            }
            Lay(x, y, brick);
        }
    });
    area.Inflate(-1, -1);
    ForArea(area, [wall](int x, int y) { Main::tile(x, y).wall(wall); });
}

void MoveHead(Vector2D position) {
    GenVars::dungeonX = ToInt(position.X);
    GenVars::dungeonY = ToInt(position.Y);
}

// A room that comes when the record is full stays carved but is not recorded. The right and bottom
// bounds are one past the room: an inside that starts at column 100 and is 20 wide gives 100 and
// 120.
void RecordRoom(Vector2D centre, int size, Rectangle inside) {
    if (GenVars::numDRooms >= GenVars::maxDRooms) {
        return;
    }
    const int room = GenVars::numDRooms++;
    GenVars::dRoomX[room] = ToInt(centre.X);
    GenVars::dRoomY[room] = ToInt(centre.Y);
    GenVars::dRoomSize[room] = size;
    GenVars::dRoomL[room] = inside.X;
    GenVars::dRoomR[room] = inside.Right();
    GenVars::dRoomT[room] = inside.Y;
    GenVars::dRoomB[room] = inside.Bottom();
    GenVars::dRoomTreasure[room] = false;
}

// The direction is the axis a hall counts as following, one cell along X or Y, and decides its
// limits, its ends and the doubling-back test. The velocity is the real move per step and may lean
// away from that axis.
struct Hall {
    Point direction;
    Vector2D velocity;
    double width = 0;
    int steps = 0;
    bool zigzag = false;

    void HeadSideways(int side) {
        direction = {side, 0};
        velocity = {side, 0};
        // One level hall in three drifts a fifth of a row per step, which is 10 rows over 50
        // steps.
        if (GenDice::OneIn(3)) {
            velocity.Y = GenDice::OneIn(2) ? -0.2 : 0.2;
        }
    }

    /// Straight, or leaning by up to `maxLean` hundredths. False when it is straight.
    bool HeadVertically(int side, int maxLean) {
        width++;
        direction = {0, side};
        velocity = {0, side};
        if (!GenDice::OneIn(2)) {
            return false;
        }
        const int lean = GenDice::OneIn(2) ? 1 : -1;
        velocity.X = lean * GenDice::Next(20, maxLean) * 0.01;
        return true;
    }

    /// As HeadVertically, but most often in a zigzag.
    bool HeadWinding(int side, int maxLean) {
        if (GenDice::OneIn(3)) {
            return HeadVertically(side, maxLean);
        }
        width++;
        zigzag = true;
        direction = {0, side};
        const int lean = GenDice::OneIn(2) ? 1 : -1;
        // Moves one to two columns for each row, much flatter than the plain lean. DungeonHalls
        // flips the sign of X from time to time, which makes the zigzag.
        velocity = {lean * GenDice::Next(10, 20) * 0.1, side};
        return true;
    }
};

/// Whether a hall would leave the dungeon and meet it again.
bool RunsIntoDungeon(Point from, Point direction, int length, int wall) {
    // Wall along the start is ignored until the line has left it once. Wall, wall, bare, wall
    // gives true at the fourth cell; wall, wall, bare, bare gives false. Only the base wall counts
    // as dungeon here.
    bool outside = false;
    for (int i = 0; i < length; i++, from = from + direction) {
        if (Main::tile(from.X, from.Y).wall() != wall) {
            outside = true;
        } else if (outside) {
            return true;
        }
    }
    return false;
}

std::optional<Point> RollFreeDirection(Point from, int length, int wall) {
    static constexpr Array<Point, 4> kDirections{{{0, -1}, {0, 1}, {-1, 0}, {1, 0}}};
    const auto isFree = [&](Point direction) { return !RunsIntoDungeon(from, direction, length, wall); };
    // Without this test the loop below would never end when all four directions are blocked.
    if (std::ranges::none_of(kDirections, isFree)) {
        return std::nullopt;
    }
    // The result is dropped, but the draw still moves the dice on, so removing it would change the
    // rolls that follow.
    GenDice::Next(kDirections.Length());
    Point direction;
    do {
        direction = genRand().NextFromList(kDirections);
    } while (!isFree(direction));
    return direction;
}

Point RollAnyDirection(bool forceX) {
    const int side = GenDice::OneIn(2) ? -1 : 1;
    // The roll stands before forceX so that it is made either way, and a forced hall uses up as
    // many draws as a free one.
    return GenDice::OneIn(2) || forceX ? Point(side, 0) : Point(0, side);
}

/// A hall never doubles back along the one before it.
void Aim(Hall& hall, Point from, int wall, bool forceX) {
    // Only the first pass looks for a free direction. If that one doubles back, later passes roll
    // blindly; asking again could loop forever when the way back is the only free one.
    bool looksAround = !forceX;
    do {
        const auto free = std::exchange(looksAround, false) ? RollFreeDirection(from, hall.steps, wall) : std::nullopt;
        const Point direction = free ? *free : RollAnyDirection(forceX);
        if (direction.Y == 0) {
            hall.HeadSideways(direction.X);
        } else if (!hall.HeadWinding(direction.Y, 40)) {
            // HeadWinding returns false just for a straight shaft, which is cut to half its
            // length. Leaning and zigzag halls keep theirs.
            hall.steps /= 2;
        }
    } while (Vector2D(-hall.direction.X, -hall.direction.Y) == GenVars::lastDungeonHall);
}

/// Turns a hall away from the world's edges, its surface and its middle.
void KeepInBounds(Hall& hall, Point from) {
    // The first test that matches wins, so the side edges come before depth and depth before the
    // middle. This runs after Aim and replaces its choice without another doubling-back test:
    // staying in bounds matters more.
    const int middle = Main::maxTilesX / 2;
    if (from.X > lastMaxTilesX - 200) {
        hall.HeadSideways(-1);
    } else if (from.X < 200) {
        hall.HeadSideways(1);
    } else if (from.Y > lastMaxTilesY - 300) {
        hall.HeadVertically(-1, 50);
    } else if (from.Y < (remixWorldGen ? Main::worldSurface : Main::rockLayer) + 100) {
        // Too near the top, the hall is sent down, and most often in a zigzag.
        hall.HeadWinding(1, 50);
    } else if (from.X != middle && Cells::InBand(from.X, 0.25, 0.75)) {
        // In the middle band a hall heads for the nearer side of the world. One exactly on the
        // middle column is left as it was, since it has no side to be sent to.
        hall.HeadSideways(SignOf(from.X - middle));
    }
}

bool HasReachedLimit(Point direction, Vector2D position) {
    // Only the limit a hall is heading for is tested, so one that starts beyond another limit can
    // still move away from it. The side limits lie at 100 columns, inside the 200 at which
    // KeepInBounds turns a new hall.
    const double ceiling = remixWorldGen ? (Main::rockLayer + Main::worldSurface) * 0.5 : Main::rockLayer + 50;
    return (direction.X > 0 && position.X > Main::maxTilesX - 100) || (direction.X < 0 && position.X < 100) ||
           (direction.Y > 0 && position.Y > Main::maxTilesY - 100) || (direction.Y < 0 && position.Y < ceiling);
}

// Level halls offer a place for a door and upright ones a place for a platform. DungeonHalls calls
// this for both ends.
void RecordHallEnd(Point cell, Point direction) {
    if (direction.Y == 0) {
        RecordDungeonDoor(cell, 0);
    } else {
        RecordDungeonPlatform(cell);
    }
}

/// A cracked hall is plugged with bricks that break, except where the dungeon is open already.
void CarveHallStep(const Hall& hall, Vector2D position, int brick, int wall, bool cracked) {
    const Array rough{GenDice::Next(6), GenDice::Next(6), GenDice::Next(6), GenDice::Next(6)};
    const double reach = hall.width + 4;
    // The shell reaches far beyond the hollow. With a width of 5 it extends at least 9 cells from
    // the centre and the hollow 2.5, which leaves over 6 cells of brick on each side before the
    // roughness is added.
    const Rectangle shell = Area(position.X - reach - rough[0], position.Y - reach - rough[2],
                                 position.X + reach + rough[1], position.Y + reach + rough[3]);
    WidenBox(shell);
    LayShell(shell, brick, wall);

    const int width = ToInt(hall.width);
    // Hall widths start at 4, so the divisor width - 1 stays positive. A bulge lasts for one step
    // and adds a cell or two on each side.
    const bool bulges = (hall.velocity.Y == 0 && GenDice::OneIn(width + 1)) ||
                        (hall.velocity.X == 0 && GenDice::OneIn(width - 1)) || GenDice::OneIn(3 * width);
    const double half = hall.width * 0.5 + (bulges ? GenDice::Next(1, 3) : 0);
    ForArea(AreaAround(position, half, half), [&](int x, int y) {
        const Tile tile = Main::tile(x, y);
        if (!cracked) {
            // LayShell has just filled fresh ground, so that is what gets the cracked brick, while
            // a cell already open behind the base wall falls through both branches and stays open.
            tile.active(false);
        } else if (tile.active() || tile.wall() != wall) {
            Cells::Put(x, y, GenVars::crackedType);
        }
        Cells::Flatten(x, y);
        tile.wall(wall);
    });
}

Vector2D RollStairsVelocity(int x) {
    // Climbs towards dEnteranceX, but turns back from either edge of the world: right within 400
    // columns of the left one, left within 400 of the right one.
    const int side = (GenVars::dEnteranceX < x && x >= 400) || x > Main::maxTilesX - 400 ? -1 : 1;
    Vector2D velocity(side, -1);
    if (!GenDice::OneIn(3)) {
        // Two legs in three climb flat, one to three columns per row. Of the rest, a third are
        // steep at 0.5 to 0.76 columns, a few rise two rows per step, and the others keep the
        // plain diagonal.
        velocity.X = side * (GenDice::Next(0, 200) * 0.01 + 1);
    } else if (GenDice::OneIn(3)) {
        velocity.X = side * GenDice::Next(50, 76) * 0.01;
    } else if (GenDice::OneIn(6)) {
        velocity.Y = -2;
    }

    const int middle = Main::maxTilesX / 2;
    if ((GenVars::dungeonX < middle && velocity.X < 0) || (GenVars::dungeonX > middle && velocity.X > 0.5)) {
        velocity.X = -0.5;
    }
    return velocity;
}

/// The stairs have arrived when the entrance's porch would stand in the open air.
void LookForSurface(Vector2D position, int size) {
    // Probes where the porch would stand, on the side towards the world's middle. With dxStrength1
    // at 50 and dxStrength2 at 20 that is 30 + 20 = 50 columns inland. A wall in any of the three
    // cells means it is still underground.
    const int inland = position.X > Main::maxTilesX / 2 ? -1 : 1;
    const int x = ToInt(position.X + inland * GenVars::dxStrength1 * 0.6 + inland * GenVars::dxStrength2);
    const int y = ToInt(position.Y - size - 6 + ToInt(GenVars::dyStrength2 * 0.5));
    if (position.Y < Main::worldSurface - 5 && !Cells::Any(x, y - 2, x, y, HasWall)) {
        // Ends the loop in DungeonStairs, though the step in hand is still carved. The runner then
        // digs upwards from the probed spot.
        GenVars::dSurface = true;
        Runner{x, y, GenDice::Next(25, 35), GenDice::Next(10, 20), Runner::kDig}.Heading({0, -1}).Run();
    }
}

} // namespace

void DungeonRoom(int i, int j, int tileType, int wallType) {
    const int size = GenDice::Next(15, 30);
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Jitter(0.1)};
    const int steps = GenDice::Next(10, 20);
    // Starts half a room above j, so the first hollow has its bottom at row j.
    Vector2D position(i, j - size * 0.5);

    Rectangle inside = AreaAround(position, size * 0.5, size * 0.5);
    for (int step = 0; step < steps; step++) {
        // For a size of 20 the shell reaches 21 cells from the centre and the hollow 10. Each
        // shell spares the hollows before it, because they already carry the wall, so the drifting
        // steps merge into one room.
        const Rectangle shell = AreaAround(position, size * 0.8 + 5, size * 0.8 + 5);
        WidenBox(shell);
        LayShell(shell, tileType, wallType);

        const Rectangle hollow = AreaAround(position, size * 0.5, size * 0.5);
        inside = Rectangle::Union(inside, hollow);
        ForArea(hollow, [wallType](int x, int y) { Hollow(x, y, wallType); });

        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), -1, 1);
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.05), -1, 1);
    }
    // The centre is taken after the last drift, one move past the last hollow, while the inside
    // bounds cover every hollow. The digging head is not moved.
    RecordRoom(position, size, inside);
}

void DungeonHalls(int i, int j, int tileType, int wallType, bool forceX) {
    const int baseWidth = GenDice::Next(4, 6);
    Hall hall;
    hall.width = baseWidth;
    hall.steps = GenDice::Next(35, 80);
    const bool cracked = GenDice::OneIn(6);
    if (forceX) {
        // No hall direction equals zero, so Aim accepts the first side it rolls.
        GenVars::lastDungeonHall = {};
        hall.steps += 20;
    } else if (GenDice::OneIn(5)) {
        hall.width *= 2;
        hall.steps /= 2;
    }

    // The length must be settled by now, because Aim uses it as the distance to look ahead.
    Aim(hall, {i, j}, wallType, forceX);
    if (!forceX) {
        KeepInBounds(hall, {i, j});
    }
    RecordHallEnd({i, j}, hall.direction);
    GenVars::lastDungeonHall = {hall.direction.X, hall.direction.Y};
    if (Abs(hall.velocity.X) > Abs(hall.velocity.Y) && !GenDice::OneIn(3)) {
        // Starts again from the base width, so a doubled hall that runs mostly sideways loses its
        // doubling here. A base of 5 and a roll of 130 give 6.5, cut to 6.
        hall.width = ToInt(GenDice::Next(110, 150) * 0.01 * baseWidth);
    }

    Vector2D position(i, j);
    for (int sinceTurn = 1; hall.steps > 0; sinceTurn++) {
        // Reaching a limit ends the hall, but the current step is still carved below.
        hall.steps = HasReachedLimit(hall.direction, position) ? 0 : hall.steps - 1;
        CarveHallStep(hall, position, tileType, wallType, cracked);
        position += hall.velocity;
        // A new threshold is rolled at each step, so the turns come unevenly, after roughly 10 to
        // 20 steps. Only zigzag halls make this roll.
        if (hall.zigzag && sinceTurn > GenDice::Next(10, 20)) {
            sinceTurn = 0;
            hall.velocity.X = -hall.velocity.X;
        }
    }
    // The head is left at the hall's far end, and that end is recorded from it.
    MoveHead(position);
    RecordHallEnd({GenVars::dungeonX, GenVars::dungeonY}, hall.direction);
}

void DungeonStairs(int i, int j, int tileType, int wallType) {
    const int size = GenDice::Next(5, 9);
    int steps = GenDice::Next(10, 30);
    Vector2D velocity = RollStairsVelocity(i);
    Vector2D position(i, j);

    while (steps > 0) {
        const Array rough{GenDice::Next(6), GenDice::Next(6), GenDice::Next(6)};
        const int reach = size + 4;
        LookForSurface(position, size);
        // The sides and the bottom are rough, but the top always reaches size + 4. WidenBox is not
        // called, so the stairs do not extend the dungeon's box.
        LayShell(Area(position.X - reach - rough[0], position.Y - reach, position.X + reach + rough[1],
                      position.Y + reach + rough[2]),
                 tileType, wallType, true);

        const double half = size * 0.5 + (GenDice::OneIn(size) ? GenDice::Next(1, 3) : 0);
        ForArea(AreaAround(position, half, half), [wallType](int x, int y) {
            Dig(x, y);
            PlaceWall(x, y, wallType, true);
        });

        steps = GenVars::dSurface ? 0 : steps - 1;
        position += velocity;
        if (position.Y < Main::worldSurface) {
            // Above the surface the climb flattens by 2% per step: a rise of 1 row is down to
            // about 0.82 after ten steps.
            velocity.Y *= 0.98;
        }
    }
    MoveHead(position);
}

} // namespace sod::WorldGen
