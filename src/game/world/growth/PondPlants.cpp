// Lily pads, which float on a pool, and cattails, which grow from its floor and flower above it.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// The searches along a column stop this far from the top and bottom, so they end even where there
// is no floor or surface.
constexpr int kMargin = 50;
// Cannot be mistaken for a row of the sheet, as those start at 0.
constexpr int kNoSuchFloor = -1;

// The pieces of a cattail along its sheet. Those named first have three looks.
constexpr int kShoot = 0;
// Pieces up to this one are whole plants of a single cell. Higher ones belong to a stalk with at
// least a base and a tip.
constexpr int kYoungShoot = 18;
constexpr int kFirstBase = 36;
constexpr int kTip = 90;
constexpr int kStem = 108;
constexpr int kFirstNeck = 126;
// A head is the last piece; AdvanceCatTail adds nothing to it.
constexpr int kFirstHead = 180;

// Gives the frameY that matches the floor, so a pad shows what lies under its pool.
int LilyPadRow(int floor) {
    if (IsAnyOf(floor, {TileID::Grass, TileID::GolfGrass})) {
        return 0;
    }
    if (IsAnyOf(floor, {TileID::Pearlsand, TileID::HallowedGrass})) {
        return 18;
    }
    return floor == TileID::JungleGrass ? 36 : kNoSuchFloor;
}

int CatTailRow(int floor) {
    switch (floor) {
    case TileID::Grass:
    case TileID::GolfGrass:
        return 0;
    case TileID::Sand:
        return 18;
    case TileID::CrimsonGrass:
    case TileID::Crimsand:
    case TileID::CrimsonJungleGrass:
        return 54;
    case TileID::CorruptGrass:
    case TileID::Ebonsand:
    case TileID::CorruptJungleGrass:
        return 72;
    case TileID::MushroomGrass:
        return 90;
    default:
        return kNoSuchFloor;
    }
}

bool IsCatTail(int x, int y) {
    return Cells::Holds(x, y, TileID::Cattail);
}

bool IsUnknown(int x, int y) {
    return !Main::tile(x, y).IsLoaded();
}

// Passes through plants and other tiles that are not blocks. At the bottom margin it returns a row
// that may hold no block, so callers still have to judge the type found there.
int FloorRow(int x, int y) {
    while (y < Main::maxTilesY - kMargin && !HoldsBlock(x, y)) {
        y++;
    }
    return y;
}

/// The highest row of the liquid that fills (x, y); the row below for a dry cell.
int TopWaterRow(int x, int y) {
    // With liquid in rows 200 to 210, a start at 205 stops at 199 and returns 200; a dry cell at
    // 205 returns 206.
    while (y > kMargin && Main::tile(x, y).liquid() > 0) {
        y--;
    }
    return y + 1;
}

bool IsOpenWaterSurface(int x, int y) {
    return Growth::HoldsWater(x, y) && !Main::tile(x, y).active() && !Main::tile(x, y - 1).active();
}

/// Each fifth of the world has a flower colour of its own.
int RollLilyPadStyle(int x) {
    // Half of the pads take one of the first three styles and one in thirty any of the 18. The
    // rest use the three styles of their fifth: in a world 4200 wide, column 1700 is in fifth 2
    // and gets styles 3 to 5.
    if (GenDice::OneIn(2)) {
        return GenDice::Next(3);
    }
    if (GenDice::OneIn(15)) {
        return GenDice::Next(18);
    }
    constexpr Array kFirstStyles{6, 9, 3, 15, 12};
    // The cap at 4 covers widths that do not divide by five: at 4203 a fifth is 840, and column
    // 4200 would give 5.
    return kFirstStyles[Min(x / (Main::maxTilesX / 5), 4)] + GenDice::Next(3);
}

void MoveLilyPad(int x, int from, int to) {
    const Tile pad = Main::tile(x, from);
    // The pad's frames are read from the old cell, so the new one must be filled before the old is
    // cleared. Both rows must be neighbours, because the message covers just two cells.
    Growth::Sprout(x, to, TileID::LilyPad, pad.frameX(), pad.frameY());
    pad.active(false);
    pad.type(0);
    SquareTileFrame(x, to, false);
    Growth::Send(x, Min(from, to), 1, 2);
}

