#pragma once

#include "framework/graphics/Texture2D.h"
#include "game/map/MapTile.h"
#include "interface/map/MapOverview.h"
#include "interface/map/MapTrees.h"

namespace sod {

struct MapView;

/// Gives cells their texels, and those that were too dark to see none. Neighbours mostly look alike, so it works a
/// colour out only when it changes.
class TexelPainter {
public:
    static bool IsSeen(const MapTile& tile, int x, int y);
    std::uint16_t operator()(const MapTile& tile, int x, int y);
    /// What lies behind a thing that is drawn by itself: bare ground is as snowy there as beside it.
    std::uint16_t Behind(const MapTile& thing, int x, int y);

private:
    MapTile _last;
    std::uint16_t _texel = 0;
    /// Of the bare ground that came last.
    std::optional<int> _snow;
};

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

    /// Draws the trees and sunflowers in that part of the screen, of which the textures show only what is behind them.
    void DrawTrees(const MapView& view, Rectangle region);

    /// Null beyond the grid. Texture (column, row) shows the 256 by 256 cells from (256 column, 256 row) on.
    Texture2D* At(int column, int row) const;
    int Columns() const { return activeX; }
    int Rows() const { return activeY; }
    MapOverview& Overview() { return _overview; }

private:
    struct Entry {
        std::shared_ptr<Texture2D> mapTarget;
        engine::TexturePtr texels;
        /// Written to since the last `ApplyMap`.
        bool mapDirty = false;
        /// For each column a bit for each cell, set where a piece of a tree is.
        std::array<std::array<std::uint64_t, MapTextureDimensions / 64>, MapTextureDimensions> trees{};
    };

    /// The trees in a column of the grid, from left to right.
    struct Grove {
        std::vector<MapTree> trees;
        bool hasChanged = true;
    };

    void InitialiseTargets();
    void ClearMap();
    void ApplyMap();
    void DrawChangedArea();
    void DrawUpdateList();
    /// Looks for the trees in a column of the grid, if any have changed.
    void FindTrees(int column);
    /// Writes the texel of a cell, whose texture then waits to be sent to the device.
    void Paint(int x, int y, const MapTile& tile, TexelPainter& texelOf);

    std::vector<Entry> _grid;
    std::vector<Grove> _groves;
    MapOverview _overview;
    int activeX = 0;
    int activeY = 0;
};

} // namespace sod
