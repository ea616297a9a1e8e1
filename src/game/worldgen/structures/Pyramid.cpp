/*
 * Builds a brick pyramid and digs one continuous way through it: a mouth in the flank, a zigzag
 * corridor with a treasure chamber, and a lined shaft that goes on below the base. The Passage
 * carries its head and direction from one stage to the next, so the stages have to run in that
 * order and after the body stands.
 */
#include "game/worldgen/structures/Pyramid.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldModes.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Pots.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/Piles.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Looks at the type alone. Dig leaves the type in place, so a dug cell still counts as brick.
bool IsBrick(int x, int y) {
    return Main::tile(x, y).type() == TileID::SandstoneBrick;
}

void PutWall(int x, int y) {
    Main::tile(x, y).wall(WallID::SandstoneBrick);
}

// Row n is 2n - 1 cells wide, from site.X - n to site.X + n - 2, so the tip is a single cell at
// site.X - 1. Walls come in a second pass because a cell gets one only if it and its eight
// neighbours are brick, which keeps walls off the outer faces.
void RaiseBody(Point site, int above, int below) {
    for (int row = 1; row <= above + below; row++) {
        const int y = site.Y - above + row - 1;
        Cells::ForEach(site.X - row, y, site.X + row - 2, y, [](int i, int j) { Lay(i, j, TileID::SandstoneBrick); });
    }
    const int reach = above + below + 6;
    Cells::ForEach(site.X - reach, site.Y - 1, site.X + reach, site.Y + below + 1, [](int x, int y) {
        if (!Cells::AnyAround(x, y, 1, std::not_fn(IsBrick))) {
            PutWall(x, y);
            SquareWallFrame(x, y);
        }
    });
}

/// The head of the way down, by its top cell.
struct Passage {
    Point head;
    int direction;
    int height;

    /// Sand that lies over the mouth runs in.
    void DigMouth() const {
        bool inBrick = true;
        // Works outward, against the direction of the corridor, until a column has no brick left
        // in the mouth's rows.
        for (int x = head.X; inBrick; x -= direction) {
            inBrick = false;
            bool underSand = false;
            for (int y = head.Y; y <= head.Y + height; y++) {
                // Once sand is found above a cell, the rest of the column is filled with sand,
                // including cells just dug.
                underSand |= Main::tile(x, y - 1).type() == TileID::Sand;
                if (IsBrick(x, y)) {
                    PutWall(x, y + 1);
                    PutWall(x + direction, y);
                    Dig(x, y);
                    inBrick = true;
                }
                if (underSand) {
                    Lay(x, y, TileID::Sand);
                }
            }
        }
    }

    void FurnishChamber(Run columns, int top, int floor) const {
        int pick = GenDice::Next(3);
        // The first item has to come up twice, 1 chance in 9 against 4 in 9 for each other. In an
        // anniversary world the flag counts as 1, so the first is never chosen.
        pick = Max(pick == 0 ? GenDice::Next(3) : pick, ToInt(Main::tenthAnniversaryWorld));
        AddBuriedChest(columns.Middle(), head.Y,
                       Array{ItemID::PharaohsMask, ItemID::SandstorminaBottle, ItemID::FlyingCarpet}[pick], false,
                       ChestStyle::Gold);
        for (int coins = GenDice::Next(1, 10); coins > 0; coins--) {
            const int x = GenDice::Next(columns.first, columns.last);
            // PlaceSmallPile refuses taken spots, so fewer piles than rolled may appear.
            PlaceSmallPile(x, floor, GenDice::Next(16, 19), 1);
        }
        for (const Point banner : {Point(columns.first + 2, top + 1), Point(columns.first + 3, top),
                                   Point(columns.last - 2, top + 1), Point(columns.last - 3, top)}) {
            Furnish(banner.X, banner.Y, TileID::Banners, GenDice::Next(4, 7));
        }
        for (int x = columns.first; x <= columns.last; x++) {
            PlacePot(x, floor, TileID::Pots, GenDice::Next(25, 28));
        }
    }

