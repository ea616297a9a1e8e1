// Working out the shape that the liquid in each cell is drawn with.
#pragma once

#include "render/tiles/LiquidRenderer.h"

namespace sod {

/// The cells around the draw area that the shapes inside it depend on.
inline constexpr int CACHE_PADDING = 2;

// Pieces of a liquid's sheet, by which of its edges they show.
inline constexpr Point kLiquidSurfaceFrame{16, 0};
inline constexpr Point kLiquidStreamFrame{16, 32};
inline constexpr Point kLiquidInnerFrame{16, 48};

/// The cache of an area, padding included, column by column.
struct LiquidGrid {
    using Cell = LiquidRenderer::LiquidCache;

    /// A cell of the draw area with the four around it.
    struct Cross {
        Cell& cell;
        const Cell& above;
        const Cell& below;
        const Cell& left;
        const Cell& right;
        /// In the world.
        int x;
        int y;
    };

    static LiquidGrid Around(Rectangle drawArea, List<Cell>& cache) {
        drawArea.Inflate(CACHE_PADDING, CACHE_PADDING);
        cache.Resize(Max(cache.Count(), drawArea.Width * drawArea.Height));
        return {cache.data(), drawArea};
    }

    Cell* Column(int column) const { return cells + column * area.Height; }

    /// Some of its rows, counted from the top of the area.
    struct Rows {
        bool IsEmpty() const { return first >= end; }

        int first = 0;
        int end = 0;
    };

    template <class Visit>
    void ForEachInner(Visit visit) const {
        ForEachInner({0, area.Height}, visit);
    }
    template <class Visit>
    void ForEachInner(Rows rows, Visit visit) const {
        const int first = Max(rows.first, CACHE_PADDING);
        const int end = Min(rows.end, area.Height - CACHE_PADDING);
        for (int column = CACHE_PADDING; column < area.Width - CACHE_PADDING; column++) {
            Cell* cell = Column(column) + first;
            for (int row = first; row < end; row++, cell++) {
                visit(Cross{*cell, cell[-1], cell[1], cell[-area.Height], cell[area.Height], area.X + column,
                            area.Y + row});
            }
        }
    }

    Cell* cells;
    Rectangle area;
};

/// How much of the water behind the figures hides a wall or the caves' backdrop.
inline constexpr float kBackedOpacity = 0.85f;
/// How much of it shows again before them.
inline constexpr float kWaterTint = 0.2f;

/// No liquid is shown thinner, in cells, unless it lies on a half block.
inline constexpr float kFilm = 0.25f;

/// How far down its cell a surface lies, in texels. It is a line of whole art pixels, whoever draws its parts.
int SurfaceOf(float level);
/// As high as a film on half blocks shows, in cells: it lies on their tops, within the cells below.
float LevelOnLedge(float level);

/// How far away the liquid is on either side of a half block.
struct Ridge {
    int toLeft = 1;
    int toRight = 1;
};
/// Half blocks in a row with enough liquid on both sides to cover them are the bottom of one pool, and no bank.
std::optional<Ridge> FindRidge(int x, int y);

/// Whether the gap under an overhanging slope opens into air.
bool HasAirUnderSlope(int x, int y);
/// Reads the area from the world. Gives the rows between which there is liquid.
LiquidGrid::Rows ReadLiquids(const LiquidGrid& grid);
void ShapeLiquids(const LiquidGrid& grid, LiquidGrid::Rows wetRows);

} // namespace sod
