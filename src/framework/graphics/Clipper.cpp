// Cuts the interface's sprites at the edges of lists and pictures on the geometry itself, so that it can fade them.
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"

namespace sod {
namespace {

constexpr int kOverhang = 2;
// All four corners of a hidden item go to this one point, which leaves it no area to draw.
constexpr Vector2 kOutOfSight(-1000, 0);

using Axis = float Vector2::*;

struct Edges {
    int left = 0;
    int right = 0;
    int top = 0;
    int bottom = 0;

    static Edges Of(Rectangle area) { return {area.X, area.X + area.Width, area.Y, area.Y + area.Height}; }
    void Expand(int by) { *this = {left - by, right + by, top - by, bottom + by}; }
};

/// Room for what four cuts make of any quad, even one that is not convex.
struct Polygon {
    std::array<VertexData, 24> points;
    int count = 0;

    void Add(const VertexData& point) { points.at(count++) = point; }
    std::span<VertexData> Points() { return std::span(points).first(count); }
};

// Position, colour and texture coordinate move by the same amount, so a cut sprite shows the
// matching part of its image unstretched.
VertexData Between(const VertexData& from, const VertexData& to, float amount) {
    return {Vector2::Lerp(from.Position, to.Position, amount), Color::Lerp(from.Color, to.Color, amount),
            Vector2::Lerp(from.TextureCoordinate, to.TextureCoordinate, amount)};
}

/// Keeps the part on one side of an edge (1 the greater, -1 the lesser); true when something lay on the other.
bool CutAtEdge(Polygon& polygon, Axis axis, int edge, float side) {
    // A point exactly on the edge is kept. With an edge at 10, a point at 12 is kept for side 1
    // and dropped for side -1.
    const auto kept = [=](const VertexData& point) { return (point.Position.*axis - edge) * side >= 0; };
    // An empty polygon left by an earlier cut also returns here, which keeps the modulo below from
    // dividing by zero.
    if (std::ranges::all_of(polygon.Points(), kept)) {
        return false;
    }
    const Polygon input = polygon;
    polygon.count = 0;
    // Runs one step past the last point to test the closing side back to the first. That extra
    // step can add a crossing, but not the first point again.
    for (int i = 0; i <= input.count; i++) {
        const VertexData& current = input.points[i % input.count];
        if (i > 0 && kept(current) != kept(input.points[i - 1])) {
            const VertexData& previous = input.points[i - 1];
            const float at = current.Position.*axis;
            // Measured from the current point towards the previous one: from 4 towards 12 with an
            // edge at 10, -6 / -8 gives 0.75. The divisor is not zero, as the two points lie on
            // different sides.
            VertexData crossing = Between(current, previous, (at - edge) / (at - previous.Position.*axis));
            // Set exactly, so that rounding cannot leave neighbouring pieces with a gap between
            // them.
            crossing.Position.*axis = edge;
            polygon.Add(crossing);
        }
        if (i < input.count && kept(current)) {
            polygon.Add(current);
        }
    }
    return true;
}

struct Clipper {
    SpriteBatch* clippingBatch = nullptr;
    Edges inner;
    Edges outer;
    /// Where the fade reaches nothing.
    Edges fade;
    bool clipHorizontal = false;
    bool clipVertical = false;
    bool geometryScaleEnabled = false;
    Vector2 geometryScaleCentre;
    float geometryScale = 1;

    void SetGeometryScale(bool enable, Vector2 centre, float scale) {
        geometryScaleEnabled = enable;
        geometryScaleCentre = centre;
        geometryScale = scale;
    }

    void Expand(int by) {
        inner.Expand(by);
        outer.Expand(by);
        fade.Expand(by);
    }

    bool Cut(Polygon& polygon, const Edges& edges) const {
        bool cut = clipHorizontal && CutAtEdge(polygon, &Vector2::X, edges.left, 1);
        cut |= clipVertical && CutAtEdge(polygon, &Vector2::Y, edges.top, 1);
        cut |= clipHorizontal && CutAtEdge(polygon, &Vector2::X, edges.right, -1);
        cut |= clipVertical && CutAtEdge(polygon, &Vector2::Y, edges.bottom, -1);
        return cut;
    }

    /// Fans the polygon into quads around its first point.
    void InjectBatches(SpriteBatchItem& item, bool reuseItem, const Polygon& polygon) const {
        // Four points make one quad. Five make two, of points 0, 1, 2, 3 and of 0, 3, 4, 4, where
        // the repeated last point turns the quad into a triangle.
        for (int first = 1; first + 1 < polygon.count; first += 2) {
            SpriteBatchItem& piece = reuseItem && first == 1 ? item : clippingBatch->InsertNewBatchItem(item.Texture);
            piece.vertexTL = polygon.points[0];
            piece.vertexTR = polygon.points[first];
            piece.vertexBR = polygon.points[first + 1];
            piece.vertexBL = polygon.points[Min(first + 2, polygon.count - 1)];
        }
    }

