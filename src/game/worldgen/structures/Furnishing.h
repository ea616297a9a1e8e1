// What the builders of structures share when they furnish a room.
#pragma once

#include "game/worldgen/structures/Masonry.h"
#include "game/worldgen/structures/Pictures.h"

namespace sod::WorldGen {

/// Places an object silently, and says whether the cell now holds its type.
bool Furnish(int x, int y, int type, int style = 0);
/// Places a tile silently, even where somebody stands.
void ForceTile(int x, int y, int type, int style = 0);
/// Places a chair if the cell is free.
void SetChair(int x, int y, int style, bool facesRight);
/// Places a bed or a bathtub that faces either way.
void PlaceFacingAtRandom(int x, int y, int type, int style);

/// The free stretch of floor around a cell that stands on it.
Masonry::Run FloorRun(int x, int y);
/// The stretch of a row that is free together with the rows above and below it.
Masonry::Run OpenRow(int x, int y);
/// The stretch of a column that is free together with the columns beside it.
Masonry::Run OpenColumn(int x, int y);

/// Hangs a picture in the middle of a free wall, if that is large and bare enough. Other pictures are looked for around
/// `spacingColumn`, by default the picture's own.
void HangPicture(Masonry::Run across, Masonry::Run down, std::optional<int> spacingColumn, PaintingEntry (*choose)());

/// Three different numbers from `low` to `bound` - 1.
Array<int, 3> RollThreeStyles(int low, int bound);

/// Moves a cell toward the middle of the room whose cells pass the test.
Point CentreInRoom(Point cell, auto isRoom) {
    for (int turn = 0; turn < 2; turn++) {
        cell.X = Masonry::RowRun(cell.X, cell.Y, isRoom).Middle();
        cell.Y = Masonry::ColumnRun(cell.X, cell.Y, isRoom).Middle();
    }
    return cell;
}

/// A piece of furniture and the free room it asks for around its bottom-middle cell.
struct FurnitureRoom {
    int type = 0;
    int halfWidth = 0;
    int height = 0;

    bool FitsOn(Masonry::Run floor, int y) const;
};

} // namespace sod::WorldGen
