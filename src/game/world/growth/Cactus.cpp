/*
 * Grows cacti cell by cell on sand, picks the picture of each cactus cell from its neighbours, and
 * breaks cells that have lost their hold. Growth enters through GrowCactus, which starts a plant
 * on sand or enlarges one at a cactus cell. Framing enters through CactusFrame, which TileFrame
 * calls and which calls TileFrame again when a picture changes. Both rely on FindGround to tell
 * trunk from arm: a cell in the ground's column is trunk, one beside it is arm.
 */
#include "game/world/growth/Cactus.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// The columns of the cactus sheet.
constexpr int kPlainTrunk = 0;
constexpr int kTrunkWithRightArm = 18;
constexpr int kRightArm = 36;
constexpr int kLeftArm = 54;
constexpr int kTrunkWithLeftArm = 72;
constexpr int kTrunkWithBothArms = 90;
// The stubs of both sides share this column: row 18 is a right arm and row 36 a left one, and
// GetCactusType relies on that to step back to the trunk.
constexpr int kStub = 108;

bool IsCactus(int x, int y) {
    return Cells::Holds(x, y, TileID::Cactus);
}

bool IsEmpty(int x, int y) {
    return !Main::tile(x, y).active();
}

bool IsCactusSand(int type) {
    return IsAnyOf(type, {TileID::Sand, TileID::Ebonsand, TileID::Pearlsand, TileID::Crimsand});
}

/// The cell that the trunk stands on; nothing when the way there is not loaded.
std::optional<Point> FindGround(int i, int j) {
    int x = i;
    int y = j;
    for (; IsCactus(x, y); y++) {
        if (!Main::tile(x, y + 1).IsLoaded()) {
            return std::nullopt;
        }
        if (IsCactus(x, y + 1)) {
            continue;
        }
        // An arm has no cactus under its lowest cell, so the walk crosses to the trunk there. From
        // an arm at (11, 50) beside a trunk in column 10 on sand at row 53, it goes to (10, 51)
        // and ends at (10, 53). Left is tried first, and the tests against i keep x within one
        // column of the start.
        if (IsCactus(x - 1, y + 1) && IsCactus(x - 1, y) && x >= i) {
            x--;
        }
        if (IsCactus(x + 1, y + 1) && IsCactus(x + 1, y) && x <= i) {
            x++;
        }
    }
    return Point(x, y);
}

void GrowInto(int x, int y) {
    Cells::Put(x, y, TileID::Cactus);
    Growth::Refresh(x, y);
}

bool IsTooWet(int i, int j) {
    int liquid = 0;
    Cells::ForEach(i - cactusWaterWidth, j - cactusWaterHeight, i + cactusWaterWidth - 1, j + cactusWaterHeight - 1,
                   [&](int x, int y) { liquid += Main::tile(x, y).liquid(); });
    // The sum becomes whole cells of liquid, rounded down: three cells holding 200 each count as
    // 600 / 255 = 2.
    return liquid / 255 > cactusWaterLimit && !(Main::remixWorld && j > Main::worldSurface);
}

void StartCactus(int i, int j) {
    if (!IsEmpty(i - 1, j - 1) || !IsEmpty(i, j - 1) || !IsEmpty(i + 1, j - 1) ||
        Growth::Count(i - 6, j - 3, i + 6, j + 1, TileID::Cactus) > 3 ||
        Growth::Count(i - 6, j - 3, i + 6, j + 1, TileID::Sand, TileID::Ebonsand, TileID::Pearlsand, TileID::Crimsand) <
            11) {
        return;
    }
    if (gen && GenDice::OneIn(2)) {
        Main::tile(i, j).slope(0);
    }
    GrowInto(i, j - 1);
}

