// The jungle temple's masonry: a zigzag of rooms in one mass of brick, joined by tunnels.
#include "game/worldgen/structures/Temple.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/framing/TileFrame.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Furnishing.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

void Brick(int x, int y) {
    Lay(x, y, TileID::LihzahrdBrick);
    Drain(x, y);
}

void Open(int x, int y) {
    Hollow(x, y, WallID::LihzahrdBrickUnsafe);
}

bool IsBrick(int x, int y) {
    return Cells::Holds(x, y, TileID::LihzahrdBrick);
}

// A hollowed room counts as inside because Open() leaves the temple's wall behind it.
bool IsOutsideTemple(int x, int y) {
    return !IsBrick(x, y) && Main::tile(x, y).wall() != WallID::LihzahrdBrickUnsafe;
}

// The first direction is kept because the entrance is dug the opposite way. The other one flips
// with each new storey.
struct Plan {
    List<Rectangle> rooms;
    int firstDirection = 1;
    int lastDirection = 1;
};

/// A room below the previous one for a direction of 0, else beside it.
Rectangle RollRoom(Point previous, int direction, int gap, bool last) {
    int width = GenDice::Next(25, 50);
    int height = Min(GenDice::Next(20, 35), width);
    // The last room, where the altar goes, is much larger: a roll of 60 by 48 becomes 96 by 64. It
    // is also pushed down a little.
    if (last) {
        const Point size{GenDice::Next(55, 65), GenDice::Next(45, 50)};
        previous.Y += GenDice::Next(5, 10);
        width = ToInt(size.X * 1.6);
        height = ToInt(Min(size.X, size.Y) * 1.35);
    }
    const int span = direction == 0 ? height : width;
    // The distance between the centres comes from the new room's size alone, so a large previous
    // room may well overlap. FitRoom() sorts that out.
    const int distance = GenDice::Next(span + 1, span + 3) + gap;
    const int drift = GenDice::Next(-5, 6);
    const Point centre = previous + (direction == 0 ? Point(drift, distance) : Point(direction * distance, drift));
    return {centre.X - width / 2, centre.Y - height / 2, width, height};
}

Rectangle FitRoom(const List<Rectangle>& rooms, Point previous, int direction, bool last) {
    // Starts with rooms pressed together and rolls until one fits. For each room compared there is
    // a chance of one in a hundred to widen the gap by a cell, so many close fits are tried before
    // the rooms move apart, and the search can't stay stuck.
    for (int gap = -10;;) {
        const Rectangle room = RollRoom(previous, direction, gap, last);
        bool overlaps = false;
        for (const Rectangle other : rooms) {
            overlaps |= room.Intersects(other);
            gap += ToInt(GenDice::OneIn(100));
        }
        if (!overlaps) {
            return room;
        }
    }
}

/// Each storey runs back under the one above, and is a room longer.
Plan PlanRooms(Point origin) {
    const int scale = drunkWorldGen || getGoodWorldGen ? 3 : remixWorldGen ? 2 : 1;
    const int count = GenDice::Next(Cells::WidthScale() * 10, Cells::WidthScale() * 16) * scale;
    Plan plan;
    plan.firstDirection = plan.lastDirection = GenDice::OneIn(2) ? -1 : 1;
    int storeyLength = GenDice::Next(1, 3);
    int inStorey = 0;
    for (int i = 0; i < count; i++) {
        // With a storey length of 2, two rooms go sideways and the third goes below. The direction
        // turns only after that one is placed. It counts as the first of its storey, which is 3
        // long.
        const bool stepsDown = ++inStorey > storeyLength;
        const Point previous = i == 0 ? origin : plan.rooms[i - 1].Center();
        plan.rooms.Add(FitRoom(plan.rooms, previous, stepsDown ? 0 : plan.lastDirection, i == count - 1));
        if (stepsDown) {
            plan.lastDirection = -plan.lastDirection;
            storeyLength++;
            inStorey = 1;
        }
    }
    return plan;
}

