// Redrawing the walls, tiles and liquids of a busy 1920 by 1080 view must take under 4 ms, whatever the world's size.
#include <benchmark/benchmark.h>

#include "../MemoryCounters.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "engine/graphics/Graphics.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/graphics/SceneCameras.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/PropertyTables.h"
#include "game/state/WorldSize.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/WallDrawing.h"

namespace sod {
namespace {

// In tiles of 16 pixels: 120 by 68 tiles make 1920 by 1088 pixels, just enough to cover the
// screen.
constexpr Rectangle kView{100, 100, 120, 68};

/// Walled caves: two thirds rock with slopes along the floors, and water in the hollows.
void DigCaves() {
    // A margin of 20 tiles on each side, so columns 80 to 239 and rows 80 to 187 are dug. Both
    // worlds that are measured are larger than that.
    for (int x = kView.Left() - 20; x < kView.Right() + 20; x++) {
        for (int y = kView.Top() - 20; y < kView.Bottom() + 20; y++) {
            const Tile tile = Main::tile(x, y);
            // Bands of twelve rows that climb one row every six columns. Layers 0 to 7 are rock, 8
            // and 9 air, 10 and 11 water, so water rests on the rock of the next band.
            const int layer = (y + x / 6) % 12;
            tile.wall(WallID::Stone);
            if (layer < 8) {
                tile.ResetToType(x % 7 < 4 ? TileID::Stone : TileID::Dirt);
                // Only the column where the band has just climbed gets a slope. Its left neighbour
                // in the same row is on layer 11, so that side is open. Slope and frame follow
                // ResetToType so that the reset cannot undo them.
                tile.slope(layer == 0 && x % 6 == 0 ? 2 : 0);
                tile.SetFrameXY(18, layer == 0 ? 0 : 18);
            } else if (layer >= 10) {
                tile.liquid(255);
            }
        }
    }
}

/// Bright and uneven everywhere, so that every block takes the dearest form.
void LightEverything() {
    for (int pass = 0; pass < 8; pass++) {
        Lighting::LightTiles(kView.Left(), kView.Right(), kView.Top(), kView.Bottom());
    }
    Rectangle region;
    List<Vector3>& colors = Lighting::GetLightMap(region)->_colors;
    for (int index = 0; index < colors.Count(); index++) {
        // Greys from 0.4 to 0.7 in seven steps, so neighbours along the list always differ: index
        // 9 has remainder 2 and gets 0.5. This replaces the colours that the passes above left.
        colors[index] = Vector3(0.4f + index % 7 * 0.05f);
    }
}

// Draws from back to front: liquids, walls, two passes of tiles, and liquids again. Each layer
// begins, ends and flushes all three batches before the next one starts, so that sprites of
// different batches cannot cross from one layer into another.
void DrawLayers() {
    const auto layer = [](auto draw) {
        Main::spriteBatch->Begin();
        Main::spriteBatch2->Begin();
        Main::tileBatch->Begin();
        draw();
        Main::spriteBatch->End();
        Main::spriteBatch2->End();
        Main::tileBatch->End();
        Main::FlushBatches();
    };
    layer([] { Main::DrawWaters(true); });
    layer([] { Main::WallsRenderer->DrawWalls(); });
    layer([] { Main::TilesRenderer->Draw(false, false, false); });
    layer([] { Main::TilesRenderer->Draw(true, false, false); });
    layer([] { Main::DrawWaters(false); });
}

void TileLayers(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    GraphicsDevice device;
    SceneCameras::World(0);
    Main::spriteBatch = std::make_unique<SpriteBatch>(device);
    Main::spriteBatch2 = std::make_unique<SpriteBatch>(device);
    Main::tileBatch = std::make_unique<TileBatch>(device);
    Main::TilesRenderer = std::make_shared<TileDrawing>();
    Main::WallsRenderer = std::make_shared<WallDrawing>();
    LiquidRenderer liquids;
    // The renderer is a local, so the global pointer to it must be put back when this function
    // returns.
    const ScopedValue current(LiquidRenderer::Instance, &liquids);

    // One sheet serves for every texture that DigCaves can call for. At 18 pixels a frame it holds
    // 26 by 15 frames.
    const Asset<Texture2D> sheet(std::make_shared<Texture2D>(&device, 468, 270));
    TextureAssets::Tile[TileID::Stone] = TextureAssets::Tile[TileID::Dirt] = TextureAssets::WallOutline = sheet;
    TextureAssets::Wall[WallID::Stone] = TextureAssets::Liquid[0] = LiquidRenderer::_liquidTextures[0] = sheet;

    Main::Initialize_TileAndNPCData1();
    Main::Initialize_TileAndNPCData2();
    Main::maxTilesX = static_cast<int>(state.range(0));
    Main::maxTilesY = static_cast<int>(state.range(1));
    // Row 300 is below everything that was dug, so the whole view counts as above the surface.
    Main::worldSurface = Main::rockLayer = 300;
    TileData::Allocate(Main::maxTilesX, Main::maxTilesY);
    Main::gameMenu() = false;
    Main::drawToScreen = true;
    Main::screenPosition() = kView.TopLeft() * 16;
    Main::screenWidth() = 1920;
    Main::screenHeight() = 1080;
    DigCaves();
    LightEverything();

    // Created once the scene stands, so that the allocations of the set-up stay out of the count.
    const AllocationCounter allocations(state);
    for ([[maybe_unused]] auto iteration : state) {
        // The instances of the last frame must go before new ones are drawn, and the new ones must
        // be finalised before the frame is rendered.
        GeometryBufferInstance::ClearInstances();
        MaterialBuffer::ClearInstances();
        DrawLayers();
        GeometryBufferInstance::FinaliseInstances();
        engine::Graphics::RenderFrame(1920, 1080);
    }
    int quads = 0;
    for (const engine::DrawCall& call : engine::Graphics::LastFrame().draws) {
        // Two triangles of three indices make a quad, so 600 indices count as 100. Only the last
        // frame is counted.
        quads += call.range.indexCount / 6;
    }
    state.counters["quads"] = quads;
    // The batches are global but were built on the local device, so they have to go before it
    // does.
    Main::spriteBatch.reset();
    Main::spriteBatch2.reset();
    Main::tileBatch.reset();
}
// The view is the same for both world sizes, so a gap between the two times is a cost of the
// world's size.
BENCHMARK(TileLayers)->Args({4200, 1200})->Args({8400, 2400})->Unit(benchmark::kMillisecond);

} // namespace
} // namespace sod
