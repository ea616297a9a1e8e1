/*
 * Turns a list of strokes into pixels. Each pixel near a stroke is mapped back through the inverse
 * of the stroke's place and tested there in the stroke's own coordinates, so turned or enlarged
 * shapes get no holes. Body and Join strokes at first only claim cells of a grid that lies over
 * the canvas. Shade and outline follow once the body is complete, which is when a stroke other
 * than a Join comes or the list ends. The canvas size and the scan rest on the same bounds, so a
 * reach taken from the same strokes leaves room for them.
 */
#include "bake/creatures/Stroke.h"

#include "bake/kit/Puff.h"

#include <cmath>
#include <numbers>

namespace sod::bake::creatures {
namespace {

constexpr Spot kSides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

// Rounds down on both sides of the origin. A bare cast would turn -0.5 into 0 and make column 0
// twice as wide as the others.
int Floor(double value) {
    return static_cast<int>(std::floor(value));
}

/// The pixels that a stroke may touch, from the origin.
Box BoundsOf(const Stroke& stroke) {
    const std::vector<double>& n = stroke.numbers;
    Vec low{1e6, 1e6};
    Vec high{-1e6, -1e6};
    // An affine map makes a parallelogram of a box, and its extremes lie at its corners, so
    // mapping four corners is enough.
    const auto include = [&](double x, double y, double halfWidth, double halfHeight) {
        for (const Vec corner : {Vec{-1, -1}, Vec{1, -1}, Vec{-1, 1}, Vec{1, 1}}) {
            const Vec at = stroke.place({x + corner.x * halfWidth, y + corner.y * halfHeight});
            low = {std::min(low.x, at.x), std::min(low.y, at.y)};
            high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        }
    };

    if (stroke.shape == Shape::Picture) {
        const Vec half{stroke.picture->width() / 2.0, stroke.picture->height() / 2.0};
        include(n[0] + half.x, n[1] + half.y, half.x, half.y);
    } else if (stroke.shape == Shape::Polygon || stroke.shape == Shape::Limb) {
        const bool isLimb = stroke.shape == Shape::Limb;
        // The numbers are thicknesses, hence the half. The larger one is used at each joint, so
        // the box may be too big for a tapering limb.
        const double radius = isLimb ? std::max(n[0], n[1]) / 2 : 0;
        for (std::size_t i = isLimb ? 2 : 0; i + 1 < n.size(); i += 2) {
            include(n[i], n[i + 1], radius, radius);
        }
    } else {
        include(n[0], n[1], n[2] / 2, n[3] / 2);
    }
    // Leaves a pixel to spare on each side: from 0.0 to 4.0 the box starts at -1 and is 7 wide, so
    // it ends with pixel 5.
    return {Floor(low.x) - 1, Floor(low.y) - 1, Floor(high.x) - Floor(low.x) + 3, Floor(high.y) - Floor(low.y) + 3};
}

// Counts the edges to the right of the point; an odd count means inside. `j` starts at the last
// corner, which closes the polygon.
bool InPolygon(const std::vector<double>& n, Vec at) {
    bool inside = false;
    for (std::size_t i = 0, j = n.size() - 2; i < n.size(); j = i, i += 2) {
        // An edge counts only if its ends lie on different sides of the row. That skips level
        // edges, so the division never meets a zero.
        if ((n[i + 1] > at.y) != (n[j + 1] > at.y) &&
            at.x < n[i] + (n[j] - n[i]) * (at.y - n[i + 1]) / (n[j + 1] - n[i + 1])) {
            inside = !inside;
        }
    }
    return inside;
}

bool InLimb(const std::vector<double>& n, Vec at, double leastRadius) {
    // Two thicknesses and three joints make 8 numbers and so 2 bones. A single joint gives no
    // bones and covers nothing.
    const std::size_t bones = n.size() / 2 - 2;
    for (std::size_t bone = 0; bone < bones; ++bone) {
        const double* ends = &n[2 + 2 * bone];
        const Vec along{ends[2] - ends[0], ends[3] - ends[1]};
        const Vec to{at.x - ends[0], at.y - ends[1]};
        // This is the squared length. The lower bound keeps two equal joints from dividing by
        // zero; such a bone becomes a disc.
        const double length = std::max(along.x * along.x + along.y * along.y, 1e-6);
        const double share = std::clamp((to.x * along.x + to.y * along.y) / length, 0.0, 1.0);
        // The thickness runs evenly over the bones, not over their lengths. From 6 to 2 over two
        // bones it is 4 at the middle joint, a radius of 2, whichever bone is asked.
        const double radius = std::max(std::lerp(n[0], n[1], (bone + share) / bones) / 2, leastRadius);
        const Vec off{to.x - along.x * share, to.y - along.y * share};
        if (off.x * off.x + off.y * off.y <= radius * radius) {
            return true;
        }
    }
    return false;
}

bool Covers(const Stroke& stroke, Vec at, double leastRadius) {
    const std::vector<double>& n = stroke.numbers;
    if (stroke.shape == Shape::Polygon) {
        return InPolygon(n, at);
    }
    if (stroke.shape == Shape::Limb) {
        return InLimb(n, at, leastRadius);
    }
    // Scaled so that the edge lies at 1: with a width of 8, a point 4 from the centre is just
    // inside.
    const Vec off{2 * (at.x - n[0]) / n[2], 2 * (at.y - n[1]) / n[3]};
    return stroke.shape == Shape::Oval ? off.x * off.x + off.y * off.y <= 1
                                       : std::max(std::abs(off.x), std::abs(off.y)) <= 1;
}

class Painter {
public:
    explicit Painter(int reach) : reach_(reach), canvas_(2 * reach, 2 * reach), cells_(4u * reach * reach) {}