/// Sweeps every room's sides to every other's. The cells are gathered first, as most are swept hundreds of times.
void CastMass(const List<Rectangle>& rooms, Rectangle box) {
    List<Rectangle> sides;
    for (const Rectangle room : rooms) {
        // Sides are strips one cell wide. Sweeping a room's left side to its right one fills the
        // room itself.
        sides.Add({room.X, room.Y, 1, room.Height});
        sides.Add({room.Right() - 1, room.Y, 1, room.Height});
    }
    // The extra row has space for the mark that ends a sweep, which lies one row below its last
    // cell.
    Array2D<int> sweepsStarting(box.Width, box.Height + 1);
    for (const Rectangle from : sides) {
        for (const Rectangle to : sides) {
            // The strip moves and stretches by one cell a step until it matches the other. Its
            // starting position isn't marked, but the sweep back between the same two sides ends
            // on it.
            for (int x = from.X, top = from.Y, bottom = from.Bottom();
                 x != to.X || top != to.Y || bottom != to.Bottom();) {
                x += SignOf(to.X - x);
                top += SignOf(to.Y - top);
                bottom += SignOf(to.Bottom() - bottom);
                // Marks only where a column's sweep begins and ends. For rows 5 to 8 that is plus
                // one at row 5 and minus one at row 9, and the running sum below turns it into a
                // count for each cell.
                sweepsStarting(x - box.X, top - box.Y)++;
                sweepsStarting(x - box.X, bottom - box.Y)--;
            }
        }
    }
    int sweeps = 0;
    ForArea(box, [&](int x, int y) {
        // Relies on the area being walked down one column after another. The marks of a column
        // cancel out, so the sum is back at zero before the next one begins.
        sweeps += sweepsStarting(x - box.X, y - box.Y);
        if (sweeps > 0) {
            Brick(x, y);
        }
    });
}

void HollowRoom(Rectangle room) {
    // Bricks up the whole room first, so anything carved here earlier would be lost. Rooms
    // therefore have to be hollowed before the tunnels are dug.
    ForArea(room, Brick);
    const Run columns{room.X + GenDice::Next(3, 8), room.Right() - GenDice::Next(3, 8)};
    const Run rows{room.Y + GenDice::Next(3, 8), room.Bottom() - GenDice::Next(3, 8)};

    Run across = columns;
    Run down = rows;
    // About one visit in twenty may shift the edge by a cell. The limits hold it between the outer
    // border and the room's middle, so opposite edges can't cross.
    const auto wobble = [](int& edge, int low, int high) {
        edge = Clamp(edge + (GenDice::OneIn(20) ? GenDice::Next(-1, 2) : 0), low, high);
    };
    const auto carve = [&](int x, int y) {
        wobble(down.first, rows.first, rows.Middle());
        wobble(down.last, rows.Middle(), rows.last);
        wobble(across.first, columns.first, columns.Middle());
        wobble(across.last, columns.Middle(), columns.last);
        if (x >= across.first && x < across.last && y >= down.first && y <= down.last) {
            Open(x, y);
        }
    };
    Cells::ForEach(columns.first, rows.first, columns.last - 1, rows.last - 1, carve);
    // The second pass goes backward with the edges where the first left them. What either pass
    // opened stays open, which makes the walls more uneven.
    for (int y = rows.last; y > rows.first; y--) {
        for (int x = columns.last; x > columns.first; x--) {
            carve(x, y);
        }
    }
}

/// Tunnels a short way toward a cell, and returns where it stopped.
Point templePather(Point cell, Point destination) {
    int steps = GenDice::Next(5, 20);
    const int half = GenDice::Next(2, 5);
    for (; steps > 0 && cell != destination; steps--) {
        // Moves diagonally until one axis lines up, then straight.
        cell = cell + Point(SignOf(destination.X - cell.X), SignOf(destination.Y - cell.Y));
        Cells::ForEach(cell.X - half, cell.Y - half, cell.X + half - 1, cell.Y + half - 1, Open);
    }
    return cell;
}

// A leg covers 20 cells at most and the target is rolled again after it, so the tunnel winds. It
// ends when a leg stops exactly on its target, and `cell` is then where the next tunnel begins.
void TunnelUntilArrived(Point& cell, auto rollTarget) {
    for (bool arrived = false; !arrived;) {
        const Point target = rollTarget();
        cell = templePather(cell, target);
        arrived = cell == target;
    }
}

Point RollLink(Rectangle room, Rectangle next, bool onRight) {
    const Point between((room.Center().X + next.Center().X) / 2, (room.Center().Y + next.Center().Y) / 2);
    if (GenDice::OneIn(3)) {
        return between;
    }
    // Rooms that share rows are linked low down in the next one, near its floor. A room further
    // down is entered through its top row, at 80 or 20 percent of its width.
    if (next.Y < room.Bottom()) {
        return {between.X, ToInt(next.Y + next.Height * 0.8)};
    }
    return {next.X + ToInt(next.Width * (onRight ? 0.8 : 0.2)), next.Y};
}

