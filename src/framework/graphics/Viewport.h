/*
 * Holds a screen rectangle with a depth range, and declares the conversions of points between a
 * model and that rectangle.
 */
#pragma once

namespace sod {

struct Viewport {
    int X = 0;
    int Y = 0;
    int Width = 0;
    int Height = 0;
    float MinDepth = 0;
    float MaxDepth = 1;

    constexpr Viewport() = default;
    constexpr Viewport(int x, int y, int width, int height, float minDepth = 0, float maxDepth = 1)
        : X(x), Y(y), Width(width), Height(height), MinDepth(minDepth), MaxDepth(maxDepth) {}
    // Starts with the depth range 0 to 1, whereas SetBounds keeps the current one.
    constexpr explicit Viewport(Rectangle bounds) : Viewport(bounds.X, bounds.Y, bounds.Width, bounds.Height) {}

    /// 0 when either side is.
    float AspectRatio() const;
    Rectangle Bounds() const { return {X, Y, Width, Height}; }
    void SetBounds(Rectangle bounds) { *this = {bounds.X, bounds.Y, bounds.Width, bounds.Height, MinDepth, MaxDepth}; }
    Rectangle TitleSafeArea() const;

    /// Takes a point of a model to the screen, and back.
    Vector3 Project(Vector3 source, const Matrix& projection, const Matrix& view, const Matrix& world) const;
    // Undoes Project only when given the same matrices, whose product must be invertible.
    Vector3 Unproject(Vector3 source, const Matrix& projection, const Matrix& view, const Matrix& world) const;
};

} // namespace sod
