#pragma once

#include "bake/kit/Rgba.h"

#include <span>
#include <vector>

namespace sod::bake {

struct Spot {
    int x = 0;
    int y = 0;
};

/// A picture being drawn. Reads outside it give a clear pixel and writes outside it are dropped.
class Canvas {
public:
    Canvas() = default;
    Canvas(int width, int height, Rgba fill = kClear);

    bool operator==(const Canvas&) const = default;

    int width() const { return width_; }
    int height() const { return height_; }
    std::span<const Rgba> pixels() const { return pixels_; }
    std::span<Rgba> pixels() { return pixels_; }

    bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < width_ && y < height_; }
    Rgba At(int x, int y) const { return Contains(x, y) ? pixels_[Index(x, y)] : kClear; }
    /// Reads as if the picture repeated for ever.
    Rgba Wrapped(int x, int y) const { return pixels_[Index(Wrap(x, width_), Wrap(y, height_))]; }
    bool Filled(int x, int y) const { return At(x, y).visible(); }

    /// Replaces a pixel. The shapes below replace too, so drawing with `kClear` erases.
    void Set(int x, int y, Rgba color) {
        if (Contains(x, y)) {
            pixels_[Index(x, y)] = color;
        }
    }
    void SetWrapped(int x, int y, Rgba color) { Set(Wrap(x, width_), Wrap(y, height_), color); }
    /// Paints over a pixel, respecting alpha.
    void Blend(int x, int y, Rgba color) { Set(x, y, Over(color, At(x, y))); }

    void Rect(int left, int top, int width, int height, Rgba color);
    /// The one-pixel border of a rectangle.
    void Frame(int left, int top, int width, int height, Rgba color);
    /// The ellipse that fits the rectangle.
    void Oval(int left, int top, int width, int height, Rgba color);
    void Line(Spot from, Spot to, Rgba color, int thickness = 1);
    /// The pixels whose centres lie inside the polygon; corners are on the grid between pixels.
    void Polygon(const std::vector<Spot>& corners, Rgba color);

    /// Paints `source` over this picture with its top-left corner at (left, top).
    void Draw(const Canvas& source, int left, int top);
    /// Like `Draw`, but what leaves one side comes back in at the other.
    void DrawWrappedAcross(const Canvas& source, int left, int top);
    /// Copies `source` in, clear pixels included.
    void Paste(const Canvas& source, int left, int top);

    Canvas Cropped(int left, int top, int width, int height) const;
    /// The smallest crop that keeps every visible pixel.
    Canvas Trimmed() const;
    Canvas FlippedAcross() const;
    Canvas FlippedDown() const;
    /// Turned clockwise by quarter turns.
    Canvas Turned(int quarters) const;
    Canvas Scaled(int factor) const;
    /// Every visible pixel moved towards `tint`.
    Canvas Tinted(Rgba tint, int percent) const;
    /// Every pixel's alpha scaled by `percent`.
    Canvas Faded(int percent) const;

    /// Paints the clear pixels that touch a visible one from the side, above or below.
    void Outline(Rgba color);
    /// Like `Outline`, each pixel taking a dark shade of the one it touches.
    void OutlineInOwnShades();
    /// Repaints the visible pixels as one body of `ramp` lit from the upper left, with rims `depth` pixels deep.
    void ShadeAsBody(const Ramp& ramp, int depth = 1);

    /// The alpha-weighted mean colour; clear for an empty picture.
    Rgba MeanColor() const;

    /// `value` modulo `period`, never negative.
    static constexpr int Wrap(int value, int period) { return (value % period + period) % period; }

private:
    std::size_t Index(int x, int y) const { return static_cast<std::size_t>(y * width_ + x); }

    int width_ = 0;
    int height_ = 0;
    std::vector<Rgba> pixels_;
};

/// A picture whose pixel (x, y) is `paint(x, y)`.
template <typename Painter>
Canvas Painted(int width, int height, Painter paint) {
    Canvas canvas(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            canvas.Set(x, y, paint(x, y));
        }
    }
    return canvas;
}

/// Equally sized frames, one below the other, `gap` clear rows after each.
Canvas Stacked(const std::vector<Canvas>& frames, int gap = 0);

} // namespace sod::bake
