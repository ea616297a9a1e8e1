#pragma once

#include "content/assets/Asset.h"
#include "engine/graphics/Texture.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

/// What stands so high in the sky that from afar a sign has to do for it.
struct MapLandmark {
    /// In the order of their pictures.
    enum class Kind { Island, Lake, GiantTree };
    Kind kind;
    /// A tree's end where the ground begins.
    Rectangle cells;
};

/// What every few cells of a map are together: whole caves, lakes and lands, where single cells would be specks. Main
/// thread only.
class MapOverview {
public:
    /// The least number of cells along the side of a texel.
    static constexpr int kCells = 4;
    /// What a cell adds to such a texel, up to 15 for each channel.
    struct Look {
        /// Sky, the air of caves, liquid and ground.
        std::uint32_t shape = 0;
        /// The red, green and blue of ground as vivid as turf, sand and snow; what of a liquid is lava.
        std::uint32_t color = 0;
    };

    /// Starts over for a world of that many cells, of which none are known.
    void Clear(int width, int height);
    bool Suits(int width, int height) const { return width == _size.X && height == _size.Y; }
    void Replace(int x, int y, Look was, Look is);
    /// Whether most of what lies around that cell is known.
    bool IsKnown(int x, int y) const;
    bool IsSky(int x, int y) const;

    /// Has the pictures show those cells at least, without what has changed within the last moments. Their texels have
    /// that many cells along their side, or somewhat more.
    void LookAt(Rectangle cells, float leastSide);
    /// Those that the pictures leave out. From near by there are none.
    const std::vector<MapLandmark>& Landmarks() const { return _landmarks; }
    const Asset<Texture2D>& Shapes() const { return _shapes; }
    const Asset<Texture2D>& Colors() const { return _colors; }
    /// The cell in their upper left corner, and the cells along the side of a texel.
    Vector3 Frame() const { return Vector3(_shown.X * _side, _shown.Y * _side, _side); }

private:
    void FindLandmarks();
    void PaintWithoutLandmarks();
    std::uint32_t ShapeAround(int x, int y) const;
    Asset<Texture2D> Paint(std::uint32_t Look::* part) const;
    std::uint32_t Average(std::uint32_t Look::* part, int left, int top, int step) const;

    /// In cells, and across in texels.
    Point _size;
    int _columns = 0;
    int _rows = 0;
    /// The top row comes first.
    std::vector<Look> _looks;
    std::vector<MapLandmark> _landmarks;
    /// The texels that they take.
    std::vector<int> _replaced;
    Asset<Texture2D> _shapes;
    Asset<Texture2D> _colors;
    /// The texels that the pictures show, with so many cells along their side, and when they were made.
    Rectangle _shown;
    int _side = kCells;
    std::uint32_t _tick = 0;
    bool _hasChanged = false;
    bool _isFromAfar = false;
};

} // namespace sod
