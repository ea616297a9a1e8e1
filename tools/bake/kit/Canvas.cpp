/*
 * Draws and transforms pictures held as one row-major run of pixels. Shapes end in Rect or Set,
 * which drop whatever falls outside, so coordinates may lie beyond the edges. Draw blends pixel by
 * pixel while Paste overwrites whole runs, and cropping and stacking are built on Paste.
 * Transformations return a new picture, whereas the outline and shading passes change this one in
 * place, judging neighbours from a copy taken before the first write.
 */
#include "bake/kit/Canvas.h"

#include <cstdlib>

namespace sod::bake {
namespace {

// The order matters to OutlineInOwnShades, where the first visible neighbour sets the shade:
// below, right, left, then above, as y grows downwards.
constexpr Spot kSides[] = {{0, 1}, {1, 0}, {-1, 0}, {0, -1}};

/// Whether a clear pixel lies within `depth` steps of (x, y) along `step`.
bool NearEdge(const Canvas& canvas, int x, int y, Spot step, int depth) {
    // The pixel itself is not tested. Anything beyond the canvas reads as clear, so the picture's
    // border counts as an edge too.
    for (int distance = 1; distance <= depth; ++distance) {
        if (!canvas.Filled(x + step.x * distance, y + step.y * distance)) {
            return true;
        }
    }
    return false;
}

} // namespace

Canvas::Canvas(int width, int height, Rgba fill)
    : width_(std::max(width, 0)), height_(std::max(height, 0)),
      pixels_(static_cast<std::size_t>(width_ * height_), fill) {}

void Canvas::Rect(int left, int top, int width, int height, Rgba color) {
    for (int y = std::max(top, 0); y < std::min(top + height, height_); ++y) {
        for (int x = std::max(left, 0); x < std::min(left + width, width_); ++x) {
            pixels_[Index(x, y)] = color;
        }
    }
}

void Canvas::Frame(int left, int top, int width, int height, Rgba color) {
    Rect(left, top, width, 1, color);
    Rect(left, top + height - 1, width, 1, color);
    Rect(left, top, 1, height, color);
    Rect(left + width - 1, top, 1, height, color);
}

void Canvas::Oval(int left, int top, int width, int height, Rgba color) {
    const std::int64_t wide = width;
    const std::int64_t tall = height;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // Offsets from the centre are doubled to stay whole, and each is scaled by the other
            // side to avoid dividing. In a 4 by 4 oval the corner gives 144 + 144 = 288, above
            // 256, and stays out; the pixel beside it gives 16 + 144 = 160 and is painted. These
            // fourth powers need 64 bits.
            const std::int64_t across = (2 * x + 1 - wide) * tall;
            const std::int64_t down = (2 * y + 1 - tall) * wide;
            if (across * across + down * down <= wide * wide * tall * tall) {
                Set(left + x, top + y, color);
            }
        }
    }
}

void Canvas::Line(Spot from, Spot to, Rgba color, int thickness) {
    // At least one step, so that a line whose ends coincide does not divide by zero.
    const int steps = std::max({std::abs(to.x - from.x), std::abs(to.y - from.y), 1});
    // Rounds the distance travelled rather than the coordinate, so opposite directions mirror each
    // other: from 0 to 3 in 6 steps, step 1 gives 12 / 12 = 1, and towards -3 it gives -1.
    const auto along = [steps](int start, int end, int step) {
        const int travelled = (2 * std::abs(end - start) * step + steps) / (2 * steps);
        return end < start ? start - travelled : start + travelled;
    };
    for (int step = 0; step <= steps; ++step) {
        Rect(along(from.x, to.x, step) - thickness / 2, along(from.y, to.y, step) - thickness / 2, thickness, thickness,
             color);
    }
}

