// What the fortresses of the underworld are furnished with.
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/HellHouses.h"
#include "game/worldgen/structures/Pictures.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kChairStyle = 16;
constexpr int kCandleStyle = 25;
constexpr int kHangingLightStyle = 32;

struct Piece {
    FurnitureRoom room;
    int style;
};

// Each entry holds the type, half width and height of the free room, then the style. The room is
// larger than the object itself: a table asks for 11 columns, which leaves space for the chairs
// PlacePiece sets two cells to either side.
constexpr Piece kPieces[] = {
    {{TileID::Tables, 5, 4}, 13},          {{TileID::WorkBenches, 4, 3}, 14},
    {{TileID::Statues, 3, 5}, 49},         {{TileID::Bookcases, 4, 6}, 4},
    {{TileID::Chairs, 3, 3}, kChairStyle}, {{TileID::Beds, 5, 3}, 8},
    {{TileID::Pianos, 5, 4}, 15},          {{TileID::Dressers, 5, 4}, 9},
    {{TileID::Benches, 5, 4}, 10},         {{TileID::GrandfatherClocks, 3, 5}, 17},
    {{TileID::Bathtubs, 5, 3}, 25},        {{TileID::Lamps, 2, 4}, 23},
    {{TileID::Candelabras, 3, 3}, 25},
};

bool IsOpenFortress(int x, int y) {
    return HasFortressWall(x, y) && IsOpen(x, y);
}

/// In the worlds whose fortresses stand toward the ends, the first try may still be in the middle.
std::optional<Point> FindFortressCell(bool startsInMiddle) {
    const int quarter = Main::maxTilesX / 4;
    for (int attempt = 0; attempt < 100000; attempt++) {
        Point cell{GenDice::Next(quarter, Main::maxTilesX - quarter),
                   GenDice::Next(Main::maxTilesY - 250, Main::maxTilesY - 20)};
        // Here the column is rolled again from the outer quarters, replacing the one from the
        // middle half. With startsInMiddle, attempt 0 keeps its middle column, and later attempts
        // do not.
        if ((drunkWorldGen || remixWorldGen) && (attempt > 0 || !startsInMiddle)) {
            cell.X = GenDice::OneIn(2) ? GenDice::Next(50, quarter)
                                       : GenDice::Next(Main::maxTilesX - quarter, Main::maxTilesX - 50);
        }
        if (IsOpenFortress(cell.X, cell.Y)) {
            return cell;
        }
    }
    return std::nullopt;
}

// The count is a number of tries, not of placed objects: a search without a result is skipped, and
// place may still decline the cell it gets.
void Scatter(double count, bool startsInMiddle, auto place) {
    for (int i = 0; i < count; i++) {
        if (const auto cell = FindFortressCell(startsInMiddle)) {
            place(*cell);
        }
    }
}

bool TryTorch() {
    const auto [x, y] = Point{GenDice::Next(Main::maxTilesX * 0.2, Main::maxTilesX * 0.8),
                              GenDice::Next(Main::maxTilesY - 300, Main::maxTilesY - 20)};
    if (!HoldsFortressBrick(x, y)) {
        return false;
    }
    // The roll hits a brick, but the torch belongs in the room beside it, so a neighbour with a
    // background wall is preferred, left before right. With neither, the brick itself is kept and
    // the clearance test below turns it down.
    const int torch = HasWall(x - 1, y) ? x - 1 : HasWall(x + 1, y) ? x + 1 : x;
    if (!IsClear(torch, y, torch, y + 1) || BoxHolds(x - 8, y - 8, x + 7, y + 7, TileID::Torches)) {
        return false;
    }
    ForceTile(torch, y, TileID::Torches, TorchID::Demon);
    return true;
}

/// Half of the tops get one.
void RollCandle(int x, int y, int width) {
    // One roll decides both whether and where: for width 3 it gives 0 to 5, of which 0 to 2 are
    // offsets for a candle and 3 to 5 mean none.
    if (const int offset = GenDice::Next(2 * width); offset < width) {
        Furnish(x + offset, y, TileID::Candles, kCandleStyle);
    }
}

