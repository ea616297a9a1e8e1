#pragma once

namespace sod {

/// Where the screen's pixels lie among the virtual ones that something is drawn in.
struct PixelGrid {
    /// Of the interface of whoever is active.
    static PixelGrid OfInterface();
    /// Of whatever is being drawn now.
    static PixelGrid OfLayer();

    /// The nearest corner of a pixel.
    Vector2 Snap(Vector2 position) const;

    /// Pixels of the screen to a virtual one.
    Vector2 density = Vector2::One;
    /// A corner of a pixel.
    Vector2 origin;
};

} // namespace sod