void TunnelThroughRooms(const Plan& plan, Point cell) {
    for (int i = 0; i < plan.rooms.Count(); i++) {
        const Rectangle room = plan.rooms[i];
        const bool last = i == plan.rooms.Count() - 1;
        TunnelUntilArrived(cell, [&] {
            // Rolled for the last room too, although it isn't used there. Skipping it would change
            // all the rolls that follow. The margin of 8 fits because rooms are at least 20 high.
            const Point anywhere{GenDice::Next(room.X + 8, room.Right() - 8),
                                 GenDice::Next(room.Y + 8, room.Bottom() - 8)};
            return last ? room.Center() + Point{GenDice::Next(-10, 10), GenDice::Next(-10, 10)} : anywhere;
        });
        if (!last) {
            const Rectangle next = plan.rooms[i + 1];
            const Point link = RollLink(room, next, i == 0 ? plan.lastDirection > 0 : next.X >= room.X);
            TunnelUntilArrived(cell, [link] { return link + Point{GenDice::Between(-6, 6), GenDice::Between(-6, 6)}; });
        }
    }
}

/// Keeps six bricks between the inside and the jungle.
void outerTempled(int x, int y) {
    if (IsOutsideTemple(x, y) && Cells::AnyAround(x, y, 6, IsOpenTemple)) {
        Brick(x, y);
    }
}

/// Bricking a cell changes nothing for its neighbours, so one visit to each is enough.
void ThickenShell(Rectangle box) {
    Cells::ForEach(box.X, box.Y, box.Right() - 1, box.Bottom(), outerTempled);
    Cells::ForEach(box.Right(), box.Y, box.Right(), box.Bottom() / 2 - 1, outerTempled);
}

/// Returns the lowest row that it opened.
int DigEntrance(Point cell, int direction) {
    const int half = GenDice::Next(2, 5);
    const int rise = GenDice::Next(9, 14);
    int lowest = cell.Y;
    // Digs sideways until a whole column lies outside the temple, going up one row every `rise`
    // columns. With a rise of 10 that happens at steps 10 and 20.
    for (int step = 1, inside = 1; inside > 0; step++) {
        cell = cell + Point(direction, step % rise == 0 ? -1 : 0);
        inside = 0;
        for (int y = cell.Y - half; y < cell.Y + half; y++) {
            inside += ToInt(!IsOutsideTemple(cell.X, y));
            // Opens bricks only, so the tunnel stops at the shell and doesn't cut into the jungle
            // around it.
            if (IsBrick(cell.X, y)) {
                Open(cell.X, y);
                lowest = Max(lowest, y);
            }
        }
    }
    return lowest;
}

void HangDoor(Point origin, int lowest) {
    constexpr int kLockedDoorStyle = 11;
    const int x = origin.X;
    const int floor = Cells::Ground(x, origin.Y, lowest + 2);
    // Getting the limit back means that there was no ground, so a brick is put there as the floor
    // that everything below is measured from.
    if (floor == lowest + 2) {
        Main::tile(x, floor).ClearEverything();
        Cells::Put(x, floor, TileID::LihzahrdBrick);
    }
    Cells::ForEach(x - 1, Seek({x, floor - 4}, {0, -1}, IsOutsideTemple).Y + 2, x + 1, floor - 4, Brick);
    Cells::ForEach(x - 4, floor - 5, x + 4, floor - 2, Open);
    // A wall across the passage, which the next step opens again for the door. With the floor at
    // 100 it fills rows 91 to 104, the doorway is rows 96 to 98, and row 99 stays brick under the
    // door.
    Cells::ForEach(x - 1, floor - 9, x + 1, floor + 4, Brick);
    Cells::ForEach(x - 3, floor - 6, x + 3, floor - 2, [&](int i, int j) {
        if (Abs(i - x) > 1 || j >= floor - 4) {
            Open(i, j);
        }
    });
    Furnish(x, floor - 4, TileID::ClosedDoor, kLockedDoorStyle);
}

/// Takes away stray bricks and fills notches.
void templeCleaner(int x, int y) {
    const auto neighbours =
        std::ranges::count_if(Cells::kSides, [&](Point side) { return IsBrick(x + side.X, y + side.Y); });
    if (IsBrick(x, y) && neighbours <= 1) {
        Open(x, y);
    } else if (IsOpen(x, y) && neighbours == 3) {
        Brick(x, y);
    }
}

