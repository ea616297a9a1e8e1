#pragma once

#include "framework/graphics/Texture2D.h"

namespace sod {

/// One user's map as pictures: a grid of textures with a texel for each cell, brought up to date as cells change. Main
/// thread only.
class MapTextures {
public:
    /// The side of a texture, in texels and in cells.
    static constexpr int MapTextureDimensions = 256;

    /// Draws the cells that have changed, and after a map file was loaded starts over.
    void DrawToMap();
    /// Draws a section of the world, a block with each call; false once it is done.
    std::function<bool()> DrawToMap_Section_Sliced(int secX, int secY);
    /// Draws all cells of a rectangle, whose right and bottom edges are outside it.
    void ApplySection(int xStart, int xEnd, int yStart, int yEnd);

    /// Null beyond the grid. Texture (column, row) shows the 256 by 256 cells from (256 column, 256 row) on.
    Texture2D* At(int column, int row) const;
    int Columns() const { return activeX; }
    int Rows() const { return activeY; }

private:
    struct Entry {
        std::shared_ptr<Texture2D> mapTarget;
        engine::TexturePtr texels;
        /// Written to since the last `ApplyMap`.
        bool mapDirty = false;
    };

    void InitialiseTargets();
    void ClearMap();
    void ApplyMap();
    void DrawChangedArea();
    void DrawUpdateList();
    /// The texel of a cell, whose texture then waits to be sent to the device.
    std::uint16_t& TexelOf(int x, int y);

    std::vector<Entry> _grid;
    int activeX = 0;
    int activeY = 0;
};

} // namespace sod
