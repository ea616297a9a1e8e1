/*
 * Turns lines, bands, tapers and regions into calls of `plot`, one cell at a time. PlotTileLine
 * and PlotTileTale turn pixel positions into cells and hand them to the offset walks, which run
 * PlotLine along the middle and, at each cell there, run it again across the band. A false from
 * `plot` passes back through both walks and ends them. PlotTileArea stands apart: it floods, and
 * keeps its record of visited cells in the tiles themselves.
 */
#include "game/world/editing/TilePlotting.h"

#include "game/state/Coordinates.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

#include <deque>

namespace sod::Utils {
namespace {

/// A stroke across a band, as offsets from the cell on its middle line.
struct Brush {
    Point minOffset;
    Point maxOffset;
};

Vector2D Sideways(Vector2D start, Vector2D end) {
    const Vector2D direction = Vector2D::Normalize(end - start);
    return {-direction.Y, direction.X};
}

Brush BrushAcross(Vector2D position, Vector2D reach, Point middleCell) {
    // Both ends are rounded to cells before the middle cell is taken off. With cells of 16 pixels,
    // a position of 24 and a reach of 16 give cells 0 and 2 around cell 1, so the offsets are -1
    // and 1.
    return {(position - reach).ToTileCoordinates() - middleCell, (position + reach).ToTileCoordinates() - middleCell};
}

bool PlotTileLineInner(Point cell, Brush brush, TileActionAttempt plot) {
    // The far end is left out, as in any PlotLine: offsets -1 and 1 along one axis plot -1 and 0.
    // Passing false for `jump` keeps a slanting stroke joined by cell edges.
    return PlotLine(cell + brush.minOffset, cell + brush.maxOffset, plot, false);
}

} // namespace

bool PlotLine(int x0, int y0, int x1, int y1, TileActionAttempt plot, bool jump) {
    if (x0 == x1 && y0 == y1) {
        return plot(x0, y0);
    }
    // The walk always runs along the longer axis.
    const bool steep = Abs(y1 - y0) > Abs(x1 - x0);
    if (steep) {
        std::swap(x0, y0);
        std::swap(x1, y1);
    }
    // Swaps the axes back for a steep line, so that `plot` gets x first whichever way the walk
    // runs.
    const auto visit = [&](int major, int minor) { return steep ? plot(minor, major) : plot(major, minor); };

    const int run = Abs(x1 - x0);
    const int rise = Abs(y1 - y0);
    const int majorStep = x0 < x1 ? 1 : -1;
    const int minorStep = y0 < y1 ? 1 : -1;
    // Starting at half the run centres the bends. From (0, 0) to (5, 2) the error starts at 2 and
    // the walk visits (0, 0), (1, 0), (2, 1), (3, 1) and (4, 2). Without `jump` it also visits (1,
    // 1) and (3, 2).
    int error = run / 2;
    for (int major = x0, minor = y0; major != x1; major += majorStep) {
        if (!visit(major, minor)) {
            return false;
        }
        error -= rise;
        if (error < 0) {
            minor += minorStep;
            if (!jump && !visit(major, minor)) {
                return false;
            }
            error += run;
        }
    }
    return true;
}

bool PlotLine(Point p0, Point p1, TileActionAttempt plot, bool jump) {
    return PlotLine(p0.X, p0.Y, p1.X, p1.Y, plot, jump);
}

bool PlotLine(Point16 p0, Point16 p1, TileActionAttempt plot, bool jump) {
    return PlotLine(p0.X, p0.Y, p1.X, p1.Y, plot, jump);
}

void PlotLineLength(int x0, int y0, int x1, int y1, int& length, bool jump) {
    const int width = Abs(x1 - x0);
    const int height = Abs(y1 - y0);
    // Without `jump` each step of the shorter axis costs one more cell, so 5 by 2 counts 5 or 7.
    // The floor of 1 stands for the single cell of a line of no length. The sum is added, so the
    // caller must set `length` beforehand.
    length += sod::Max(jump ? sod::Max(width, height) : width + height, 1);
}

bool PlotLineOffset(Vector2D start, Vector2D end, double halfWidth, int x0, int y0, int x1, int y1,
                    TileActionAttempt plot, bool jump) {
    // Leaving here for a single cell also keeps PlotTileLine from asking for the direction between
    // two equal positions. The width plays no part then.
    if (x0 == x1 && y0 == y1) {
        return plot(x0, y0);
    }
    const Brush brush = BrushAcross(start, Sideways(start, end) * halfWidth, start.ToTileCoordinates());
    const auto stroke = [&](int x, int y) { return PlotTileLineInner({x, y}, brush, plot); };
    return PlotLine(x0, y0, x1, y1, stroke, jump);
}

bool PlotLineOffsetTale(Vector2D start, Vector2D end, int length, double halfWidth, int x0, int y0, int x1, int y1,
                        TileActionAttempt plot, bool jump) {
    if (x0 == x1 && y0 == y1) {
        return plot(x0, y0);
    }
    const Vector2D fullReach = Sideways(start, end) * halfWidth;
    int strokes = 0;
    const auto stroke = [&](int x, int y) {
        // With a length of 5 the strokes scale by 1, 0.8, 0.6, 0.4 and 0.2. The length must cover
        // the whole walk, or the scale falls below zero and the brush turns over.
        const double scale = 1 - ToDouble(strokes++) / sod::Max(length, 1);
        return PlotTileLineInner({x, y}, BrushAcross(start, fullReach * scale, {x0, y0}), plot);
    };
    return PlotLine(x0, y0, x1, y1, stroke, jump);
}

bool PlotTileLine(Vector2 start, Vector2 end, float width, TileActionAttempt plot) {
    return PlotTileLine(ToVector2D(start), ToVector2D(end), ToDouble(width), plot);
}

bool PlotTileLine(Vector2D start, Vector2D end, double width, TileActionAttempt plot) {
    const Point first = start.ToTileCoordinates();
    const Point last = end.ToTileCoordinates();
    return PlotLineOffset(start, end, width / 2, first.X, first.Y, last.X, last.Y, plot);
}

bool PlotTileTale(Vector2D start, Vector2D end, double width, TileActionAttempt plot) {
    const Point first = start.ToTileCoordinates();
    const Point last = end.ToTileCoordinates();
    int length = 0;
    // Leaves `jump` at its default here and in the walk below, so that the count matches the
    // strokes made.
    PlotLineLength(first.X, first.Y, last.X, last.Y, length);
    return PlotLineOffsetTale(start, end, length, width / 2, first.X, first.Y, last.X, last.Y, plot);
}

bool PlotTileArea(int x, int y, TileActionAttempt plot) {
    if (!WorldGen::InWorld(x, y)) {
        return false;
    }
    Tile::StartNewSearch();
    const auto visited = [](Point cell) { return Main::tile(cell.X, cell.Y).TileSeachUID() == Tile::CurrentSearchUID; };
    for (std::deque<Point> open{{x, y}}; !open.empty(); open.pop_front()) {
        const Point cell = open.front();
        // A cell can be queued by several neighbours before its turn comes, hence the second look
        // at its mark. The margin of 1 keeps the neighbours read below inside the world; a start
        // on the border therefore plots nothing, yet the result is true.
        if (!WorldGen::InWorld(cell.X, cell.Y, 1) || visited(cell)) {
            continue;
        }
        // Marked before `plot` is asked, so a cell that is refused is not tried again from another
        // side.
        Main::tile(cell.X, cell.Y).SetTileSeachUID(Tile::CurrentSearchUID);
        if (!plot(cell.X, cell.Y)) {
            continue;
        }
        for (const Point step : {Point(-1, 0), Point(1, 0), Point(0, -1), Point(0, 1)}) {
            if (!visited(cell + step)) {
                open.push_back(cell + step);
            }
        }
    }
    return true;
}

} // namespace sod::Utils
