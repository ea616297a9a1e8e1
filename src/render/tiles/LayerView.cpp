/*
 * Works out which cells a tile, wall or liquid layer covers, and opens, closes and restarts the
 * sprite batches it is drawn in. The offset widens the cell range by as much as the layer reaches
 * past the screen. The timer and the ambient measure stand apart: one reports when it is
 * destroyed, the other is fed one cell at a time.
 */
#include "render/tiles/LayerView.h"

#include "framework/graphics/BatchingHost.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"

namespace sod {

Vector2 UncachedDrawOffset() {
    return Main::drawToScreen ? Vector2::Zero : Vector2(Main::offScreenRange, Main::offScreenRange);
}

Vector2 LayerDrawOffset() {
    return BatchingHost::IncrementalBatching() ? BatchingHost::IncrementalBatchingOffset() : UncachedDrawOffset();
}

TileArea CellsInView(Vector2 screenPosition, Vector2 offSet, int border) {
    const Vector2 first = (screenPosition - offSet) / kTileSize;
    const Vector2 last = (screenPosition + Vector2(Main::screenWidth(), Main::screenHeight()) + offSet) / kTileSize;
    return {.firstX = Max(ToInt(first.X - 1), border),
            .firstY = Max(ToInt(first.Y - 1), border),
            .lastX = Min(ToInt(last.X) + 1, Main::maxTilesX - border),
            .lastY = Min(ToInt(last.Y) + 1, Main::maxTilesY - border)};
}

void BeginWorldBatch(SpriteBatch& batch, SpriteSortMode sortMode) {
    batch.Begin(sortMode, BlendState::AlphaBlend, Main::DefaultSamplerState(), DepthStencilState::None,
                Main::Rasterizer, nullptr, Main::Transform());
}

void EndAndFlush(SpriteBatch& batch) {
    batch.End();
    batch.Flush();
}

void RestartBatch(SpriteBatch& batch) {
    EndAndFlush(batch);
    batch.Begin();
}

LayerTimer::~LayerTimer() {
    TimeLogger::DrawTime(static_cast<int>(_category), _stopwatch.Elapsed().TotalMilliseconds());
}

void AmbientMeasure::AddCell(int cellX, int cellY) {
    const int width = Main::screenWidth();
    const int height = Main::screenHeight();
    const Vector2 centre = Point(cellX, cellY).ToWorldCoordinates();
    const Vector2 away = centre - (Main::screenPosition() + Vector2(width / 2, height / 2));
    const Vector2 distance(Abs(away.X), Abs(away.Y));
    // Cells two screens or more from the centre on either axis add neither loudness nor a nearest
    // place.
    if (distance.X >= 2 * width || distance.Y >= 2 * height) {
        return;
    }

    // Falls in a straight line to 0 at three quarters of the screen's width: on a screen 1600
    // wide, a cell 600 away adds 0.5.
    strength += Max(1 - distance.Length() / (0.75f * width), 0.0f);
    // The axes are kept apart, so X and Y may come from different cells.
    if (distance.X < _nearest.X) {
        _nearest.X = distance.X;
        X = centre.X;
    }
    if (distance.Y < _nearest.Y) {
        _nearest.Y = distance.Y;
        Y = centre.Y;
    }
}

} // namespace sod