    /// Leaves the head beyond the chamber.
    void DigChamber() {
        const int floor = head.Y + height;
        const int top = floor - GenDice::Next(7, 13);
        const int width = GenDice::Next(23, 28);
        const int left = direction > 0 ? head.X : head.X - width + 1;
        const Run columns{left, left + width - 1};
        for (int x = columns.first; x <= columns.last; x++) {
            const int fromEnd = Min(x - columns.first, columns.last - x);
            // The ceiling is two rows lower in the end columns and one row lower in the next two,
            // which rounds the corners.
            Cells::ForEach(x, top + (fromEnd == 0 ? 2 : fromEnd <= 2 ? 1 : 0), x, floor, Dig);
        }
        FurnishChamber(columns, top, floor);
        head.X += direction * width;
    }

    void DigCorridor(int base, int untilTurn) {
        for (int turns = 0; head.Y < base - height;) {
            Cells::ForEach(head.X, head.Y, head.X, head.Y + height, Dig);
            head = head + Point(direction, 1);
            // Close to the base the countdown is held at 10, so no more turns come. With base 400
            // and height 6, turns end at row 388 and the corridor at row 394.
            untilTurn = head.Y < base - 2 * height ? untilTurn - 1 : 10;
            if (untilTurn > 0) {
                continue;
            }
            // The second turn becomes the chamber and keeps the direction, so the corridor leaves
            // by the far end.
            if (++turns == 2) {
                DigChamber();
                untilTurn = GenDice::Next(10, 15);
            } else {
                direction = -direction;
                untilTurn = turns == 1 ? GenDice::Next(15, 20) : GenDice::Next(20, 40);
            }
        }
    }

    /// Goes on below the base until it meets a cave.
    void SinkShaft() {
        const int shortest = GenDice::Next(100, 200);
        const int longest = GenDice::Next(500, 800);
        int untilTurn = GenDice::Next(10, 50);
        const int lining = GenDice::Next(5, 10);
        // The head becomes the right edge of the shaft when going right and the left edge when
        // going left.
        int left = head.X - (direction > 0 ? height : 0);
        for (int rows = 1, y = head.Y;; rows++) {
            // The right limit is rolled again for each cell, which frays the lining's edge;
            // computing it once would change the number of rolls used.
            for (int x = left - lining - GenDice::Next(2); x <= left + height + lining + GenDice::Next(2); x++) {
                x >= left&& x <= left + height ? Dig(x, y) : Lay(x, y, TileID::SandstoneBrick);
                if (x >= left - 1 && x <= left + height + 1) {
                    PutWall(x, y);
                }
            }
            y++;
            left += direction;
            if (--untilTurn < 0) {
                untilTurn = GenDice::Next(10, 50);
                direction = -direction;
            }
            // Past the shortest length the shaft ends as soon as the inner cells of its next row
            // are empty; the longest length ends it in any case.
            if (rows >= longest || (rows >= shortest && IsClear(left + 1, y, left + height - 1, y))) {
                return;
            }
        }
    }
};

} // namespace

bool Pyramid(int i, int j) {
    if (IsBrick(i, j) || Main::tile(i, j).wall() == WallID::SandstoneBrick) {
        return false;
    }
    const int above = GenDice::Next(7);
    const int mouthDepth = GenDice::Next(9, 13);
    const int below = GenDice::Next(75, 125);
    RaiseBody({i, j}, above, below);

    const int direction = GenDice::OneIn(2) ? -1 : 1;
    // For i 1000, j 300, a depth of 10 and direction 1, the head starts at (990, 310) in the left
    // flank and leads right, into the body.
    Passage passage{{i - direction * mouthDepth, j + mouthDepth}, direction, GenDice::Next(5, 8)};
    // These ranges just leave room for the chamber: at worst, mouth 12, height 7, depth 75 and
    // turns after 29 and 19 steps, it comes at row j + 60, the last on which a turn is still
    // possible.
    const int untilTurn = GenDice::Next(20, 30);
    passage.DigMouth();
    passage.DigCorridor(j + below, untilTurn);
    passage.SinkShaft();
    return true;
}

} // namespace sod::WorldGen
