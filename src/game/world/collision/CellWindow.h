#pragma once

// The geometry that the collision routines share: boxes, the cells to scan for them, and what counts as solid.

#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Collision {

inline constexpr int kHalfCell = kTileSize / 2;

/// The column or row of a pixel coordinate, truncated towards zero.
inline int CellOf(float pixels) {
    return ToInt(pixels * 0.0625f);
}

inline int CellRoundedUp(float pixels) {
    return ToInt(std::ceil(pixels * 0.0625f));
}

struct Box {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    Box(Vector2 position, int width, int height)
        : left(position.X), top(position.Y), right(position.X + width), bottom(position.Y + height) {}

    static Box OfCell(int x, int y) { return {Vector2(x * 16.0f, y * 16.0f), kTileSize, kTileSize}; }
    /// The cell, or only its lower half for a half block.
    static Box OfBlock(int x, int y, Tile tile) {
        Box block = OfCell(x, y);
        if (tile.halfBrick()) {
            block.top += kHalfCell;
        }
        return block;
    }

    bool OverlapsHorizontally(const Box& other) const { return right > other.left && left < other.right; }
    bool OverlapsVertically(const Box& other) const { return bottom > other.top && top < other.bottom; }
    bool Overlaps(const Box& other) const { return OverlapsHorizontally(other) && OverlapsVertically(other); }
    bool Touches(const Box& other) const {
        return right >= other.left && left <= other.right && bottom >= other.top && top <= other.bottom;
    }
};

/// A rectangle of cells inside the world. The right and bottom bounds are exclusive.
struct CellWindow {
    int left = 0;
    int top = 0;
    int right = 0;
    int bottom = 0;

    /// The box's cells and one more on every side, short of the world's last column and row.
    static CellWindow Around(const Box& box) { return Margin(box).ShortOfTheEdge(); }

    /// The box's cells and one more on every side, up to the very edge of the world.
    static CellWindow AroundToTheEdge(const Box& box) {
        const CellWindow cells = Margin(box);
        return {Max(cells.left, 0), Max(cells.top, 0), Min(cells.right, Main::maxTilesX),
                Min(cells.bottom, Main::maxTilesY)};
    }

    /// The cells that the box overlaps, and those that it touches, up to the very edge of the world.
    static CellWindow Touched(const Box& box) {
        return {Max(CellOf(box.left - 1), 0), Max(CellOf(box.top - 1), 0),
                Min(CellOf(box.right + 1) + 1, Main::maxTilesX), Min(CellOf(box.bottom + 1) + 1, Main::maxTilesY)};
    }

    /// Those cells around `box` that `focus` overlaps.
    static CellWindow Overlapped(const Box& box, const Box& focus) {
        const CellWindow cells = Margin(box);
        return cells.Within(Overlap(focus)).ShortOfTheEdge();
    }
    static CellWindow Overlapped(const Box& box) { return Overlap(box).ShortOfTheEdge(); }

private:
    static CellWindow Overlap(const Box& box) {
        return {CellOf(box.left), CellOf(box.top), CellRoundedUp(box.right), CellRoundedUp(box.bottom)};
    }
    static CellWindow Margin(const Box& box) {
        return {CellOf(box.left) - 1, CellOf(box.top) - 1, CellOf(box.right) + 2, CellOf(box.bottom) + 2};
    }
    CellWindow Within(const CellWindow& limit) const {
        const auto bound = [](int value, int low, int high) { return value < low ? low : Min(value, high); };
        return {bound(left, limit.left, limit.right), bound(top, limit.top, limit.bottom),
                bound(right, limit.left, limit.right), bound(bottom, limit.top, limit.bottom)};
    }
    CellWindow ShortOfTheEdge() const { return Within({0, 0, Main::maxTilesX - 1, Main::maxTilesY - 1}); }
};

/// Whether the cell stops bodies and sight from every side.
inline bool Blocks(Tile tile) {
    return tile.nactive() && WorldGen::IsBlockType(tile.type());
}

/// Whether this is a platform or the top row of furniture that can be stood on, were the tile active.
inline bool HasTopSurface(Tile tile) {
    return Main::tileSolidTop[tile.type()] && tile.frameY() == 0;
}

/// Whether a moving box has to reckon with the cell.
inline bool StopsMovement(Tile tile) {
    return tile.nactive() && (Main::tileSolid[tile.type()] || HasTopSurface(tile));
}

/// Where something that walks on liquid stands in a cell of this row.
inline float WalkableLiquidSurface(int y, Tile tile) {
    return static_cast<float>(y * kTileSize + 14 - 2 * (tile.liquid() / 32));
}

} // namespace sod::Collision
