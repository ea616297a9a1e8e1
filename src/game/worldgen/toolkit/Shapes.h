/*
 * Holds the measures of simple geometric shapes, while the cells are worked out only when Perform
 * is given an origin. Perform is const and keeps nothing between calls, so one shape can be used
 * at many origins. The circle and the rectangle can also be resized between uses.
 */
#pragma once

#include "game/state/TileSize.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/GenShape.h"

namespace sod::Shapes {

// A filled ellipse; a vertical radius of 3 covers seven rows, with the origin in the middle one.
class Circle : public ShapeOf<Circle> {
public:
    explicit Circle(int radius) : Circle(radius, radius) {}
    Circle(int horizontalRadius, int verticalRadius)
        : _horizontalRadius(horizontalRadius), _verticalRadius(verticalRadius) {}
    void SetRadius(int radius) { _horizontalRadius = _verticalRadius = radius; }
    bool Perform(Point origin, const GenAction& action) const override;

private:
    int _horizontalRadius;
    int _verticalRadius;
};

/// The upper half, with the origin's row.
class HalfCircle : public ShapeOf<HalfCircle> {
public:
    explicit HalfCircle(int radius) : _radius(radius) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    int _radius;
};

/// A parabola standing on the origin's row.
class Mound : public ShapeOf<Mound> {
public:
    Mound(int halfWidth, int height) : _halfWidth(halfWidth), _height(height) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    // The outermost columns, at exactly this distance, come out empty.
    int _halfWidth;
    int _height;
};

class Rectangle : public ShapeOf<Rectangle> {
public:
    // The `sod::` is required, because inside this class plain `Rectangle` means the shape itself.
    explicit Rectangle(sod::Rectangle area) : _area(area) {}
    Rectangle(int width, int height) : _area(0, 0, width, height) {}
    void SetArea(sod::Rectangle area) { _area = area; }
    bool Perform(Point origin, const GenAction& action) const override;

private:
    // Relative to the origin given to Perform, so a negative X or Y starts left of it or above it.
    sod::Rectangle _area;
};

/// A dome with a flatter underside.
class Slime : public ShapeOf<Slime> {
public:
    explicit Slime(int radius, double xScale = 1, double yScale = 1)
        : _radius(radius), _xScale(xScale), _yScale(yScale) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    // The full height above the origin's row before scaling; below it the shape reaches about half
    // as far.
    int _radius;
    double _xScale;
    double _yScale;
};

/// A stroke that tapers from the origin to a point. Both measures are in tiles.
class Tail : public ShapeOf<Tail> {
public:
    Tail(double width, Vector2D endOffset) : _width(width * kTileSize), _endOffset(endOffset * kTileSize) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    double _width;
    // Measured from the origin and, like the width, stored already multiplied by kTileSize.
    Vector2D _endOffset;
};

} // namespace sod::Shapes
