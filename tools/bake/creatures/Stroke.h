// The shapes that a puppet is made of, and how they become pixels.
#pragma once

#include "bake/kit/Canvas.h"

#include <memory>

namespace sod::bake::creatures {

struct Vec {
    double x = 0;
    double y = 0;
};

/// An affine map. `a * b` applies `b` first.
struct Transform {
    double xx = 1, xy = 0, yx = 0, yy = 1;
    Vec shift{};

    static Transform Move(Vec by) { return {.shift = by}; }
    static Transform Scale(double across, double down) { return {.xx = across, .yy = down}; }
    /// Clockwise on the screen.
    static Transform Turn(double degrees);

    Vec operator()(Vec at) const { return {xx * at.x + xy * at.y + shift.x, yx * at.x + yy * at.y + shift.y}; }
    Transform operator*(const Transform& inner) const;
    Transform Inverse() const;
    /// How much it enlarges lengths, on average.
    double Magnification() const;
};

enum class Shape {
    Oval,    ///< centre x, y, width, height
    Rect,    ///< the same
    Polygon, ///< x, y of each corner
    Limb,    ///< first and last thickness, then x, y of each joint
    Dot,     ///< a rect that snaps to whole pixels and never turns
    Eye,     ///< a dot with a glint
    Picture, ///< x, y of its top-left corner
};

enum class Finish {
    Body, ///< shaded and outlined
    Join, ///< one body with the stroke before it
    Mark, ///< a pattern on the last body, which clips and shades it
    Flat, ///< neither shaded nor outlined
};

struct Stroke {
    Shape shape = Shape::Oval;
    Finish finish = Finish::Body;
    std::vector<double> numbers;
    Ramp ramp{};
    /// Its outline leaves alone what is already painted.
    bool soft = false;
    Transform place{};
    std::shared_ptr<const Canvas> picture{};
};

/// How far strokes reach from the origin, outline included.
int Reach(std::span<const Stroke> strokes);

/// Paints the strokes in order on a square picture whose centre is the origin.
Canvas PaintStrokes(std::span<const Stroke> strokes, int reach);

} // namespace sod::bake::creatures
