/*
 * Shapes a block by which of its four neighbours are filled: it becomes a slope, a half block or a
 * full block. SmoothSlope picks the shape through ShapeFromNeighbours, writes it into the cell
 * and, with `sync`, hands the old and new shapes to SendChange, which sends an edit only for a
 * difference.
 */
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

struct Shape {
    int slope = 0;
    bool isHalf = false;
};

/// Nothing if the block is to stay as it is.
std::optional<Shape> ShapeFromNeighbours(int x, int y) {
    const bool above = !WorldGen::TileEmpty(x, y - 1);
    const bool below = WorldGen::SolidOrSlopedTile(x, y + 1);
    const bool left = WorldGen::SolidOrSlopedTile(x - 1, y);
    const bool right = WorldGen::SolidOrSlopedTile(x + 1, y);

    // A block on solid ground with nothing above: a solid left neighbour alone gives slope 1,
    // which keeps the lower-left triangle against it; with neither side solid it becomes a half
    // block.
    if (below && !above && !(left && right)) {
        return left || right ? Shape{.slope = left ? 1 : 2} : Shape{.isHalf = true};
    }
    if (above && !below && left != right) {
        // Furniture and plants keep the block that they stand on.
        return WorldGen::SolidOrSlopedTile(x, y - 1) ? std::optional(Shape{.slope = left ? 3 : 4}) : std::nullopt;
    }
    return Shape{};
}

void SendChange(int x, int y, Shape before, Shape after) {
    const bool slopeChanged = before.slope != after.slope;
    const bool heightChanged = before.isHalf != after.isHalf;
    if (slopeChanged) {
        SendTileEdit(heightChanged ? TileEdit::SlopeAndPound : TileEdit::Slope, x, y, after.slope);
    } else if (heightChanged) {
        SendTileEdit(TileEdit::Pound, x, y, 1);
    }
}

} // namespace

void Tile::SmoothSlope(int x, int y, bool applyToNeighbors, bool sync) {
    if (applyToNeighbors) {
        // Passing false keeps the recursion one step deep.
        SmoothSlope(x + 1, y, false, sync);
        SmoothSlope(x - 1, y, false, sync);
        SmoothSlope(x, y + 1, false, sync);
        SmoothSlope(x, y - 1, false, sync);
    }
    const Tile tile = Main::tile(x, y);
    const std::optional<Shape> shape = WorldGen::SolidOrSlopedTile(tile) ? ShapeFromNeighbours(x, y) : std::nullopt;
    if (!shape) {
        return;
    }
    // `tile` is a handle to the live cell, so the old shape must be copied before the writes
    // below.
    const Shape before{tile.slope(), tile.halfBrick()};
    tile.halfBrick(shape->isHalf);
    tile.slope(shape->slope);
    if (sync) {
        SendChange(x, y, before, *shape);
    }
}

} // namespace sod
