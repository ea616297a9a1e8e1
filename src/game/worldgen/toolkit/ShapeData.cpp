/*
 * Keeps a set of points in a list of places, with a map from packed coordinates to places for
 * quick lookup. Removing a point leaves a hole whose index goes on a stack, and adding takes an
 * index from that stack. The three containers must change together, or lookups and the ordered
 * list disagree.
 */
#include "game/worldgen/toolkit/ShapeData.h"

namespace sod {

void ShapeData::Add(int x, int y) {
    const auto [entry, isNew] = _places.try_emplace(Key(x, y));
    if (!isNew) {
        return;
    }
    // With no hole to fill, a new empty place is made and listed as free, so both cases continue
    // with the same Pop.
    if (_freePlaces.empty()) {
        _freePlaces.Add(_points.Count());
        _points.Emplace();
    }
    entry->second = _freePlaces.Pop();
    _points[entry->second] = Point(ToShort(x), ToShort(y));
}

void ShapeData::Remove(int x, int y) {
    const auto found = _places.find(Key(x, y));
    if (found == _places.end()) {
        return;
    }
    _points[found->second].reset();
    _freePlaces.Add(found->second);
    _places.erase(found);
    // Dropping the holes with the last point makes a reused set start again from place 0.
    if (_places.empty()) {
        Clear();
    }
}

void ShapeData::Clear() {
    _points.Clear();
    _freePlaces.Clear();
    _places.clear();
}

// With local origin (8, 0) and remote origin (10, 0), the other set's point (2, 0) becomes (4, 0)
// here. GetData returns a copy, so a set can be passed to itself.
void ShapeData::Add(const ShapeData& other, Point localOrigin, Point remoteOrigin) {
    const Point shift = remoteOrigin - localOrigin;
    for (const Point point : other.GetData()) {
        Add(point.X + shift.X, point.Y + shift.Y);
    }
}

void ShapeData::Subtract(const ShapeData& other, Point localOrigin, Point remoteOrigin) {
    const Point shift = remoteOrigin - localOrigin;
    for (const Point point : other.GetData()) {
        Remove(point.X + shift.X, point.Y + shift.Y);
    }
}

List<Point> ShapeData::GetData() const {
    List<Point> points;
    points.Reserve(Count());
    for (const std::optional<Point>& point : _points) {
        if (point) {
            points.Add(*point);
        }
    }
    return points;
}

Rectangle ShapeData::GetBounds(Point origin, std::initializer_list<std::reference_wrapper<const ShapeData>> shapes) {
    if (shapes.size() == 0 || shapes.begin()->get().Count() == 0) {
        throw InvalidOperationException("An empty shape has no bounds.");
    }
    Point least = shapes.begin()->get().GetData().First();
    Point greatest = least;
    // Later sets may be empty; they add no points. Columns 3 to 7 give a width of 4, not 5.
    for (const ShapeData& shape : shapes) {
        for (const Point point : shape.GetData()) {
            least = {Min(least.X, point.X), Min(least.Y, point.Y)};
            greatest = {Max(greatest.X, point.X), Max(greatest.Y, point.Y)};
        }
    }
    return {least.X + origin.X, least.Y + origin.Y, greatest.X - least.X, greatest.Y - least.Y};
}

} // namespace sod
