// The raw edits and measurements that the builders of structures share. Nothing here reframes a cell.
#pragma once

#include "content/ids/WallID.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"

namespace sod::Masonry {

inline bool IsOpen(int x, int y) {
    return !Main::tile(x, y).active();
}

inline bool IsFilled(int x, int y) {
    return Main::tile(x, y).active();
}

/// Whether the box, whose edges are included, has no tile.
inline bool IsClear(int left, int top, int right, int bottom) {
    return !Cells::Any(left, top, right, bottom, IsFilled);
}

/// Whether the box, whose edges are included, has a tile of one of the types.
bool BoxHolds(int left, int top, int right, int bottom, std::integral auto... types) {
    return Cells::Any(left, top, right, bottom, [=](int x, int y) { return Cells::Holds(x, y, types...); });
}

using WorldGen::HoldsBlock;
using WorldGen::HoldsSolid;

inline bool HasWall(int x, int y) {
    return Main::tile(x, y).wall() != WallID::None;
}

inline bool HasDungeonWall(int x, int y) {
    return Main::wallDungeon[Main::tile(x, y).wall()];
}

/// Puts a full, unsloped block.
inline void Lay(int x, int y, int type) {
    Cells::Put(x, y, type);
    Cells::Flatten(x, y);
}

/// Takes the tile away. The cell keeps its type.
inline void Dig(int x, int y) {
    Main::tile(x, y).active(false);
}

inline void Hollow(int x, int y, int wall) {
    Dig(x, y);
    Main::tile(x, y).wall(wall);
}

inline void Drain(int x, int y) {
    Main::tile(x, y).liquid(0);
}

/// The world's cells between truncated limits. The right and bottom ones are excluded.
inline Rectangle Area(double left, double top, double right, double bottom) {
    const int x = Max(0, ToInt(left));
    const int y = Max(0, ToInt(top));
    return {x, y, Min(Main::maxTilesX, ToInt(right)) - x, Min(Main::maxTilesY, ToInt(bottom)) - y};
}

inline Rectangle AreaAround(Vector2D centre, double halfWidth, double halfHeight) {
    return Area(centre.X - halfWidth, centre.Y - halfHeight, centre.X + halfWidth, centre.Y + halfHeight);
}

/// Goes column by column.
void ForArea(Rectangle area, auto visit) {
    Cells::ForEach(area.X, area.Y, area.Right() - 1, area.Bottom() - 1, visit);
}

inline double Length(double x, double y) {
    return std::sqrt(x * x + y * y);
}

/// The first cell from `from` on, in steps of `step`, that passes the test or lies outside the world.
Point Seek(Point from, Point step, auto test) {
    while (from.X >= 0 && from.Y >= 0 && from.X < Main::maxTilesX && from.Y < Main::maxTilesY &&
           !test(from.X, from.Y)) {
        from = from + step;
    }
    return from;
}

/// A stretch of a row or a column, both ends included.
struct Run {
    int first = 0;
    int last = 0;

    int Middle() const { return (first + last) / 2; }
    int Extent() const { return last - first; }
};

/// The stretch of row y around x whose cells pass the test.
Run RowRun(int x, int y, auto test) {
    const auto ends = [&](int i, int j) { return !test(i, j); };
    return {Seek({x, y}, {-1, 0}, ends).X + 1, Seek({x, y}, {1, 0}, ends).X - 1};
}

Run ColumnRun(int x, int y, auto test) {
    const auto ends = [&](int i, int j) { return !test(i, j); };
    return {Seek({x, y}, {0, -1}, ends).Y + 1, Seek({x, y}, {0, 1}, ends).Y - 1};
}

/// Visits the staircase that leads from one cell to another: diagonal first, then straight.
void ForStaircase(Point from, Point to, auto visit) {
    while (from != to) {
        visit(from.X, from.Y);
        from.X += SignOf(to.X - from.X);
        visit(from.X, from.Y);
        from.Y += SignOf(to.Y - from.Y);
        visit(from.X, from.Y);
    }
}

inline void LayRedWire(int x, int y) {
    Main::tile(x, y).wire(true);
}

} // namespace sod::Masonry