/// The rows of one cattail and of the water that it stands in.
struct Stalk {
    int x = 0;
    int floor = 0;
    // Equals `floor` when the cell above the floor is dry.
    int waterTop = 0;
    // The highest cell of the cattail, or `floor` when none is found.
    int top = 0;
    // Set when the column holds a foreign tile, or a cell below the surface that is not water.
    bool isFouled = false;

    /// Nothing when a part of the column is not loaded.
    static std::optional<Stalk> Through(int x, int y) {
        Stalk stalk{.x = x, .floor = y};
        // An empty cell ends the walk as well as a block does. In that case HasLostItsPool finds
        // no ground and the stalk is broken.
        for (; stalk.floor < Main::maxTilesY - kMargin && Main::tile(x, stalk.floor).active() &&
               !HoldsBlock(x, stalk.floor);
             stalk.floor++) {
            stalk.isFouled |= !IsCatTail(x, stalk.floor);
        }
        stalk.waterTop = TopWaterRow(x, stalk.floor - 1);
        // A column that is only partly loaded gets no verdict, since a missing floor or surface
        // would look like a reason to break the plant.
        if (Cells::Any(x, Min(y, stalk.waterTop - 1), x, stalk.floor, IsUnknown)) {
            return std::nullopt;
        }
        stalk.isFouled |= Cells::Any(x, stalk.waterTop, x, stalk.floor - 1, [](int i, int j) {
            return !Growth::HoldsWater(i, j) || (Main::tile(i, j).active() && !IsCatTail(i, j));
        });

        int row = stalk.floor - 1;
        // With nothing directly on the floor, the water above is searched for a cattail that has
        // lost its foot. If there is none, the search returns to the floor.
        if (!Main::tile(x, row).active()) {
            while (row >= stalk.waterTop && !IsCatTail(x, row)) {
                row--;
            }
            row = row < stalk.waterTop ? stalk.floor - 1 : row;
        }
        // For a floor at 210 and cattail in rows 205 to 209 this stops at 204, so the top is 205.
        while (IsCatTail(x, row)) {
            row--;
        }
        stalk.top = row + 1;
        return stalk;
    }

    bool HasLostItsPool() const {
        const Tile ground = Main::tile(x, floor);
        // Deeper water is tolerated here than at planting: a depth of exactly catTailDistance
        // keeps a cattail but would not let PlaceCatTail start one.
        return isFouled || floor - waterTop > catTailDistance || !ground.nactive() ||
               CatTailRow(ground.type()) == kNoSuchFloor;
    }

    /// Dry feet and a drowned head kill slowly.
    bool Withers() const {
        // Each cause is rolled on its own at every check, so a stalk with both is lost 7 times in
        // 16. Only a finished head can drown; a tip under water is still climbing.
        const bool dries = Main::tile(x, floor - 1).liquid() < 127 && GenDice::OneIn(4);
        const Tile head = Main::tile(x, top);
        const bool drowns = head.frameX() >= kFirstHead && head.liquid() > 127 && GenDice::OneIn(4);
        return dries || drowns;
    }

    bool IsMisshapen() const {
        const int topPiece = Main::tile(x, top).frameX();
        const int basePiece = Main::tile(x, floor - 1).frameX();
        // A stalk of several cells needs a base at the bottom and a tip or later piece on top. A
        // tip over a stem (90 over 108) has lost its base, and a base left alone has lost its top.
        if (topPiece > kYoungShoot && (basePiece < kFirstBase || basePiece >= kTip || topPiece < kTip)) {
            return true;
        }
        // Limits how far a stalk rises from the pool: with its top at row 200 and cattail in 203,
        // row 204 must hold liquid.
        return floor > top + 4 && Main::tile(x, top + 4).liquid() == 0 &&
               Main::tile(x, top + 3).type() == TileID::Cattail;
    }

    void Break() const {
        // Starts four rows above both the top and the surface to catch loose pieces; other tiles
        // on the way are spared.
        for (int y = Min(top, waterTop) - 4; y <= floor; y++) {
            if (IsCatTail(x, y)) {
                Growth::Kill(x, y);
                SquareTileFrame(x, y);
            }
        }
    }