void GrowTrunk(int i, int j, int height) {
    // 0 tries an arm on the left, 1 on the right and 2 none; an arm that does not fit falls
    // through to upward growth.
    const int choice = GenDice::Next(3);
    const int side = choice == 0 ? -1 : 1;
    if (choice < 2 && IsCactus(i, j - 1) && Cells::Ground(i + side, j - 1, j + 2) == j + 2 &&
        Cells::Ground(i + 2 * side, j, j + 2) == j + 2) {
        GrowInto(i + side, j);
    } else if (height < GenDice::Next(2, 8) && !IsCactus(i - 1, j - 1) && !IsCactus(i + 1, j - 1) &&
               IsEmpty(i, j - 1)) {
        GrowInto(i, j - 1);
    }
}

void EnlargeCactus(int i, int j) {
    const auto ground = FindGround(i, j);
    if (!ground || Growth::Count(ground->X - 2, ground->Y - 12, ground->X + 2, ground->Y - 1, TileID::Cactus) >=
                       GenDice::Next(11, Main::drunkWorld ? 20 : 13)) {
        return;
    }
    if (i != ground->X) {
        // An arm rises only beside a trunk that already reaches the next row. The cell at 2 * i -
        // ground->X lies on the arm's far side: 12 for an arm at 11 and a trunk at 10.
        if (IsEmpty(i, j - 1) && IsEmpty(i, j - 2) && IsEmpty(2 * i - ground->X, j - 1) && IsCactus(ground->X, j - 1)) {
            GrowInto(i, j - 1);
        }
    } else if (ground->Y > j + 1) {
        GrowTrunk(i, j, ground->Y - j - 1);
    } else if (IsEmpty(i, j - 1)) {
        GrowInto(i, j - 1);
    }
}

/// True when the cell breaks.
bool CheckCactus(int i, int j, Point ground) {
    const Tile soil = Main::tile(ground.X, ground.Y);
    const Tile below = Main::tile(i, j + 1);
    // A trunk cell rests on cactus or sand, while an arm may also hold on to cactus beside it. The
    // soil under the plant counts for both, so a cell high up fails too once the sand is no longer
    // a full block.
    const bool isHeld = IsCactus(i, j + 1) || (i == ground.X ? below.active() && IsCactusSand(below.type())
                                                             : IsCactus(i - 1, j) || IsCactus(i + 1, j));
    if (isHeld && IsFullBlockHeader(soil.sTileHeader()) && IsCactusSand(soil.type())) {
        return false;
    }
    if (!BrokenCells::areLeftToHost) {
        KillTile(i, j);
    }
    return true;
}

Point TrunkFrame(int i, int j, bool goesUp) {
    // A cell between two trunks belongs to the left one, as in FindGround, so the right trunk
    // shows no arm when column i - 2 is cactus too.
    const bool leftArm = IsCactus(i - 1, j) && !IsCactus(i - 1, j + 1) && Main::tile(i - 2, j).type() != TileID::Cactus;
    const bool rightArm = IsCactus(i + 1, j) && !IsCactus(i + 1, j + 1);
    if (leftArm || rightArm) {
        return {!rightArm ? kTrunkWithLeftArm : leftArm ? kTrunkWithBothArms : kTrunkWithRightArm, goesUp ? 36 : 0};
    }
    const Tile below = Main::tile(i, j + 1);
    return {kPlainTrunk, !goesUp ? 0 : below.active() && Main::tileSolid[below.type()] ? 36 : 18};
}

Point ArmFrame(int i, int j, int side, bool goesUp) {
    const int column = side > 0 ? kRightArm : kLeftArm;
    // Cells above the joint with the trunk use the first two rows. A joint with nothing above it
    // becomes a stub, which for side 1 is (108, 18).
    if (!IsCactus(i - side, j) || IsCactus(i, j + 1)) {
        return {column, goesUp ? 18 : 0};
    }
    return goesUp ? Point(column, 36) : Point(kStub, side > 0 ? 18 : 36);
}

