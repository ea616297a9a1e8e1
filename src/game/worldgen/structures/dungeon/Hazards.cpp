// The dungeon's pits, spikes and dart traps.
#include "content/ids/TileID.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/structures/TrapPlacing.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Digs pits under cracked floors, covers flat surfaces with spikes and sets dart traps.
// DungeonPitTrap checks the floor and the ground below, then cracks the brick, lines the shaft and
// hollows it. That order is needed, because the later two steps spare cracked cells and so leave
// the floor as a lid. Floor and wall spikes share TrySpikes and LayStrips, and differ in the axis
// searched. The spike code also avoids cracked cells.
bool IsCracked(int x, int y) {
    return Main::tile(x, y).type() == GenVars::crackedType;
}

/// The first row under a floor that has no dungeon brick, or the floor's own when it is too thick.
int FloorUnderside(int left, int right, int floor) {
    for (int y = floor; y < floor + 30; y++) {
        if (!Cells::Any(left, y, right, y, HoldsDungeonBrick)) {
            return y;
        }
    }
    // Returning the floor's own row makes DungeonPitTrap reject the spot, since its search for
    // brick starts on this row and finds some.
    return floor;
}

void LinePit(Rectangle pit, Point thickness, int brick, int wall) {
    const int left = pit.X - thickness.X;
    const int right = pit.Right() - 1 + thickness.X;
    const int bottom = pit.Bottom() - 1 + thickness.Y;
    // Covers the pit and a border at its sides and bottom, but adds none above. Cells with dungeon
    // wall are drained yet keep their tiles, so existing rooms are not bricked up.
    Cells::ForEach(left, pit.Y, right, bottom, [&](int x, int y) {
        Main::tile(x, y).lava(false);
        Drain(x, y);
        if (!HasDungeonWall(x, y) && !IsCracked(x, y)) {
            Lay(x, y, brick);
            // The outermost columns and the bottom row get brick without wall, so no wall shows at
            // the outer edge.
            if (x > left && x < right && y < bottom) {
                Main::tile(x, y).wall(wall);
            }
        }
    });
}

void HollowPit(Rectangle pit, bool flooded) {
    ForArea(pit, [&](int x, int y) {
        // Cracked cells are the lid over the shaft and must stay, without spikes or water.
        if (IsCracked(x, y)) {
            return;
        }
        if (flooded) {
            Main::tile(x, y).liquid(255);
        }
        const int fromSide = Min(x - pit.X, pit.Right() - 1 - x);
        const int fromBottom = pit.Bottom() - 1 - y;
        // The cells along the sides and bottom all become spikes. One step further in it is every
        // other cell, which gives the teeth.
        if (fromSide == 0 || fromBottom == 0 || (fromSide == 1 && y % 2 == 0) || (fromBottom == 1 && x % 2 == 0)) {
            Main::tile(x, y).type(TileID::Spikes);
        } else {
            Dig(x, y);
        }
    });
}

bool Filled(Point cell) {
    return IsFilled(cell.X, cell.Y);
}

bool IsSound(Point cell) {
    // Cracked brick is ruled out so that spikes do not cover the lid of a pit.
    return Filled(cell) && !IsCracked(cell.X, cell.Y);
}

/// Turns a surface into spikes, with a tooth on every other cell. `inward` points into the masonry.
void LaySpikeStrip(Point cell, Point along, Point inward) {
    for (int left = GenDice::Next(5, 13); left > 0; left--, cell = cell + along) {
        const Point front = cell - inward;
        // Stops early where the surface ends, bends or turns to cracked brick. The next cell is
        // tested as well, so the strip keeps off the last one.
        if (!IsSound(cell + along) || !Filled(cell + inward) || !Filled(cell) || Filled(front)) {
            return;
        }
        Main::tile(cell.X, cell.Y).type(TileID::Spikes);
        // A tooth fills the cell in front of its neighbour, which then gets none. Starting at cell
        // 0, teeth stand on 0, 2, 4 and so on, two tiles high.
        if (!Filled(front - along) && !Filled(front + along)) {
            Lay(front.X, front.Y, TileID::Spikes);
            Lay(front.X - inward.X, front.Y - inward.Y, TileID::Spikes);
        }
    }
}

/// Looks from an open cell, either way along `axis`, for a flat surface to cover.
bool TrySpikes(Point from, Point axis, int wall) {
    if (Main::tile(from.X, from.Y).wall() != wall || Filled(from)) {
        return false;
    }
    const Point inward = GenDice::OneIn(2) ? Point() - axis : axis;
    // Swapping the coordinates turns the axis by a right angle: searching along {0, 1} covers a
    // surface running along {1, 0}.
    const Point along(axis.Y, axis.X);
    const Point cell = Seek(from, inward, IsFilled);
    if (!IsSound(cell - along) || !Filled(cell + along) || Filled(cell - along - inward) ||
        Filled(cell + along - inward)) {
        return false;
    }
    // Two strips run apart from neighbouring cells, so together they cover up to 24 cells without
    // overlapping.
    LaySpikeStrip(cell, Point() - along, inward);
    LaySpikeStrip(cell + along, along, inward);
    return true;
}

