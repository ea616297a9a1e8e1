// The renderer of the background walls.
#pragma once

#include "render/tiles/TileDrawing.h"

namespace sod {

class WallDrawing {
public:
    /// Once a tick.
    void Update();

    /// Draws the walls in view, and their cracks, into the three main batches, which the caller has begun.
    void DrawWalls();

    /// Whether the tile in the cell hides all of the wall behind it.
    bool FullTile(Tile tileCache, int x, int y) const;

private:
    /// Where one band's sprites go.
    struct WallDrawInfo {
        SpriteBatch& wallSpriteBatch;
        /// For the outlines.
        SpriteBatch& wallSpriteBatch2;
        /// For the walls that are lit by their corners.
        SpriteBatch& wallTileBatch;
    };

    void DrawWalls(const WallDrawInfo& batches, Vector2 screenPosition, Vector2 offSet, TileArea band) const;
    /// Returns the number of workers that were given a band.
    int DrawWallsThreaded(Vector2 screenPosition, Vector2 offSet, TileArea area) const;
    static void WaitDrawThreads(int numThreads);

    bool _shouldShowInvisibleWalls = false;
};

namespace Main {

inline std::shared_ptr<WallDrawing> WallsRenderer;

/// Whether the cell shows an inner frame of a plain block, with whole cells to both sides.
bool FullTile(int x, int y);

} // namespace Main

} // namespace sod
