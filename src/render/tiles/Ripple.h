#pragma once

namespace sod {

enum class RippleShape { None, Square, Circle };

/// A disturbance that is stamped into the waves of the liquids.
struct Ripple {
    static constexpr Array<Rectangle, 3> RIPPLE_SHAPE_SOURCE_RECTS{Rectangle(), Rectangle(1, 1, 62, 62),
                                                                   Rectangle(1, 65, 62, 62)};

    /// Where its shape lies on the ripple texture.
    Rectangle SourceRectangle() const { return RIPPLE_SHAPE_SOURCE_RECTS[static_cast<int>(Shape)]; }

    Vector2 Position;
    Color WaveData;
    Vector2 Size;
    RippleShape Shape = RippleShape::None;
    float Rotation = 0;
};

} // namespace sod
