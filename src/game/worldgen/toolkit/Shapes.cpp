/*
 * Computes which cells fill each regular shape and passes them on by row or by column. Every
 * Perform stops with false as soon as a visit does, so an action can end a shape early. Rows above
 * the origin have smaller y.
 */
#include "game/worldgen/toolkit/Shapes.h"

#include "game/state/TileSize.h"
#include "game/world/editing/TilePlotting.h"
#include "game/worldgen/toolkit/GenAction.h"

namespace sod::Shapes {

namespace {

/// Half the chord of a circle one larger than `radius`, at that distance from its centre.
double HalfChord(int radius, double distance) {
    return std::sqrt((radius + 1.0) * (radius + 1.0) - distance * distance);
}

} // namespace

bool Circle::Perform(Point origin, const GenAction& action) const {
    // The row is scaled to the horizontal radius before the chord is taken. With radii 10 and 5,
    // row 5 counts as distance 10 and gets half-width 4. The Min is needed because the chord
    // belongs to a circle one larger: row 0 would give 11.
    for (int row = -_verticalRadius; row <= _verticalRadius; row++) {
        const double stretched = ToDouble(_horizontalRadius) / _verticalRadius * row;
        if (!VisitRow(action, origin, origin.Y + row,
                      Min(_horizontalRadius, ToInt(HalfChord(_horizontalRadius, stretched))))) {
            return false;
        }
    }
    return true;
}

bool HalfCircle::Perform(Point origin, const GenAction& action) const {
    for (int row = -_radius; row <= 0; row++) {
        if (!VisitRow(action, origin, origin.Y + row, Min(_radius, ToInt(HalfChord(_radius, row))))) {
            return false;
        }
    }
    return true;
}

bool Mound::Perform(Point origin, const GenAction& action) const {
    const double half = _halfWidth;
    for (int column = -_halfWidth; column <= _halfWidth; column++) {
        // Half-width 4 and height 3 give 3 cells at columns 0 and 2, 1 at column 3 and none at
        // column 4. The curve peaks one above the height and is then cut, which flattens the top.
        const int height = Min(_height, ToInt(-(column - half) * ((half + column) * ((_height + 1) / (half * half)))));
        for (int row = 0; row < height; row++) {
            if (!Visit(action, origin, origin.X + column, origin.Y - row)) {
                return false;
            }
        }
    }
    return true;
}

bool Rectangle::Perform(Point origin, const GenAction& action) const {
    for (int x = origin.X + _area.X; x < origin.X + _area.Right(); x++) {
        for (int y = origin.Y + _area.Y; y < origin.Y + _area.Bottom(); y++) {
            if (!Visit(action, origin, x, y)) {
                return false;
            }
        }
    }
    return true;
}

bool Slime::Perform(Point origin, const GenAction& action) const {
    const int lastRow = Max(0, ToInt(_yScale * _radius * 0.5) - 1);
    for (int row = -ToInt(_yScale * _radius); row <= lastRow; row++) {
        // Rows below the origin count double, so the underside closes in half the height. At
        // radius 10 and scale 1, row 4 is as wide as row -8, with half-width 7.
        const double distance = row <= 0 ? row / _yScale : 2 / _yScale * row;
        const int half = ToInt(Min(_xScale * _radius, _xScale * HalfChord(_radius, distance)));
        if (!VisitRow(action, origin, origin.Y + row, half)) {
            return false;
        }
    }
    return true;
}

bool Tail::Perform(Point origin, const GenAction& action) const {
    // The constructor has already scaled the width and the end offset, so only the origin still
    // needs converting from tiles.
    const Vector2D start(origin.X * kTileSize, origin.Y * kTileSize);
    return Utils::PlotTileTale(start, start + _endOffset, _width,
                               [&](int x, int y) { return Visit(action, origin, x, y); });
}

} // namespace sod::Shapes