/// Every 1,001 tries cost a strip, whether or not some of them succeeded.
void LayStrips(int count, auto attempt) {
    // A success on try 1001 takes off two and can bring the count to -1, hence the test for more
    // than 0. With no success at all, the loop ends after 1001 tries per strip.
    for (int tries = 1; count > 0; tries++) {
        count -= ToInt(attempt());
        count -= ToInt(tries % 1001 == 0);
    }
}

} // namespace

bool DungeonPitTrap(int i, int j, int tileType, int wallType) {
    const int halfWidth = GenDice::Next(8, 19);
    const int depth = GenDice::Next(19, 46);
    const Point thickness{GenDice::Next(6, 10), GenDice::Next(6, 10)};
    if (!IsOpenDungeon(i, j)) {
        return false;
    }

    const int floor = Seek({i, j}, {0, 1}, [](int x, int y) { return SolidTile(x, y); }).Y;
    const int left = i - halfWidth;
    const int right = i + halfWidth;
    if (floor > Main::maxTilesY - 300 || Cells::Holds(i, floor, TileID::Spikes) || !HasDungeonWall(left, floor) ||
        !HasDungeonWall(right, floor)) {
        return false;
    }
    // The cultists need the floor of the entrance, which can lie deep in some worlds.
    const bool isEntrance = Abs(floor - Main::dungeonY) < 10 && Abs(i - Main::dungeonX) < halfWidth + 14;
    if (isEntrance) {
        return false;
    }
    const int top = FloorUnderside(left, right, floor);
    // The ground under the floor must be free of dungeon brick and other pits for the full depth,
    // or the shaft would cut into them.
    if (Cells::Any(left, top, right, top + depth,
                   [](int x, int y) { return HoldsDungeonBrick(x, y) || Cells::Holds(x, y, GenVars::crackedType); })) {
        return false;
    }

    // The exchange clears dungeonLake as it reads it, so one request floods one pit. It comes
    // after the checks, so a rejected spot does not use the request up.
    const bool flooded = std::exchange(GenVars::dungeonLake, false) || GenDice::OneIn(8);
    // Starts at the given cell, not at the floor, so the floor lies inside. With j = 100, top =
    // 110 and depth = 20 it covers rows 100 to 130.
    const Rectangle pit(left, j, right - left + 1, top + depth - j + 1);
    ForArea(pit, [wallType](int x, int y) {
        if (IsOfDungeonBrick(x, y)) {
            Main::tile(x, y).type(GenVars::crackedType);
            Main::tile(x, y).wall(wallType);
        }
    });
    LinePit(pit, thickness, tileType, wallType);
    HollowPit(pit, flooded);
    return true;
}

void LayDungeonFloorSpikes(int wallType) {
    // The vertical axis finds floors and ceilings alike.
    LayStrips(Main::maxTilesX / 100 * (getGoodWorldGen ? 3 : 1), [wallType] {
        Point from = RollDungeonCell(Main::worldSurface + 25);
        if (drunkWorldGen) {
            from.Y = GenDice::Next(GenVars::dungeonY + 25, GenVars::dMaxY);
        }
        return TrySpikes(from, {0, 1}, wallType);
    });
}

void LayDungeonWallSpikes(int wallType) {
    LayStrips(Main::maxTilesX / 100,
              [wallType] { return TrySpikes(RollDungeonCell(Main::worldSurface + 25), {1, 0}, wallType); });
}

void MakeDungeon_Traps(int failMax) {
    // Without this the loop that rerolls the row below could never end, as its highest roll is
    // dMaxY - 1.
    if (GenVars::dMaxY - 1 < Main::worldSurface) {
        return;
    }
    int failCount = 0;
    for (int numAdd = 0; numAdd < Main::maxTilesX / 500;) {
        Point cell = RollDungeonCell(GenVars::dMinY);
        while (cell.Y < Main::worldSurface) {
            cell.Y = GenDice::Next(GenVars::dMinY, GenVars::dMaxY);
        }
        // A success is only counted at the next failure, so traps may come in pairs.
        if (HasDungeonWall(cell.X, cell.Y) && placeTrap(cell.X, cell.Y, TrapKind::Dart)) {
            // Puts the count at the limit, so the very next failure ends this round.
            failCount = failMax;
        } else if (++failCount > failMax) {
            // A round also ends after failMax + 1 failures in a row, so the outer loop finishes
            // even if no trap can be placed.
            numAdd++;
            failCount = 0;
        }
    }
}

} // namespace sod::WorldGen
