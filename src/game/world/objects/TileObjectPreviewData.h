#pragma once

namespace sod {

/// The verdicts of one placement check, for the object's cells and its anchors.
class TileObjectPreviewData {
public:
    // What a cell of the grid holds.
    static constexpr int None = 0;
    static constexpr int ValidSpot = 1;
    static constexpr int InvalidSpot = 2;

    uint16_t Type = 0;
    int16_t Style = 0;
    int Alternate = 0;
    int Random = 0;
    /// A preview is drawn only while it is active.
    bool Active = false;
    /// The world cell of the grid's top-left cell.
    Point16 Coordinates;
    /// The grid cell of the object's top-left cell.
    Point16 ObjectStart;

    Point16 Size() const { return _size; }
    /// Cells keep their places and new ones are `None`. Throws for a side below 1.
    void SetSize(Point16 value);
    /// A cell of the grid; throws outside it.
    int& operator()(int x, int y) { return _data[IndexOf(x, y)]; }
    int operator()(int x, int y) const { return _data[IndexOf(x, y)]; }

    void Reset();
    void CopyFrom(const TileObjectPreviewData& copy) { *this = copy; }
    /// Turns every examined cell invalid.
    void AllInvalid();

private:
    size_t IndexOf(int x, int y) const;

    Point16 _size;
    std::vector<int> _data;
};

} // namespace sod
