// What the tile, wall and liquid layers share: where they lie, and how their batches are begun.
#pragma once

#include "base/core/Clock.h"
#include "render/tiles/TileDrawing.h"

namespace sod {

/// How far beyond the screen a layer reaches. Its sprites are shifted by as much.
Vector2 LayerDrawOffset();

/// The same for a layer that is never kept between frames.
Vector2 UncachedDrawOffset();

/// The cells that cover the screen and `offSet` around it, but none within `border` cells of the world's edges.
TileArea CellsInView(Vector2 screenPosition, Vector2 offSet, int border);

/// Begins a deferred batch in world space.
void BeginWorldBatch(SpriteBatch& batch, SpriteSortMode sortMode = SpriteSortMode::Deferred);
void EndAndFlush(SpriteBatch& batch);

/// Puts what a begun batch holds under everything that follows.
void RestartBatch(SpriteBatch& batch);

/// Reports to the time logger how long a layer took, when it goes out of scope.
class LayerTimer {
public:
    enum class Category { SolidTiles = 0, NonSolidTiles = 1, Walls = 2, Water = 4, BlackTiles = 5 };

    explicit LayerTimer(Category category) : _category(category) {}
    ~LayerTimer();

private:
    Category _category;
    Stopwatch _stopwatch = Stopwatch::StartNew();
};

/// Gathers how loud something flowing is at the centre of the screen, and where it is nearest.
struct AmbientMeasure {
    void AddCell(int cellX, int cellY);

    float X = -1;
    float Y = -1;
    float strength = 0;

private:
    Vector2 _nearest{99999, 99999};
};

} // namespace sod