void Canvas::Polygon(const std::vector<Spot>& corners, Rgba color) {
    std::vector<int> crossings;
    for (int y = 0; y < height_; ++y) {
        crossings.clear();
        for (std::size_t i = 0; i < corners.size(); ++i) {
            const Spot from = corners[i];
            const Spot to = corners[(i + 1) % corners.size()];
            // Each edge owns its upper end but not its lower one, so a corner where the outline
            // passes through a row counts once. Level edges never qualify, which also keeps the
            // divisor from being zero.
            if ((from.y <= y) != (to.y <= y)) {
                const int halves = 2 * from.x + (2 * (y - from.y) + 1) * (to.x - from.x) / (to.y - from.y);
                // `halves` is twice the crossing's x at the row's centre. The edge from (0, 0) to
                // (4, 4) gives 3 in row 1, hence column 2.
                crossings.push_back((halves + 1) >> 1);
            }
        }
        std::ranges::sort(crossings);
        // A closed outline crosses a row an even number of times, so sorted crossings pair up as
        // start and excluded end. Where the polygon overlaps itself, this can leave a hole.
        for (std::size_t i = 0; i + 1 < crossings.size(); i += 2) {
            Rect(crossings[i], y, crossings[i + 1] - crossings[i], 1, color);
        }
    }
}

void Canvas::Draw(const Canvas& source, int left, int top) {
    for (int y = 0; y < source.height_; ++y) {
        for (int x = 0; x < source.width_; ++x) {
            if (const Rgba color = source.pixels_[source.Index(x, y)]; color.visible()) {
                Blend(left + x, top + y, color);
            }
        }
    }
}

void Canvas::DrawWrappedAcross(const Canvas& source, int left, int top) {
    // Two passes suffice for a source no wider than this canvas. With width 10 and left -2, a
    // source 5 wide starts at 8, then again at -2 to show its last three columns. The canvas must
    // not have zero width.
    const int start = Wrap(left, width_);
    Draw(source, start, top);
    if (start + source.width_ > width_) {
        Draw(source, start - width_, top);
    }
}

void Canvas::Paste(const Canvas& source, int left, int top) {
    // Clips the columns once for all rows: with left -3, a source 10 wide and a canvas 5 wide,
    // copying starts at source column 3 and takes min(10, 8) - 3 = 5.
    const int firstColumn = std::max(0, -left);
    const int columns = std::min(source.width_, width_ - left) - firstColumn;
    if (columns <= 0) {
        return;
    }
    for (int y = std::max(0, -top); y < std::min(source.height_, height_ - top); ++y) {
        std::copy_n(&source.pixels_[source.Index(firstColumn, y)], columns,
                    &pixels_[Index(left + firstColumn, top + y)]);
    }
}

Canvas Canvas::Cropped(int left, int top, int width, int height) const {
    Canvas result(width, height);
    // The negative offset brings (left, top) to the origin; parts of the crop beyond this picture
    // stay clear.
    result.Paste(*this, -left, -top);
    return result;
}

Canvas Canvas::Trimmed() const {
    Spot first{width_, height_};
    Spot last{-1, -1};
    for (int y = 0; y < height_; ++y) {
        for (int x = 0; x < width_; ++x) {
            if (Filled(x, y)) {
                first = {std::min(first.x, x), std::min(first.y, y)};
                last = {std::max(last.x, x), std::max(last.y, y)};
            }
        }
    }
    // `last` keeps its -1 only when nothing is visible; the result is then one clear pixel rather
    // than a picture without size.
    return last.x < 0 ? Canvas(1, 1) : Cropped(first.x, first.y, last.x - first.x + 1, last.y - first.y + 1);
}

Canvas Canvas::FlippedAcross() const {
    return Painted(width_, height_, [this](int x, int y) { return At(width_ - 1 - x, y); });
}

Canvas Canvas::FlippedDown() const {
    return Painted(width_, height_, [this](int x, int y) { return At(x, height_ - 1 - y); });
}

Canvas Canvas::Turned(int quarters) const {
    Canvas result = *this;
    for (int turn = 0; turn < Wrap(quarters, 4); ++turn) {
        // Pixel (0, 0) comes from the bottom-left corner, which makes the turn clockwise. `result`
        // is replaced only once the new picture is complete, so the reads see the previous turn.
        // Wrap makes -1 three turns.
        result =
            Painted(result.height_, result.width_, [&](int x, int y) { return result.At(y, result.height_ - 1 - x); });
    }
    return result;
}

