// The doors and platforms that close the dungeon's recorded openings.
#include "content/ids/TileID.h"
#include "game/world/framing/TileFrame.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Closes the dungeon's recorded openings with doors and platforms. For a door, ChooseDoorColumn
// searches the columns around the opening, and DoorFrame then narrows the chosen one with brick
// until a door fits and clears the way to it. For a platform, nearby rows are tried until one
// suits, and it is laid outward both ways. An opening where nothing fits is left as it is. This
// limit is the largest distance from ceiling row to floor row that a door may close.
constexpr int kTallestDoorway = 19;

int CeilingOver(int x, int y) {
    // Gives the row of the ceiling tile itself, so the free space starts one row below.
    return Seek({x, y}, {0, -1}, [](int i, int j) { return j <= 10 || IsFilled(i, j); }).Y;
}

int FloorUnder(int x, int y) {
    return Cells::Ground(x, y, Main::maxTilesY);
}

/// A room's door goes as near the room as it can, and a hall's where the hall is lowest.
std::optional<int> ChooseDoorColumn(Point opening, int side) {
    std::optional<int> best;
    int bestHeight = 0;
    for (int x = opening.X - 10; x < opening.X + 10; x++) {
        const int ceiling = CeilingOver(x, opening.Y);
        const int floor = FloorUnder(x, opening.Y);
        const int height = floor - ceiling;
        // Both ends must be dungeon brick, no closed door may stand within about 20 columns, and
        // three rows above the floor must be clear for three columns to each side.
        if (height < 3 || height > kTallestDoorway || !IsOfDungeonBrick(x, ceiling) || !IsOfDungeonBrick(x, floor) ||
            BoxHolds(x - 20, floor - 10, x + 19, floor + 9, TileID::ClosedDoor) ||
            !IsClear(x - 3, floor - 3, x + 3, floor - 1)) {
            continue;
        }
        // Columns run left to right, so a negative side keeps the last that fits and a positive
        // one the first. With fits at 95, 98 and 103 that gives 103 or 95; side 0 takes the
        // lowest, the leftmost on a tie.
        if (!best || side < 0 || (side == 0 && height < bestHeight)) {
            best = x;
            bestHeight = height;
        }
    }
    return best;
}

struct DoorFrame {
    int brick;
    int wall;

    void Trim(int left, int top, int right, int bottom) const {
        Cells::ForEach(left, top, right, bottom, [this](int x, int y) {
            if (Main::tile(x, y).type() == brick) {
                // Clearing takes the wall along with the tile, so the wall is put back.
                Main::tile(x, y).ClearEverything();
                Main::tile(x, y).wall(wall);
            }
        });
    }

    void Pillar(int x, int top, int bottom) const {
        Cells::ForEach(x, top, x, bottom, [this](int i, int j) { Lay(i, j, brick); });
    }

    void Build(int x, int row) const {
        // Both rows are measured before any brick is laid or cleared, as the work below changes
        // what a search would find.
        const int floor = FloorUnder(x, row);
        const int ceiling = CeilingOver(x, row);
        Trim(x - 2, ceiling + 1, x - 1, floor - 4);
        Trim(x + 1, ceiling + 1, x + 2, floor - 4);
        // Fills the column down to just above the door's three rows. With the ceiling at 100 and
        // the floor at 110, brick takes 101 to 106 and the door 107 to 109.
        Pillar(x, ceiling + 1, floor - 4);

        constexpr int kBlueDoorStyle = 16;
        Furnish(x, floor - 1, TileID::ClosedDoor,
                GenDice::OneIn(3) ? kBlueDoorStyle + DungeonColourOf(wall) : kDungeonDoorStyle);

        for (const int side : {-1, 1}) {
            const int top = CeilingOver(x + side, floor - 4);
            if (top >= ceiling - 3 && IsOfDungeonBrick(x + side, top)) {
                // Ends one to three rows higher than the middle pillar, which gives the frame a
                // stepped edge.
                const int bottom = floor - 5 - GenDice::Next(3);
                Pillar(x + side, top + 1, bottom);
                // Min and Max put the columns in rising order on the left side too, where 3 * side
                // is the smaller.
                Trim(Min(x + 2 * side, x + 3 * side), top + 1, Max(x + 2 * side, x + 3 * side), bottom);
            }
        }

        // Opens the approach on both sides up to eight rows above the floor.
        Trim(x - 3, floor - 8, x - 2, floor - 1);
        Trim(x + 2, floor - 8, x + 3, floor - 1);
        Lay(x - 1, floor, brick);
        Lay(x + 1, floor, brick);
    }
};

bool SuitsPlatform(int x, int y, int maxWidth) {
    const Run gap = RowRun(x, y, [](int i, int j) { return IsOpen(i, j) && IsOfDungeonBrick(i, j); });
    // Half the allowed width plus 2, so a limit of 20 keeps other platforms 12 columns away and a
    // limit of 10 keeps them 7 away.
    const int reach = 2 + maxWidth / 2;
    return IsClear(x, y - 5, x, y + 3) && HoldsDungeonBrick(gap.first - 1, y) && HoldsDungeonBrick(gap.last + 1, y) &&
           gap.Extent() + 2 <= maxWidth && !BoxHolds(x - reach, y - 5, x + reach, y + 5, TileID::Platforms);
}

void LayPlatform(Point from, int step, int style) {
    // SuitsPlatform has found brick at both ends of the gap, and that is what stops this loop.
    for (int x = from.X; IsOpen(x, from.Y); x += step) {
        Lay(x, from.Y, TileID::Platforms);
        Main::tile(x, from.Y).frameY(style * 18);
        TileFrame(x, from.Y);
    }
}

} // namespace

void FitDungeonDoors(int tileType, int wallType) {
    for (int i = 0; i < GenVars::numDDoors; i++) {
        const Point opening(GenVars::DDoorX[i], GenVars::DDoorY[i]);
        if (const auto x = ChooseDoorColumn(opening, GenVars::DDoorPos[i])) {
            DoorFrame{tileType, wallType}.Build(*x, opening.Y);
        }
    }
}

void FitDungeonPlatforms(int wallType) {
    // A table, because the styles do not follow the order of the colours.
    const int style = Array{6, 8, 7}[DungeonColourOf(wallType)];
    for (int i = 0; i < GenVars::numDungeonPlatforms; i++) {
        const int x = GenVars::dungeonPlatformX[i];
        const int row = GenVars::dungeonPlatformY[i];
        for (int y = row - 5; y <= row + 5; y++) {
            if (SuitsPlatform(x, y, row < Main::worldSurface + 50 ? 20 : 10)) {
                LayPlatform({x, y}, -1, style);
                // Starts one cell over: x already holds a platform from the first call, so
                // starting there would stop at once.
                LayPlatform({x + 1, y}, 1, style);
                // The first row that suits is taken, so one entry yields at most one platform.
                break;
            }
        }
    }
}

} // namespace sod::WorldGen
