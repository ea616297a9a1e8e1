#pragma once

#include <unordered_map>

namespace sod {

/// A set of offsets from some origin. It keeps the order of adding; a new point takes the place freed last.
class ShapeData {
public:
    int Count() const { return ToInt(_places.size()); }
    bool Contains(int x, int y) const { return _places.contains(Key(x, y)); }
    void Add(int x, int y);
    void Remove(int x, int y);
    void Clear();
    /// Adds, or removes, the cells of a set that has another origin.
    void Add(const ShapeData& other, Point localOrigin, Point remoteOrigin);
    void Subtract(const ShapeData& other, Point localOrigin, Point remoteOrigin);
    /// The points in order.
    List<Point> GetData() const;

    /// The box from the least to the greatest coordinates; a single point has no size. The first set must not be empty.
    static Rectangle GetBounds(Point origin, std::initializer_list<std::reference_wrapper<const ShapeData>> shapes);

private:
    static uint32_t Key(int x, int y) { return uint32_t{ToUShort(x)} << 16 | ToUShort(y); }

    List<std::optional<Point>> _points;
    List<int> _freePlaces;
    std::unordered_map<uint32_t, int> _places;
};

} // namespace sod