void DiamondTileFrame(int i, int j) {
    TileFrame(i - 1, j);
    TileFrame(i, j - 1);
    TileFrame(i, j + 1);
    TileFrame(i + 1, j);
}

} // namespace

void GrowCactus(int i, int j) {
    const Tile tile = Main::tile(i, j);
    const bool isSand = IsCactusSand(tile.type());
    if (!tile.nactive() || tile.halfBrick() || (!gen && tile.slope() != 0) || Main::tile(i, j - 1).liquid() > 0 ||
        !(isSand || IsCactus(i, j)) || IsTooWet(i, j)) {
        return;
    }
    isSand ? StartCactus(i, j) : EnlargeCactus(i, j);
}

void PlantCactus(int i, int j) {
    GrowCactus(i, j);
    for (int attempt = 0; attempt < 150; attempt++) {
        // Drawn in a statement of its own, because C++ does not fix the order in which arguments
        // are evaluated, and the random sequence would depend on it.
        const int x = GenDice::Between(i - 1, i + 1);
        GrowCactus(x, GenDice::Between(j - 10, j + 1));
    }
}

void CactusFrame(int i, int j) {
    const auto ground = FindGround(i, j);
    const auto isUnknown = [](int x, int y) { return !Main::tile(x, y).IsLoaded(); };
    // A cell that is not loaded would look like a missing arm, so the picture waits. The range is
    // lopsided because TrunkFrame looks two cells to the left but one to the right.
    if (!ground || CheckCactus(i, j, *ground) || Abs(i - ground->X) > 1 || isUnknown(i, j - 1) ||
        Cells::Any(i - 2, j, i + 1, j, isUnknown)) {
        return;
    }
    const bool goesUp = Cells::Holds(i, j - 1, TileID::Cactus, TileID::DyePlants);
    const Point frame = i == ground->X ? TrunkFrame(i, j, goesUp) : ArmFrame(i, j, i - ground->X, goesUp);
    // Only a changed picture spreads to the neighbours, which ends the recursion through TileFrame
    // once the pictures agree.
    if (const Tile tile = Main::tile(i, j); frame != Point(tile.frameX(), tile.frameY())) {
        tile.SetFrameXY(frame.X, frame.Y);
        DiamondTileFrame(i, j);
    }
}

void GetCactusType(int tileX, int tileY, int frameX, int frameY, bool& evil, bool& good, bool& crimson) {
    int x = tileX;
    if (frameX == kRightArm || (frameX == kStub && frameY == 18)) {
        x--;
    } else if (frameX == kLeftArm || frameX == kStub) {
        x++;
    }
    int y = tileY;
    // Solid tiles above the first cactus cell are passed over, and the first one after it is taken
    // as the ground. After 20 rows the search stops and the cell reached is read instead.
    for (bool seenCactus = false; y < tileY + 20; y++) {
        const Tile tile = Main::tile(x, y);
        if (seenCactus && tile.active() && Main::tileSolid[tile.type()]) {
            break;
        }
        seenCactus = seenCactus || IsCactus(x, y);
    }
    const int sand = Main::tile(x, y).type();
    evil = sand == TileID::Ebonsand;
    good = sand == TileID::Pearlsand;
    crimson = sand == TileID::Crimsand;
}

void GetBiomeInfluence(int startX, int endX, int startY, int endY, int& corruptCount, int& crimsonCount,
                       int& hallowedCount) {
    corruptCount = crimsonCount = hallowedCount = 0;
    Cells::ForEach(startX, startY, endX, endY, [&](int x, int y) {
        if (const Tile tile = Main::tile(x, y); tile.IsLoaded()) {
            corruptCount += ToInt(TileID::Sets::Corrupt[tile.type()]);
            crimsonCount += ToInt(TileID::Sets::Crimson[tile.type()]);
            hallowedCount += ToInt(TileID::Sets::Hallow[tile.type()]);
        }
    });
}

} // namespace sod::WorldGen