    /// Queues the part of the quad inside a band, at full strength on `fullEdge` and gone on `fadeEdge`.
    void FadeBand(SpriteBatchItem& item, Polygon quad, const Edges& band, Axis axis, int fullEdge, int fadeEdge) const {
        Cut(quad, band);
        // Equal edges would also make the fade below divide by zero.
        if (quad.count <= 3 || fullEdge == fadeEdge) {
            return;
        }
        for (VertexData& point : quad.Points()) {
            // With full strength at 100 and nothing at 120, a point at 110 gets (110 - 120) / (100
            // - 120) = 0.5. The signs cancel, so the same formula serves bands on either side.
            point.Color = point.Color * Clamp((point.Position.*axis - fadeEdge) / (fullEdge - fadeEdge), 0.0f, 1.0f);
        }
        // The original item already holds the inner part or is hidden, so a band needs new items.
        InjectBatches(item, false, quad);
    }

    bool Spares(Vector2 point) const {
        return (!clipHorizontal || (point.X >= inner.left && point.X <= inner.right)) &&
               (!clipVertical || (point.Y >= inner.top && point.Y <= inner.bottom));
    }

    void Clip(SpriteBatchItem& item) const {
        const std::array corners = item.Corners();
        // Comes before any test, because the edges apply to the scaled positions and a sprite
        // wholly inside must be scaled too.
        if (geometryScaleEnabled) {
            for (VertexData* corner : corners) {
                corner->Position = geometryScaleCentre + (corner->Position - geometryScaleCentre) * geometryScale;
            }
        }
        // So it is with nearly all.
        if (std::ranges::all_of(corners, [this](const VertexData* corner) { return Spares(corner->Position); })) {
            return;
        }
        Polygon quad;
        for (const VertexData* corner : corners) {
            quad.Add(*corner);
        }
        // The uncut quad is kept for the fade bands, since the item's own corners are overwritten
        // below.
        Polygon inside = quad;
        if (!Cut(inside, inner)) {
            return;
        }
        // Fewer than three points enclose no area. An inner region without extent, as Within can
        // return, may leave more points, but all on one line.
        const bool nothingInside = inside.count <= 2 || (clipVertical && inner.top >= inner.bottom) ||
                                   (clipHorizontal && inner.left >= inner.right);
        if (nothingInside) {
            for (VertexData* corner : item.Corners()) {
                corner->Position = kOutOfSight;
            }
        } else {
            InjectBatches(item, true, inside);
        }
        // Bands above and below run the full width of the outer region, while those at the sides
        // stop at the inner top and bottom. Each corner is thus drawn once, not blended twice.
        // Where inner and outer edges coincide, the cut is hard and needs no band.
        if (clipVertical && outer.top != inner.top) {
            FadeBand(item, quad, {outer.left, outer.right, outer.top, Min(inner.top, outer.bottom)}, &Vector2::Y,
                     inner.top, fade.top);
        }
        if (clipVertical && outer.bottom != inner.bottom) {
            FadeBand(item, quad, {outer.left, outer.right, Max(inner.bottom, outer.top), outer.bottom}, &Vector2::Y,
                     inner.bottom, fade.bottom);
        }
        if (clipHorizontal && outer.left != inner.left) {
            FadeBand(item, quad, {outer.left, Min(inner.left, outer.right), inner.top, inner.bottom}, &Vector2::X,
                     inner.left, fade.left);
        }
        if (clipHorizontal && outer.right != inner.right) {
            FadeBand(item, quad, {Max(inner.right, outer.left), outer.right, inner.top, inner.bottom}, &Vector2::X,
                     inner.right, fade.right);
        }
    }
};

struct ClippingSettings {
    bool enabled = false;
    bool vertical = false;
    bool horizontal = false;
    Rectangle inner;
    Rectangle outer;
};

// Shared by all items. Its edges and axes are set in UseSettings together with the static fields
// of SpriteBatchItem, which keep the unexpanded rectangles for the backups.
constinit Clipper clipperObject;
/// What each `PushClippedImageRegion` replaced; a clipped widget may hold another.
constinit std::vector<ClippingSettings> clippingBackups;

void UseSettings(const ClippingSettings& settings) {
    SpriteBatchItem::clippingEnabled = settings.enabled;
    SpriteBatchItem::clippingVertical = clipperObject.clipVertical = settings.vertical;
    SpriteBatchItem::clippingHorzontal = clipperObject.clipHorizontal = settings.horizontal;
    SpriteBatchItem::clippingInner = settings.inner;
    SpriteBatchItem::clippingOuter = settings.outer;
    clipperObject.inner = Edges::Of(settings.inner);
    // Resets the fade as well, so a caller that wants another one must set it afterwards. Edges
    // are rebuilt from the rectangles, which discards any expansion in force.
    clipperObject.outer = clipperObject.fade = Edges::Of(settings.outer);
}

/// The part of a picture that lies within the bounds, or else an empty strip on their nearest edge, from which the
/// picture fades.
Rectangle Within(Rectangle bounds, Rectangle picture) {
    // With bounds from 0 to 100, a picture from 80 to 130 becomes 80 to 100, and one from 120 to
    // 150 becomes an empty strip at 100.
    const auto x = [&](int edge) { return Clamp(edge, bounds.X, bounds.Right()); };
    const auto y = [&](int edge) { return Clamp(edge, bounds.Y, bounds.Bottom()); };
    const Point corner(x(picture.X), y(picture.Y));
    return {corner.X, corner.Y, x(picture.Right()) - corner.X, y(picture.Bottom()) - corner.Y};
}

void AdoptBatch(SpriteBatch& batch) {
    // The first batch stays until StopClippingInto releases it; a later call with another does not
    // replace it.
    if (!clipperObject.clippingBatch) {
        clipperObject.clippingBatch = &batch;
    }
}

} // namespace

void SpriteBatchItem::Clip() {
    clipperObject.Clip(*this);
}

void SpriteBatchItem::EnableClipping(Rectangle inner, Rectangle outer, ResourceRef<SpriteBatch> batcher,
                                     bool vertical) {
    AdoptBatch(*batcher);
    // A list is cut along one axis only: vertically, or else horizontally. Nothing is saved here,
    // so there is nothing to pop.
    UseSettings({true, vertical, !vertical, inner, outer});
}

void SpriteBatchItem::PushExpandedClippingRegion() {
    if (clippingEnabled) {
        // Moves only the working edges: 10 to 50 becomes 8 to 52. The matching pop must come while
        // clipping is still enabled and before new settings are applied.
        clipperObject.Expand(kOverhang);
    }
}

void SpriteBatchItem::PopExpandedClippingRegion() {
    if (clippingEnabled) {
        clipperObject.Expand(-kOverhang);
    }
}

void SpriteBatchItem::PushClippedImageRegion(Rectangle region, ResourceRef<SpriteBatch> batcher,
                                             bool enableGeometryScale, Vector2 geometryScaleCentre,
                                             float geometryScale) {
    AdoptBatch(*batcher);
    // Kept as a reference because UseSettings overwrites the static fields, while the fade still
    // needs the old outer rectangle.
    const ClippingSettings& outside = clippingBackups.emplace_back(clippingEnabled, clippingVertical, clippingHorzontal,
                                                                   clippingInner, clippingOuter);
    if (clippingEnabled) {
        UseSettings({true, true, true, Within(clippingInner, region), Within(clippingOuter, region)});
        // The picture fades with the list around it, not at its own edges.
        clipperObject.fade = Edges::Of(outside.outer);
    } else {
        // With no list around it, inner and outer are the same, so the picture is cut hard without
        // fading.
        UseSettings({true, true, true, region, region});
    }
    clipperObject.SetGeometryScale(enableGeometryScale, geometryScaleCentre, geometryScale);
}

void SpriteBatchItem::PopClippedImageRegion() {
    // With nothing saved, the default settings switch clipping off. StopClippingInto and
    // ResetDrawSettings rely on this by emptying the backups first.
    UseSettings(clippingBackups.empty() ? ClippingSettings() : clippingBackups.back());
    if (!clippingBackups.empty()) {
        clippingBackups.pop_back();
    }
    // The scale is not among the saved settings, so each pop turns it off.
    clipperObject.SetGeometryScale(false, Vector2::Zero, 1);
}

void SpriteBatchItem::StopClippingInto(const SpriteBatch& batch) {
    // Ending another batch leaves the current clipping untouched.
    if (clipperObject.clippingBatch == &batch) {
        clipperObject.clippingBatch = nullptr;
        clippingBackups.clear();
        PopClippedImageRegion();
    }
}

void SpriteBatchItem::ResetDrawSettings() {
    ColourScale = 1;
    EnableMaterialTrimming = false;
    MaterialTrimmingMin = Vector2::Zero;
    MaterialTrimmingMax = Vector2::One;
    // Clipping ends here too, but unlike in StopClippingInto the adopted batch is kept.
    clippingBackups.clear();
    PopClippedImageRegion();
}

} // namespace sod
