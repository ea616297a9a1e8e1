/*
 * Places and checks objects two cells wide and three to five high: statues, clocks, fountains,
 * hanging pots and mannequins. Place2xX and Check2xX share ColumnHeight and Hangs, which decide
 * the size of the footprint and whether it needs a floor or a ceiling. An object that fails its
 * check goes to BreakColumn, which removes the cells and drops the item. Mannequins take a path of
 * their own, since their frame X also carries what they wear and has to be reduced before it can
 * be compared.
 */
#include "game/world/objects/TwoWide.h"

#include "content/ids/TileID.h"
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/tileentities/TETrainingDummy.h"

namespace sod::WorldGen {
namespace {

constexpr int kStyleWidth = 36;
// Styles wrap to a new row of the sheet after this many; placing splits a style by it and
// BreakColumn joins it again.
constexpr int kStatuesPerRow = 55;
/// The rows after these hold the same statues facing the other way.
constexpr int kStatueRows = 3;
// This statue style has a tile type of its own, where it is style 0.
constexpr int kMushroomStatueStyle = 34;
/// A lunar monolith's bottom row is taller than the others.
constexpr int kMonolithExtraHeight = 2;

// Placing and checking must agree on the height, or a freshly placed object would be measured
// wrongly by its first check. Types not named here are three high.
int ColumnHeight(int type) {
    return type == TileID::GrandfatherClocks ? 5 : type == TileID::WaterFountain ? 4 : 3;
}

bool Hangs(int type) {
    return type == TileID::BoulderStatue || type == TileID::WarTableBanner || type == TileID::PotsSuspended ||
           type == TileID::BrazierSuspended;
}

/// Under a level platform the object is drawn higher, so both columns must agree about that.
bool HasCeiling(const Footprint& object) {
    // The boulder statue needs solid tiles above it; planter boxes and platforms hold only the
    // other hanging kinds.
    if (object.type == TileID::BoulderStatue) {
        return object.HangsFrom(SolidTileAllowTopSlope);
    }
    const bool held = object.HangsFrom([](int x, int y) {
        const Tile tile = Main::tile(x, y);
        return (tile.active() && tile.type() == TileID::PlanterBox) || IsPlatformAt(x, y) ||
               SolidTileAllowTopSlope(x, y);
    });
    // The two columns are compared only when a platform lies above the right one. Otherwise the
    // first test alone decides.
    const int right = object.left + 1;
    return held && (!IsPlatformAt(right, object.top - 1) || IsBelowANonHammeredPlatform(object.left, object.top) ==
                                                                IsBelowANonHammeredPlatform(right, object.top));
}

// Removes the object row by row, each row as a footprint of its own, and drops the item only if
// all the rows went. The drop lies at the row that was checked, not at the top of the object.
void BreakColumn(const Footprint& object, int dropRow) {
    const Demolition demolition;
    bool isGone = true;
    for (int y = object.top; y < object.Floor(); y++) {
        // The &= has no short circuit, so the remaining rows are still killed after one has
        // failed.
        isGone &= Footprint{object.type, object.left, y, 2, 1}.Kill();
    }
    if (!isGone) {
        return;
    }
    // Taking the row modulo 3 gives a mirrored statue the item of its twin: row 4, column 2
    // becomes 1 * 55 + 2 = 57, the same as row 1, column 2.
    const int earlierRows = object.type == TileID::Statues ? object.StyleRow() % kStatueRows * kStatuesPerRow : 0;
    const bool dummy = object.type == TileID::TargetDummy;
    DropAt({object.left, dropRow}, GetObjectItemDrop(object.type, earlierRows + object.StyleColumn()), 1,
           {32, dummy ? 48 : 32});
    if (dummy) {
        TETrainingDummy::Kill(object.left, object.top);
    }
}

// Takes the bottom-left cell, so the top is two rows above j. A dir of 1 picks the second picture
// of the sheet, and any other value the first.
void PlaceMannequin(int i, int j, int dir, int type) {
    Footprint{type, i, j - 2, 2, 3, {dir == 1 ? kStyleWidth : 0, 0}}.TryStand();
}

/// The hundreds of a mannequin's frame X tell what it wears.
int MannequinFrameX(Tile tile) {
    // Drops the hundreds first, then the direction: 254 becomes 54 and then 18, the right-hand
    // column.
    return tile.frameX() % 100 % kStyleWidth;
}

// Finds the top-left cell from the reduced frame X, as the raw one would point far to the left on
// a dressed mannequin. Since the direction is reduced away too, cells of either direction count as
// whole. The item is dropped only when the kill succeeds.
void CheckMannequin(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Tile cell = Main::tile(i, j);
    const Footprint mannequin{type, i - MannequinFrameX(cell) / kFrameStep, j - cell.frameY() / kFrameStep, 2, 3};
    const bool whole = mannequin.All([&](Tile tile, int column, int row) {
        return mannequin.Owns(tile) && MannequinFrameX(tile) == column * kFrameStep &&
               tile.frameY() == row * kFrameStep;
    });
    if (!whole || !mannequin.StandsOn(SolidTileAllowBottomSlope)) {
        const Demolition demolition;
        if (mannequin.Kill()) {
            DropAt({i, j}, GetObjectItemDrop(type, 0));
        }
    }
}

} // namespace

void Place2xX(int x, int y, int type, int style) {
    // This comes before the footprint is built, because type and style both go into it.
    if (type == TileID::Statues && style == kMushroomStatueStyle) {
        type = TileID::MushroomStatue;
        style = 0;
    }
    const int height = ColumnHeight(type);
    // Statue style 57 is column 2 of row 1, which gives frame X 72 and, at three cells of 18 high,
    // frame Y 54. Other types use a single row.
    const Point block =
        type == TileID::Statues ? Point(style % kStatuesPerRow, style / kStatuesPerRow) : Point(style, 0);
    const Footprint object{type, x,      Hangs(type) ? y : y - height + 1,
                           2,    height, {block.X * kStyleWidth, block.Y * height * kFrameStep}};
    if (!Hangs(type)) {
        object.TryStand();
    } else if (object.IsVacant() && HasCeiling(object)) {
        object.Write();
    }
}

void Check2xX(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    Footprint object = Footprint::Around(i, j, type, 2, ColumnHeight(type));
    // Where the columns disagree, the left one says what the object is.
    if (object.Owns(Main::tile(object.left, j))) {
        // The second look starts from the same row in the left column. Only the top and the frame
        // are taken over; the left edge and the height stay.
        const Footprint byLeftColumn = Footprint::Around(object.left, j, type, 2, object.height);
        object.top = byLeftColumn.top;
        object.frame = byLeftColumn.frame;
    }
    // Every picture below the first starts two pixels lower than whole cells would suggest, so a
    // frame Y of 54 becomes 56 before the cells are compared.
    if (type == TileID::LunarMonolith && object.frame.Y != 0) {
        object.frame.Y += kMonolithExtraHeight;
    }
    if (!(Hangs(type) ? object.IsWhole() && HasCeiling(object) : object.IsStanding())) {
        BreakColumn(object, j);
    }
}

void PlaceMan(int i, int j, int dir) {
    PlaceMannequin(i, j, dir, TileID::Mannequin);
}

void PlaceWoman(int i, int j, int dir) {
    PlaceMannequin(i, j, dir, TileID::Womannequin);
}

void CheckMan(int i, int j) {
    CheckMannequin(i, j, TileID::Mannequin);
}

void CheckWoman(int i, int j) {
    CheckMannequin(i, j, TileID::Womannequin);
}

} // namespace sod::WorldGen