    /// A cut stem grows on, and the whole stalk takes the colour of its floor.
    void Mend() const {
        const Tile head = Main::tile(x, top);
        // A stem or neck on top means the rest was cut off. AdvanceCatTail does not lengthen those
        // pieces, so it has to become a tip to grow again.
        if (IsCatTail(x, top) && head.frameX() >= kStem && head.frameX() < kFirstHead) {
            head.frameX(kTip);
        }
        // The floor must have a row of its own, which CheckCatTail ensures by asking
        // HasLostItsPool first.
        const int colour = CatTailRow(Main::tile(x, floor).type());
        if (head.frameY() == colour) {
            return;
        }
        for (int y = top; y < floor; y++) {
            if (IsCatTail(x, y)) {
                Main::tile(x, y).frameY(colour);
                Growth::Send(x, y);
            }
        }
    }
};

// Under water a stalk always climbs. Above it, each step has one chance in three and needs liquid
// within two rows of the tip. With the surface at 200 the tip can reach 197; the head then stands
// at 196, just within what IsMisshapen allows.
bool KeepsClimbing(int x, int top) {
    const auto isWet = [](int i, int j) { return Main::tile(i, j).liquid() > 0; };
    return isWet(x, top - 1) ||
           (!Main::tile(x, top - 2).active() && Cells::Any(x, top, x, top + 2, isWet) && GenDice::OneIn(3));
}

// Moves the plant on by one stage: shoot, young shoot, base with tip, any number of stems, then
// neck with head. The cell above must already be free.
void AdvanceCatTail(int x, int y) {
    const Tile top = Main::tile(x, y);
    const auto lengthen = [&](int oldPiece, int newPiece) {
        top.frameX(oldPiece);
        Growth::Sprout(x, y - 1, TileID::Cattail, newPiece, top.frameY());
        Main::tile(x, y - 1).CopyPaintAndCoating(top);
    };
    if (top.frameX() == kShoot) {
        top.frameX(kYoungShoot);
    } else if (top.frameX() == kYoungShoot) {
        lengthen(kFirstBase + GenDice::Next(3) * kFrameStep, kTip);
    } else if (top.frameX() != kTip) {
        return;
    } else if (KeepsClimbing(x, y)) {
        lengthen(kStem, kTip);
    } else {
        // One roll serves both pieces, so the neck and the head have matching looks.
        const int look = GenDice::Next(3) * kFrameStep;
        lengthen(kFirstNeck + look, kFirstHead + look);
    }
    SquareTileFrame(x, y);
}

} // namespace

// Any free water cell of the pool will do as the starting point; the pad is put on the surface
// above it.
bool PlaceLilyPad(int x, int j) {
    if (!Growth::IsWithin(x, j, kMargin) || Main::tile(x, j).active() || !Growth::HoldsWater(x, j)) {
        return false;
    }
    const int y = TopWaterRow(x, j);
    const int wall = Main::tile(x, y).wall();
    if (!IsOpenWaterSurface(x, y) ||
        !(Growth::IsGreenWall(wall) || IsAnyOf(wall, {WallID::None, WallID::MudUnsafe, WallID::HallowedGrassUnsafe})) ||
        Growth::CountAround(x, y, 5, TileID::LilyPad) > 3) {
        return false;
    }
    const int floor = FloorRow(x, y);
    const int colour = LilyPadRow(Main::tile(x, floor).type());
    // For a surface at row 200 the floor has to lie in rows 203 to 212, with no cattail between
    // them.
    if (floor - y < 3 || floor - y > 12 || colour == kNoSuchFloor || Cells::Any(x, y, x, floor - 1, IsCatTail)) {
        return false;
    }
    Growth::Sprout(x, y, TileID::LilyPad, RollLilyPadStyle(x) * kFrameStep, colour);
    Growth::Refresh(x, y);
    return true;
}