    void Paint(std::span<const Stroke> strokes) {
        for (const Stroke& stroke : strokes) {
            // A Join leaves the body open, so that both strokes get one silhouette with no outline
            // between them. A Mark needs the body finished, because it reads its shades.
            if (stroke.finish != Finish::Join) {
                FinishBody();
            }
            if (stroke.shape == Shape::Picture) {
                PaintPicture(stroke);
            } else if (stroke.shape == Shape::Dot || stroke.shape == Shape::Eye) {
                PaintDot(stroke);
            } else {
                PaintShape(stroke);
            }
        }
        FinishBody();
    }

    Canvas Take() { return std::move(canvas_); }

private:
    // Body 0 means that no stroke has claimed the pixel. `stroke` points into the caller's span,
    // which must stay alive while painting.
    struct Cell {
        int body = 0;
        int shade = kBase;
        const Stroke* stroke = nullptr;
    };

    Cell& CellAt(Spot at) { return cells_[static_cast<std::size_t>(at.y * 2 * reach_ + at.x)]; }
    bool InBody(Spot at) { return canvas_.Contains(at.x, at.y) && CellAt(at).body == body_; }

    /// Calls `visit` with each pixel near the stroke and its centre in the stroke's own terms.
    template <typename Visitor>
    void Scan(const Stroke& stroke, Visitor visit) {
        const Box box = BoundsOf(stroke);
        const Transform back = stroke.place.Inverse();
        for (int y = box.top; y < box.top + box.height; ++y) {
            for (int x = box.left; x < box.left + box.width; ++x) {
                // A hair off centre, so that an edge through a row of centres takes one side only.
                visit(Spot{x + reach_, y + reach_}, back({x + 0.501, y + 0.502}));
            }
        }
    }

    void PaintPicture(const Stroke& stroke) {
        Scan(stroke, [&](Spot pixel, Vec at) {
            canvas_.Blend(pixel.x, pixel.y,
                          stroke.picture->At(Floor(at.x - stroke.numbers[0]), Floor(at.y - stroke.numbers[1])));
        });
    }

    void PaintDot(const Stroke& stroke) {
        const std::vector<double>& n = stroke.numbers;
        const Vec centre = stroke.place({n[0], n[1]});
        // Only the size's average enlargement counts, not the turn. A width of 2 enlarged 1.5
        // times gives 3 pixels, and 0.3 still gives 1.
        const int width = std::max(1, Floor(n[2] * stroke.place.Magnification() + 0.5));
        const int height = std::max(1, Floor(n[3] * stroke.place.Magnification() + 0.5));
        const Spot corner{reach_ + Floor(centre.x - width / 2.0 + 0.501),
                          reach_ + Floor(centre.y - height / 2.0 + 0.501)};

        canvas_.Rect(corner.x, corner.y, width, height, stroke.ramp[kBase]);
        if (stroke.shape == Shape::Eye && width > 1 && height > 1) {
            canvas_.Rect(corner.x, corner.y, width / 2, std::max(1, height / 3), kWhite);
        }
    }

