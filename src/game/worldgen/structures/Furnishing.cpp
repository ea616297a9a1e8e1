/*
 * Places tiles, chairs, beds and pictures, and measures the free floor, row or column they go
 * into. The three run functions start from one cell and spread while their test holds; callers use
 * the middle and extent of the result to choose a spot. Placement can fail, which Furnish reports
 * by reading the cell back.
 */
#include "game/worldgen/structures/Furnishing.h"

#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/TileSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/LargeObjects.h"

namespace sod::WorldGen {

using namespace Masonry;

bool Furnish(int x, int y, int type, int style) {
    PlaceTile(x, y, type, true, false, -1, style);
    return Cells::Holds(x, y, type);
}

void ForceTile(int x, int y, int type, int style) {
    PlaceTile(x, y, type, true, true, -1, style);
}

void SetChair(int x, int y, int style, bool facesRight) {
    // A chair is two cells high with its foot at y, so the frames of both cells shift together;
    // moving one alone would split the picture.
    if (IsOpen(x, y) && Furnish(x, y, TileID::Chairs, style) && facesRight) {
        Main::tile(x, y).OffsetFrameX(kFramePitch);
        Main::tile(x, y - 1).OffsetFrameX(kFramePitch);
    }
}

void PlaceFacingAtRandom(int x, int y, int type, int style) {
    Place4x2(x, y, type, GenDice::OneIn(2) ? 1 : -1, style);
}

Run FloorRun(int x, int y) {
    return RowRun(x, y, [](int i, int j) { return IsOpen(i, j) && SolidTile(i, j + 1); });
}

Run OpenRow(int x, int y) {
    return RowRun(x, y, [](int i, int j) { return IsClear(i, j - 1, i, j + 1); });
}

Run OpenColumn(int x, int y) {
    return ColumnRun(x, y, [](int i, int j) { return IsClear(i - 1, j, i + 1, j); });
}

void HangPicture(Run across, Run down, std::optional<int> spacingColumn, PaintingEntry (*choose)()) {
    const Point cell(across.Middle(), down.Middle());
    if (across.Extent() < 8 || down.Extent() < 6 || nearPicture2(spacingColumn.value_or(cell.X), cell.Y)) {
        return;
    }
    // The picture is chosen before this last test, so choose runs even when nothing gets hung.
    if (const PaintingEntry picture = choose(); !nearPicture(cell.X, cell.Y)) {
        Furnish(cell.X, cell.Y, picture.tileType, picture.style);
    }
}

Array<int, 3> RollThreeStyles(int low, int bound) {
    Array<int, 3> styles{};
    for (int i = 0; i < styles.Length(); i++) {
        // Rolls again until the number differs from those before it. The range needs at least
        // three numbers or this never ends; 16 and 22 offer six, 16 to 21.
        do {
            styles[i] = GenDice::Next(low, bound);
        } while (std::count(styles.begin(), styles.begin() + i, styles[i]) > 0);
    }
    return styles;
}

bool FurnitureRoom::FitsOn(Run floor, int y) const {
    const int x = floor.Middle();
    // The floor may be a little shorter than the box is wide: a half width of 5 accepts an extent
    // of 9, since 9 >= 8.75, yet the 11 columns around the middle must still be clear.
    return floor.Extent() >= halfWidth * 1.75 && IsClear(x - halfWidth, y - height, x + halfWidth, y);
}

} // namespace sod::WorldGen
