#pragma once

namespace sod {

/// A colour for each corner of a quad, so that light blends across it.
struct VertexColors {
    Color TopLeftColor;
    Color TopRightColor;
    Color BottomLeftColor;
    Color BottomRightColor;

    constexpr VertexColors() = default;
    constexpr VertexColors(Color color) : VertexColors(color, color, color, color) {}
    /// The corners go clockwise here, unlike the fields.
    constexpr VertexColors(Color topLeft, Color topRight, Color bottomRight, Color bottomLeft)
        : TopLeftColor(topLeft), TopRightColor(topRight), BottomLeftColor(bottomLeft), BottomRightColor(bottomRight) {}

    bool operator==(const VertexColors&) const = default;
};

} // namespace sod