    void PaintShape(const Stroke& stroke) {
        // Just over half a pixel on the canvas, in the stroke's own units, so that a thin limb
        // does not break up when it is scaled down evenly.
        const double leastRadius = 0.53 / stroke.place.Magnification();
        body_ += stroke.finish == Finish::Body ? 1 : 0;
        Scan(stroke, [&](Spot pixel, Vec at) {
            if (!Covers(stroke, at, leastRadius)) {
                return;
            }
            if (stroke.finish == Finish::Flat) {
                canvas_.Blend(pixel.x, pixel.y, stroke.ramp[kBase]);
            } else if (stroke.finish != Finish::Mark) {
                // Listed once even where joined strokes overlap. The later stroke still takes the
                // cell over, and with it the choice of ramp.
                if (!InBody(pixel)) {
                    unfinished_.push_back(pixel);
                }
                CellAt(pixel) = {body_, kBase, &stroke};
            } else if (InBody(pixel)) {
                canvas_.Set(pixel.x, pixel.y, stroke.ramp[CellAt(pixel).shade]);
            }
        });
    }

    /// A crescent of shadow at the lower right and a thinner one of light opposite, both deeper on a larger body.
    void FinishBody() {
        // 100 pixels give a depth of 2 and a light of 1; 400 give 3 and 2.
        const int depth = 1 + Floor(std::sqrt(static_cast<double>(unfinished_.size())) / 9);
        const int lightDepth = (depth + 1) / 2;
        for (const Spot pixel : unfinished_) {
            // A pixel is shaded if a step down and to the right, or one to the right, leaves the
            // body. On thin parts light and shadow may both apply and cancel out.
            const bool shaded = !InBody({pixel.x + depth / 2, pixel.y + depth}) || !InBody({pixel.x + 1, pixel.y});
            const bool lit = !InBody({pixel.x - lightDepth / 2, pixel.y - lightDepth});
            Cell& cell = CellAt(pixel);
            cell.shade = kBase + (lit ? 1 : 0) - (shaded ? 1 : 0);
            canvas_.Set(pixel.x, pixel.y, cell.stroke->ramp[cell.shade]);
        }

        for (const Spot pixel : unfinished_) {
            const Stroke& stroke = *CellAt(pixel).stroke;
            for (const Spot side : kSides) {
                const Spot next{pixel.x + side.x, pixel.y + side.y};
                // The outline lies outside the body and claims no cells, so a later Mark leaves it
                // alone.
                if (!InBody(next) && !(stroke.soft && canvas_.Filled(next.x, next.y))) {
                    canvas_.Set(next.x, next.y, stroke.ramp[kOutline]);
                }
            }
        }
        unfinished_.clear();
    }

    int reach_;
    Canvas canvas_;
    std::vector<Cell> cells_;
    // Starts above 0, or untouched cells would pass for part of the body when the first stroke is
    // a Join.
    int body_ = 1;
    std::vector<Spot> unfinished_;
};

} // namespace

Transform Transform::Turn(double degrees) {
    const double angle = degrees * std::numbers::pi / 180;
    return {std::cos(angle), -std::sin(angle), std::sin(angle), std::cos(angle), {}};
}

// The inner shift has to go through the outer map as well; adding the two shifts would be wrong
// after a turn or a scale.
Transform Transform::operator*(const Transform& inner) const {
    return {xx * inner.xx + xy * inner.yx, xx * inner.xy + xy * inner.yy, yx * inner.xx + yy * inner.yx,
            yx * inner.xy + yy * inner.yy, (*this)(inner.shift)};
}

// Takes the shift back first, then the turn and scale. A scale of 0 has no inverse, as `area` is
// then 0.
Transform Transform::Inverse() const {
    const double area = xx * yy - xy * yx;
    return Transform{yy / area, -xy / area, -yx / area, xx / area, {}} * Move({-shift.x, -shift.y});
}

// The root of the change in area: scaling by 4 and 1 gives 2. A mirrored map has a negative area,
// hence the absolute value.
double Transform::Magnification() const {
    return std::sqrt(std::abs(xx * yy - xy * yx));
}

int Reach(std::span<const Stroke> strokes) {
    int reach = 1;
    for (const Stroke& stroke : strokes) {
        const Box box = BoundsOf(stroke);
        reach = std::max({reach, -box.left, -box.top, box.left + box.width, box.top + box.height});
    }
    return reach + 1;
}

Canvas PaintStrokes(std::span<const Stroke> strokes, int reach) {
    Painter painter(reach);
    painter.Paint(strokes);
    return painter.Take();
}

} // namespace sod::bake::creatures
