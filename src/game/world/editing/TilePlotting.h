#pragma once

#include "base/core/Point16.h"
#include "base/math/Vector2D.h"
#include "base/utils/TileActionAttempt.h"

namespace sod::Utils {

// Walks over cells. A line walk stops, and returns false, as soon as `plot` returns false.

/// From the first cell up to, but not including, the second; a line of no length is its one cell.
/// Without `jump`, an extra cell at each bend makes neighbours share an edge.
bool PlotLine(int x0, int y0, int x1, int y1, TileActionAttempt plot, bool jump = true);
bool PlotLine(Point p0, Point p1, TileActionAttempt plot, bool jump = true);
bool PlotLine(Point16 p0, Point16 p1, TileActionAttempt plot, bool jump = true);

/// Adds the number of cells in that walk to `length`.
void PlotLineLength(int x0, int y0, int x1, int y1, int& length, bool jump = true);

/// A band of the given width between two positions, all in pixels.
bool PlotTileLine(Vector2 start, Vector2 end, float width, TileActionAttempt plot);
bool PlotTileLine(Vector2D start, Vector2D end, double width, TileActionAttempt plot);
/// A band that tapers from that width to a point.
bool PlotTileTale(Vector2D start, Vector2D end, double width, TileActionAttempt plot);

/// Sweeps a brush along the cells from (x0, y0) to (x1, y1), held square to the line from `start` to `end`.
bool PlotLineOffset(Vector2D start, Vector2D end, double halfWidth, int x0, int y0, int x1, int y1,
                    TileActionAttempt plot, bool jump = true);
/// The same with a brush that narrows to nothing over `length` strokes.
bool PlotLineOffsetTale(Vector2D start, Vector2D end, int length, double halfWidth, int x0, int y0, int x1, int y1,
                        TileActionAttempt plot, bool jump = true);

/// Floods outward from a cell, breadth first, spreading from each cell for which `plot` is true. Visits no cell twice
/// and none on the world's border. False only when the start lies outside the world.
bool PlotTileArea(int x, int y, TileActionAttempt plot);

} // namespace sod::Utils