Canvas Canvas::Scaled(int factor) const {
    Canvas result(width_ * factor, height_ * factor);
    for (int y = 0; y < height_; ++y) {
        Rgba* row = result.pixels_.data() + result.Index(0, y * factor);
        for (int x = 0; x < width_; ++x) {
            std::fill_n(row + x * factor, factor, pixels_[Index(x, y)]);
        }
        for (int copy = 1; copy < factor; ++copy) {
            std::copy_n(row, result.width_, row + copy * result.width_);
        }
    }
    return result;
}

Canvas Canvas::Tinted(Rgba tint, int percent) const {
    Canvas result = *this;
    for (Rgba& pixel : result.pixels_) {
        // The original alpha is put back after mixing, so tinting changes colour but not coverage.
        pixel = pixel.visible() ? Mix(pixel, tint, percent).WithAlpha(pixel.a) : kClear;
    }
    return result;
}

Canvas Canvas::Faded(int percent) const {
    Canvas result = *this;
    for (Rgba& pixel : result.pixels_) {
        pixel = pixel.WithAlpha(pixel.a * percent / 100);
    }
    return result;
}

void Canvas::Outline(Rgba color) {
    // Without the copy, fresh outline pixels would count as body and the outline would spread
    // right and down.
    const Canvas body = *this;
    for (int y = 0; y < height_; ++y) {
        for (int x = 0; x < width_; ++x) {
            const auto touches = [&](Spot side) { return body.Filled(x + side.x, y + side.y); };
            if (!body.Filled(x, y) && std::ranges::any_of(kSides, touches)) {
                Set(x, y, color);
            }
        }
    }
}

void Canvas::OutlineInOwnShades() {
    const Canvas body = *this;
    for (int y = 0; y < height_; ++y) {
        for (int x = 0; x < width_; ++x) {
            for (const Spot side : kSides) {
                // The first test reads the live picture, so once a side has filled the pixel the
                // later sides leave it alone.
                if (!Filled(x, y) && body.Filled(x + side.x, y + side.y)) {
                    Set(x, y, Mix(body.At(x + side.x, y + side.y).WithAlpha(255), kInk, 68));
                }
            }
        }
    }
}

void Canvas::ShadeAsBody(const Ramp& ramp, int depth) {
    const Canvas body = *this;
    for (int y = 0; y < height_; ++y) {
        for (int x = 0; x < width_; ++x) {
            if (!body.Filled(x, y)) {
                continue;
            }
            // A pixel near both kinds of edge gets +1 and -1 and keeps the base shade, as in the
            // top-right corner of a block or in a shape one pixel thick.
            const bool lit = NearEdge(body, x, y, {0, -1}, depth) || NearEdge(body, x, y, {-1, 0}, depth);
            const bool shaded = NearEdge(body, x, y, {0, 1}, depth) || NearEdge(body, x, y, {1, 0}, depth);
            Set(x, y, ramp[kBase + (lit ? 1 : 0) - (shaded ? 1 : 0)]);
        }
    }
}

Rgba Canvas::MeanColor() const {
    std::uint64_t red = 0;
    std::uint64_t green = 0;
    std::uint64_t blue = 0;
    std::uint64_t weight = 0;
    for (const Rgba pixel : pixels_) {
        // Weighting stops the hidden colour of transparent pixels from counting: red 200 at alpha
        // 255 and red 100 at alpha 85 give 59500 / 340 = 175.
        red += std::uint64_t{pixel.r} * pixel.a;
        green += std::uint64_t{pixel.g} * pixel.a;
        blue += std::uint64_t{pixel.b} * pixel.a;
        weight += pixel.a;
    }
    if (weight == 0) {
        return kClear;
    }
    return {static_cast<std::uint8_t>(red / weight), static_cast<std::uint8_t>(green / weight),
            static_cast<std::uint8_t>(blue / weight), 255};
}

Canvas Stacked(const std::vector<Canvas>& frames, int gap) {
    if (frames.empty()) {
        return {};
    }
    // The first frame sets the size for all. Three frames 16 high with a gap of 2 make a sheet 54
    // high, the last gap included.
    const int pitch = frames.front().height() + gap;
    Canvas sheet(frames.front().width(), pitch * static_cast<int>(frames.size()));
    int top = 0;
    for (const Canvas& frame : frames) {
        sheet.Paste(frame, 0, top);
        top += pitch;
    }
    return sheet;
}

} // namespace sod::bake