void CheckLilyPad(int x, int y) {
    if (!Main::LogicHost()) {
        return;
    }
    const Tile pad = Main::tile(x, y);
    if (pad.liquidType() != Tile::Liquid_Water) {
        Growth::Kill(x, y);
        return;
    }
    const int floor = FloorRow(x, y);
    if (Cells::Any(x, y, x, floor, IsUnknown)) {
        return;
    }
    const int colour = LilyPadRow(Main::tile(x, floor).type());
    if (colour == kNoSuchFloor) {
        Growth::Kill(x, y);
        return;
    }
    if (pad.frameY() != colour) {
        pad.frameY(colour);
        Growth::Send(x, y);
    }

    // The pad follows the water by one row per check: up when liquid covers it, down when its own
    // cell is dry and the one below is free. In a drained pool it may rest on a platform or block,
    // and anything else beneath it destroys it.
    const Tile above = Main::tile(x, y - 1);
    if (above.liquid() > 0 && !above.active()) {
        MoveLilyPad(x, y, y - 1);
    } else if (pad.liquid() > 0) {
        return;
    } else if (!Main::tile(x, y + 1).active()) {
        MoveLilyPad(x, y, y + 1);
    } else if (!IsPlatformAt(x, y + 1) && !HoldsBlock(x, y + 1)) {
        Growth::Kill(x, y);
    }
}

Point PlaceCatTail(int x, int j) {
    constexpr Point kNowhere(-1, -1);
    // Mushroom plants do not stand in the way; the cattail may replace them.
    const auto isTaken = [](int i, int y) {
        return Main::tile(i, y).active() && !Cells::Holds(i, y, TileID::MushroomPlants);
    };
    if (!Growth::IsWithin(x, j, kMargin) || isTaken(x, j) || !Growth::HoldsWater(x, j)) {
        return kNowhere;
    }
    const int y = TopWaterRow(x, j);
    const int wall = Main::tile(x, y).wall();
    if (!IsOpenWaterSurface(x, y) || !IsWallOfWaterWeeds(wall) ||
        CountNearBlocksTypes(x, y, 7, 4, TileID::Cattail) > 3) {
        return kNowhere;
    }

    const int floor = FloorRow(x, y);
    const Tile ground = Main::tile(x, floor);
    const int colour = CatTailRow(ground.type());
    if (floor - y < 2 || floor - y >= catTailDistance || Cells::Any(x, y, x, floor - 1, isTaken) || !ground.nactive() ||
        colour == kNoSuchFloor || (ground.type() == TileID::Sand && !Growth::IsInland(x))) {
        return kNowhere;
    }
    // During world generation two in three sloped floors are flattened for the plant. Otherwise a
    // slope or half block refuses it.
    if (ground.topSlope() && gen && !GenDice::OneIn(3)) {
        ground.slope(0);
    } else if (ground.topSlope() || ground.halfBrick()) {
        return kNowhere;
    }
    Growth::Sprout(x, floor - 1, TileID::Cattail, kShoot, colour);
    Main::tile(x, floor - 1).CopyPaintAndCoating(ground);
    Growth::Refresh(x, floor - 1);
    return {x, floor - 1};
}

void CheckCatTail(int x, int j) {
    if (const auto stalk = Stalk::Through(x, j)) {
        // Withers comes first, so its dice are rolled even for a stalk that would break for
        // another reason.
        stalk->Withers() || stalk->HasLostItsPool() || stalk->IsMisshapen() ? stalk->Break() : stalk->Mend();
    }
}

void GrowCatTail(int x, int j) {
    if (!Main::LogicHost()) {
        return;
    }
    // Goes up to the surface and then down to the floor, so any wet cell of the stalk leads to the
    // same foot. The loop then climbs to the top piece.
    int top = FloorRow(x, TopWaterRow(x, j));
    while (IsCatTail(x, top - 1)) {
        top--;
    }
    if (!IsCatTail(x, top)) {
        return;
    }
    const Tile above = Main::tile(x, top - 1);
    if (Main::tile(x, top).frameX() == kTip && above.active() && Main::tileCut[above.type()]) {
        Growth::Kill(x, top - 1);
    }
    // Asked again after the kill, as the tile may still be there; growing on would overwrite it.
    if (above.active()) {
        return;
    }
    AdvanceCatTail(x, top);
    SquareTileFrame(x, top - 1, false);
    Growth::Send(x, top - 1, 1, 2);
}

} // namespace sod::WorldGen