void PlacePiece(const Piece& piece, int x, int y) {
    const int type = piece.room.type;
    if (type == TileID::Chairs) {
        SetChair(x, y, piece.style, GenDice::OneIn(2));
        return;
    }
    if (type == TileID::Beds || type == TileID::Bathtubs) {
        PlaceFacingAtRandom(x, y, type, piece.style);
        return;
    }

    // Chairs depend on this result, so a table or workbench that could not be placed does not
    // leave seats around an empty spot.
    const bool stands = Furnish(x, y, type, piece.style);
    if (type == TileID::Tables) {
        RollCandle(x, y - 2, 3);
        if (stands) {
            SetChair(x - 2, y, kChairStyle, true);
            SetChair(x + 2, y, kChairStyle, false);
        }
    } else if (type == TileID::WorkBenches) {
        RollCandle(x, y - 1, 2);
        if (stands) {
            const bool onLeft = GenDice::OneIn(2);
            // A workbench covers x and x + 1, so the seat goes to x - 1 facing right or to x + 2
            // facing left.
            SetChair(onLeft ? x - 1 : x + 2, y, kChairStyle, onLeft);
        }
    }
}

void FurnishFloorBelow(Point from) {
    // Seek stops on the floor tile, and one row less is the cell standing on it. The row limit
    // ends the search where there is no floor.
    const int y = Seek(from, {0, 1}, [](int i, int j) { return SolidTile(i, j) || j >= Main::maxTilesY - 20; }).Y - 1;
    const Run floor = FloorRun(from.X, y);
    const int x = floor.Middle();
    // The middle of the floor can lie in another column than the cell first found, and the search
    // may have ended at its limit, so wall, space and support are tested again here.
    if (!IsOpenFortress(x, y) || !SolidTile(x, y + 1)) {
        return;
    }
    // One piece is drawn per visit. If it does not fit, the spot stays empty instead of getting a
    // smaller one.
    if (const Piece piece = genRand().NextFromList(kPieces); piece.room.FitsOn(floor, y)) {
        PlacePiece(piece, x, y);
    }
}

void HangPictureNear(Point from) {
    // Centring first makes the two runs start from the middle of the room, whichever of its cells
    // was found.
    const Point middle = CentreInRoom(from, IsOpenFortress);
    HangPicture(OpenRow(middle.X, middle.Y), OpenColumn(middle.X, middle.Y), std::nullopt, RandHellPicture);
}

void HangFromCeiling(Point from, const Array<int, 3>& bannerStyles) {
    const int x = from.X;
    // Seek stops on the ceiling tile, so the row below it is where the object hangs.
    const int y = Seek(from, {0, -1}, [](int i, int j) { return j <= 10 || SolidTile(i, j); }).Y + 1;
    if (!HasFortressWall(x, y)) {
        return;
    }
    const int type = genRand().NextFromList({TileID::Banners, TileID::Chandeliers, TileID::HangingLanterns});
    // The column just past the object, and bottom is the row just below it. A chandelier at x 100,
    // y 50 needs columns 100 to 102 clear down to row 53, and no door or other hanging object in
    // columns 99 to 103.
    const int right = x + (type == TileID::Chandeliers ? 3 : 1);
    const int bottom = y + (type == TileID::HangingLanterns ? 2 : 3);
    if (IsClear(x, y, right - 1, bottom) && !BoxHolds(x - 1, y, right, bottom, TileID::ClosedDoor, TileID::OpenDoor,
                                                      TileID::Chandeliers, TileID::HangingLanterns, TileID::Banners)) {
        Furnish(x, y, type, type == TileID::Banners ? genRand().NextFromList(bannerStyles) : kHangingLightStyle);
    }
}

} // namespace

void FurnishHellHouses() {
    for (int i = 0; i < Main::maxTilesX / WorldSizeSmallX * 200; i++) {
        GenDice::Retry(1001, TryTorch);
    }
    // Dividing by the width makes wider worlds get fewer tries: 1000 at 4200 columns, 500 at 8400.
    Scatter(4200000.0 / Main::maxTilesX, true, FurnishFloorBelow);
    Scatter(420000.0 / Main::maxTilesX, true, HangPictureNear);
    // Rolled once before the scatter, so the banners of all fortresses share the same three
    // styles.
    const Array<int, 3> bannerStyles = RollThreeStyles(16, 22);
    Scatter(420000.0 / Main::maxTilesX, false, [&](Point cell) { HangFromCeiling(cell, bannerStyles); });
}

} // namespace sod::WorldGen
