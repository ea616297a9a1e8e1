/*
 * Draws the underground in bands from the surface down: earth, a black box, rock and magma, with
 * strips that close a band whose end is in view. `DrawBackground` leaves it to `OldDrawBackground`
 * when pictures are switched off and draws nothing under full shimmer. `DrawBands` first settles
 * the style and then fetches its textures into shared arrays, which has to precede the painting.
 * `Paint` may split a band among worker threads, and returns once they are done and their batches
 * flushed.
 */
#include "render/scene/UndergroundBackground.h"

#include "base/core/Clock.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/Texture2D.h"
#include "framework/threading/ThreadedRenderManager.h"
#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/light/Lighting.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/UndergroundBands.h"

namespace sod::Main {
namespace {

using Painter = void (*)(SpriteBatch&, const BandGrid&);

double ViewTop() {
    return ToDouble(screenPosition().Y);
}

double ViewBottom() {
    return ViewTop() + screenHeight();
}

// The first match counts, so corruption wins over crimson and crimson over hallow.
int ByTaint(const Player& user, int corruption, int crimson, int hallow, int pure) {
    return user.ZoneCorrupt() ? corruption : user.ZoneCrimson() ? crimson : user.ZoneHallow() ? hallow : pure;
}

int ChooseStyle(double magmaLine) {
    using namespace UndergroundStyle;
    const Player& user = LocalPlayer();
    if (user.ZoneGlowshroom()) {
        return Mushroom;
    }
    // The ocean is looked up at the middle of the view, in tiles, and ranks below the mushrooms
    // but above the land.
    if (WorldGen::oceanDepths(ToInt(screenPosition().X + screenWidth() / 2) / kTileSize,
                              ToInt(screenPosition().Y + screenHeight() / 2) / kTileSize)) {
        return ByTaint(user, OceanCorruption, OceanCrimson, OceanHallow, Ocean);
    }

    const int land = LandStyleInView(1200);
    const double row = ViewTop() / kTileSize;
    // The zones are asked only well between the two lines. With the rock line at row 500 and the
    // magma line at 900, the view's top has to be between rows 560 and 840.
    if (row <= rockLayer + 60 || row >= magmaLine - 60) {
        return land;
    }
    return user.ZoneSnow() ? ByTaint(user, SnowCorruption, SnowCrimson, SnowHallow, land)
                           : ByTaint(user, Corruption, Crimson, Hallow, land);
}

// Runs before the first `Paint` of the frame, so the shared arrays are not rewritten while workers
// are busy with a band.
void FetchTextures() {
    backTexture() = LoadUndergroundStyle(undergroundBackground());
    oldBackTexture() = LoadUndergroundStyle(oldUndergroundBackground());
    for (int slot = 0; slot < BandSlot::Count; slot++) {
        backTextureValues()[slot] = TextureAssets::Background[backTexture()[slot]].Value();
        oldBackTextureValues()[slot] = TextureAssets::Background[oldBackTexture()[slot]].Value();
    }
}

/// One of the four quarters of a grid, counted down the columns.
BandGrid Quadrant(BandGrid grid, int index) {
    // The left and upper parts round down and the others take the rest, so 5 columns split into 2
    // and 3 without gap or overlap.
    const int halfX = grid.loopsX / 2;
    const int halfY = grid.loopsY / 2;
    const bool right = index >= 2;
    const bool bottom = index % 2 == 1;
    grid.startX += right ? kBandBlockWidth * halfX : 0;
    grid.startY += bottom ? kBandBlockHeight * halfY : 0;
    grid.loopsX = right ? grid.loopsX - halfX : halfX;
    grid.loopsY = bottom ? grid.loopsY - halfY : halfY;
    return grid;
}

void WaitBackgroundDrawThreads(ThreadedRenderManager& workers, int numberOfThreads) {
    // This thread's quarter goes out first, and the workers' batches are ended and flushed here,
    // in the thread that waits for them.
    spriteBatch->End();
    spriteBatch->Flush();
    workers.WaitAndProcess(
        [&](int index) {
            SpriteBatch& finished = workers.DrawThreads[index].spriteBatch();
            finished.End();
            finished.Flush();
        },
        numberOfThreads);
    BeginWorldBatch();
}

void Paint(Painter painter, const BandGrid& grid) {
    if (!sodhavensFixedTiming) {
        painter(*spriteBatch, grid);
        RestartWorldBatch();
        return;
    }

    constexpr int kWorkers = ThreadedRenderManager::MaxThreadCount;
    ThreadedRenderManager& workers = ThreadedRenderManager::Instance();
    for (int i = 0; i < kWorkers; i++) {
        BeginWorldBatch(workers.DrawThreads[i].spriteBatch());
        workers.DrawThreads[i].Start(
            [painter, part = Quadrant(grid, i)](RenderThreadInstance& worker) { painter(worker.spriteBatch(), part); });
    }
    // This thread paints the last quarter itself, so `kWorkers` must be one less than the four
    // quarters that `Quadrant` cuts.
    painter(*spriteBatch, Quadrant(grid, kWorkers));
    WaitBackgroundDrawThreads(workers, kWorkers);
}

/// What is drawn next may come from a page that is already in the batch, and must still lie on top.
void PaintStrip(const BandGrid& grid, int slot) {
    DrawBandStrip(*spriteBatch, grid, slot);
    RestartWorldBatch();
}

void DrawEarth() {
    const int surfaceTop = ToInt(ToInt(worldSurface) * kTileSize - screenPosition().Y);
    BandGrid strip = PlaceBand();
    strip.startY = surfaceTop;
    PaintStrip(strip, BandSlot::SurfaceStrip);
    // The strip is already drawn here; only the layer beneath is skipped when the surface is too
    // far below the view.
    if (worldSurface * kTileSize > ViewTop() + Max(600, screenHeight() + offScreenRange)) {
        return;
    }

    BandGrid grid = PlaceBand();
    PlaceLayerRows(grid, surfaceTop + kBandPiece, worldSurface * kTileSize < ViewTop() - 16);
    const bool endsInView = rockLayer * kTileSize < ToDouble(camera().ScaledPosition().Y) + 600;
    if (endsInView) {
        CutLayerAt(grid, rockLayer);
    }
    Paint(DrawCurrentBackground, grid);
    if (const BandGrid closing = StripBelow(grid); endsInView && closing.startY > -32) {
        PaintStrip(closing, BandSlot::RockStrip);
    }
}

/// Keeps the underworld's backdrop from showing through the dark rock above it.
void DrawBlackBox(double magmaLine) {
    if (magmaLine * kTileSize <= ViewBottom() && !(remixWorld && maxTilesX < 5000)) {
        const float margin = PlaceBand().drawOffset.Y;
        // The box reaches down to the underworld but at most 200 pixels past the view. If the
        // underworld begins well above the view, the height falls below 1 and there is no box.
        const int height =
            Min(screenHeight() + 200, ToInt(UnderworldLayer() * kTileSize - screenPosition().Y + margin));
        if (height >= 1) {
            spriteBatch->Draw(TextureAssets::BlackTile.Value(), Rectangle(0, 0, screenWidth() + 100, height),
                              Color::Black);
            RestartWorldBatch();
        }
    }
    // A provisional value just below the view; `DrawMagma` replaces it when the underworld comes
    // into view, and so has to run later.
    hellBlackBoxBottom() = ToFloat(ViewBottom() + 100);
}

/// Where on the screen a deep layer begins: well below the line it is named for.
int DeepLayerTop(double line) {
    return ToInt(ToInt(line) * kTileSize - screenPosition().Y + 608);
}

void DrawRock(double magmaLine) {
    if (rockLayer * kTileSize > ViewBottom()) {
        return;
    }
    BandGrid grid = PlaceBand();
    PlaceLayerRows(grid, DeepLayerTop(rockLayer), rockLayer * kTileSize + 600 < ViewTop() - 16);
    const bool endsInView = magmaLine * kTileSize < ViewBottom();
    if (endsInView) {
        CutLayerAt(grid, magmaLine);
    }
    Paint(DrawRockLayer, grid);
    if (endsInView) {
        PaintStrip(StripBelow(grid), BandSlot::MagmaStrip);
    }
}

void DrawMagma(double magmaLine) {
    if (magmaLine * kTileSize > ViewBottom()) {
        return;
    }
    BandGrid grid = PlaceBand();
    PlaceLayerRows(grid, DeepLayerTop(magmaLine), magmaLine * kTileSize + screenHeight() < ViewTop() - 16);
    const bool endsInView = UnderworldLayer() * kTileSize < ViewBottom();
    if (endsInView) {
        // Rounded up, so that a distance of 2.3 blocks gets 3 rows and no gap opens above the
        // underworld.
        grid.loopsY =
            ToInt(std::ceil((UnderworldLayer() * kTileSize - screenPosition().Y - grid.startY) / kBandBlockHeight));
    }
    grid.fadesBelow = endsInView;
    Paint(DrawMagmaLayer, grid);
    if (endsInView) {
        BandGrid closing = StripBelow(grid);
        closing.fadesBelow = true;
        hellBlackBoxBottom() = screenPosition().Y + closing.startY;
        PaintStrip(closing, BandSlot::UnderworldStrip);
    }
}

void DrawBands() {
    const float depth = UndergroundDepthBlend();
    const ScopedValue brightness(Lighting::GlobalBrightness, depth + (1 - depth) * Lighting::GlobalBrightness);
    const double magmaLine = MagmaLine(330);

    AdvanceUndergroundStyle(ChooseStyle(magmaLine));
    if (shimmerAlpha > 0) {
        ugBackTransition() = 0;
    }
    FetchTextures();

    // The order matters: the box lies over the earth but under the rock and magma, which would
    // vanish behind it if drawn earlier.
    DrawEarth();
    DrawBlackBox(magmaLine);
    DrawRock(magmaLine);
    DrawMagma(magmaLine);
}

} // namespace

void DrawBackground() {
    // A transition under way is ended here, so it does not resume when the shimmer recedes.
    if (shimmerAlpha == 1) {
        ugBackTransition() = 0;
        return;
    }
    const Stopwatch watch = Stopwatch::StartNew();
    if (BackgroundEnabled()) {
        DrawBands();
    } else {
        OldDrawBackground();
    }
    constexpr int kBackgroundSample = 3;
    TimeLogger::DrawTime(kBackgroundSample, watch.Elapsed().TotalMilliseconds());
}

void DrawBackgroundBlackFill() {
    if (gameMenu()) {
        return;
    }
    const double height = screenHeight();
    // The fill starts two rows below the surface: if that point is 300 pixels under the view's
    // top, so is `top`, and deeper down it stays at 0.
    const double top = Clamp((worldSurface + 2) * kTileSize - ViewTop(), 0.0, height);
    const double bottom = Clamp(maxTilesY * kTileSize - 2880 - ViewBottom(), 0.0, height);
    if (bottom > top) {
        spriteBatch->Draw(TextureAssets::BlackTile.Value(),
                          Rectangle(0, ToInt(top), screenWidth(), ToInt(bottom - top)), Color::Black);
    }
}

} // namespace sod::Main