void Finish(Rectangle box) {
    // A change here can turn the next cell into a stray brick or a notch. The second pass goes the
    // other way, to catch those that the first had already gone past.
    ForArea(box, templeCleaner);
    for (int y = box.Bottom(); y >= box.Y; y--) {
        for (int x = box.Right(); x >= box.X; x--) {
            templeCleaner(x, y);
        }
    }
    ForArea(box, [](int x, int y) {
        // Cells that border on the outside are passed over, so the wall doesn't show around the
        // outer bricks.
        if (!Cells::AnyAround(x, y, 1, IsOutsideTemple)) {
            Main::tile(x, y).wall(WallID::LihzahrdBrickUnsafe);
        }
    });
}

Point FindOpenTempleNear(Point cell) {
    Point found = cell;
    // The square grows until it holds an open cell, so this ends only if the rooms are carved
    // already. If several turn up at once, the last one visited is taken.
    for (int reach = 1; !IsOpenTemple(found.X, found.Y); reach++) {
        Cells::ForEach(cell.X - reach, cell.Y - reach, cell.X + reach, cell.Y + reach, [&found](int x, int y) {
            if (IsOpenTemple(x, y)) {
                found = {x, y};
            }
        });
    }
    return found;
}

/// Returns its top-left cell.
Point RaiseAltar(Point centre) {
    for (int attempt = 0; attempt < 1000; attempt++) {
        const auto [x, y] = centre + Point{15 - GenDice::Next(30), 15 - GenDice::Next(30)};
        PlaceTile(x, y, TileID::LihzahrdAltar);
        // Success is read from the map, which may also show an altar that was there before the
        // attempt.
        if (Cells::Holds(x, y, TileID::LihzahrdAltar)) {
            // A frame is 18 wide and high for each cell, so frames of 36 and 18 mean two columns
            // right of and one row below the corner.
            return {x - Main::tile(x, y).frameX() / 18, y - Main::tile(x, y).frameY() / 18};
        }
    }

    const int column = centre.X + GenDice::Between(-10, 10);
    // Within the bricks nobody could reach it.
    const auto [x, y] = FindOpenTempleNear({column, centre.Y + GenDice::Between(-10, 10)});
    const int floor = Cells::Ground(x, y, Main::maxTilesY);
    Cells::ForEach(x - 1, floor, x + 1, floor, [](int i, int j) { Lay(i, j, TileID::LihzahrdBrick); });
    // Clears a space five wide and three high on the new floor, so that no block is in the way of
    // the altar stamped into it.
    Cells::ForEach(x - 2, floor - 3, x + 2, floor - 1, Dig);
    Cells::Stamp({x - 1, floor - 2}, {3, 2}, TileID::LihzahrdAltar);
    Cells::ForEach(x - 1, floor - 2, x + 1, floor - 1, [](int i, int j) { SquareTileFrame(i, j); });
    return {x - 1, floor - 2};
}

} // namespace

bool IsOpenTemple(int x, int y) {
    return Main::tile(x, y).wall() == WallID::LihzahrdBrickUnsafe && IsOpen(x, y);
}

void makeTemple(int x, int y) {
    const Plan plan = PlanRooms({x, y});
    Rectangle box = plan.rooms[0];
    for (const Rectangle room : plan.rooms) {
        box = Rectangle::Union(box, room);
    }
    // The margin has room for the six bricks of the shell around the outermost rooms.
    box.Inflate(10, 10);

    CastMass(plan.rooms, box);
    std::ranges::for_each(plan.rooms, HollowRoom);
    TunnelThroughRooms(plan, {x, y});
    // The shell is built around open cells, so it comes after the carving. The entrance comes
    // after the shell, which would otherwise brick up the surroundings of its mouth.
    ThickenShell(box);
    HangDoor({x, y}, DigEntrance({x, y}, -plan.firstDirection));
    Finish(box);

    const Point altar = RaiseAltar(plan.rooms[plan.rooms.Count() - 1].Center());
    GenVars::lAltarX = altar.X;
    GenVars::lAltarY = altar.Y;
    LayTempleSpikes(plan.rooms);

    // These bounds include the margin of ten around the rooms.
    GenVars::tLeft = box.X;
    GenVars::tRight = box.Right();
    GenVars::tTop = box.Y;
    GenVars::tBottom = box.Bottom();
    GenVars::tRooms = plan.rooms.Count();
}

} // namespace sod::WorldGen
