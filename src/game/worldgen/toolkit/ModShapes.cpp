/*
 * Replays a recorded set of points as a walk. The points are offsets, so adding the origin gives
 * world cells, and a set recorded around one origin can be laid down around another. A walk
 * returns false early only if QuitOnFail was set and the chain failed on a cell.
 */
#include "game/worldgen/toolkit/ModShapes.h"

#include "game/worldgen/toolkit/GenAction.h"

namespace sod::ModShapes {

namespace {

std::span<const Point> Neighbours(bool useDiagonals) {
    // The four straight steps must stay in front, because leaving out diagonals just cuts the span
    // to the first four.
    static constexpr Point POINT_OFFSETS[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};
    return {POINT_OFFSETS, useDiagonals ? 8u : 4u};
}

} // namespace

bool All::Perform(Point origin, const GenAction& action) const {
    for (const Point point : _data->GetData()) {
        if (!Visit(action, origin, origin.X + point.X, origin.Y + point.Y)) {
            return false;
        }
    }
    return true;
}

bool InnerOutline::Perform(Point origin, const GenAction& action) const {
    for (const Point point : _data->GetData()) {
        const bool onEdge = std::ranges::any_of(Neighbours(_useDiagonals), [&](Point step) {
            return !_data->Contains(point.X + step.X, point.Y + step.Y);
        });
        if (onEdge && !Visit(action, origin, origin.X + point.X, origin.Y + point.Y)) {
            return false;
        }
    }
    return true;
}

bool OuterOutline::Perform(Point origin, const GenAction& action) const {
    for (const Point point : _data->GetData()) {
        if (_useInterior && !Visit(action, origin, origin.X + point.X, origin.Y + point.Y)) {
            return false;
        }
        // A set of one point gives eight visits with diagonals and four without, plus the point
        // itself when the interior is wanted.
        for (const Point step : Neighbours(_useDiagonals)) {
            const Point beside = point + step;
            if (!_data->Contains(beside.X, beside.Y) &&
                !Visit(action, origin, origin.X + beside.X, origin.Y + beside.Y)) {
                return false;
            }
        }
    }
    return true;
}

} // namespace sod::ModShapes
