#pragma once

namespace sod {

/// The row of the ground in each of a run of columns. Floating islands are not ground.
class SurfaceMap {
public:
    SurfaceMap() = default;
    static SurfaceMap FromArea(int startX, int width);
    /// Some of its columns, as they were.
    SurfaceMap Part(int startX, int width) const;

    /// Takes a column of the world.
    int operator[](int x) const { return _heights[x - X]; }
    int Width() const { return _heights.Count(); }

    double Average = 0;
    /// The lowest ground, but no lower than ten rows above the end of the surface layer.
    int Bottom = 0;
    int Top = 0;
    int X = 0;

private:
    SurfaceMap(int startX, List<int> heights);

    List<int> _heights;
};

} // namespace sod
