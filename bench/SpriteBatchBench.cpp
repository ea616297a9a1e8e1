/*
 * Times a whole frame of sprite drawing, from an empty batch to the render call. The device, batch
 * and four page textures are built once, outside the timed loop. An iteration clears the geometry
 * and material instances, queues the sprites, flushes the batch, finalises the instances and then
 * renders.
 */
#include <benchmark/benchmark.h>

#include "MemoryCounters.h"
#include "engine/graphics/Graphics.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/graphics/SpriteBatch.h"

#include "framework/graphics/TextureAtlasEntry.h"

namespace sod {
namespace {

constexpr int kSpritesPerFrame = 20'000;

/// Whole frames on the recording back end: atlas sprites from four pages, the given percentage of them rotated.
void SpriteBatchFrame(benchmark::State& state) {
    GraphicsDevice device;
    SpriteBatch batch(device);
    SceneCameras::World(0);
    TextureAtlasEntry entry{.TextureOffsetX = 64, .TextureOffsetY = 64, .TextureWidth = 288, .TextureHeight = 270};
    std::array<std::unique_ptr<Texture2D>, 4> pages;
    for (std::unique_ptr<Texture2D>& page : pages) {
        page = std::make_unique<Texture2D>(&device, entry.TextureWidth, entry.TextureHeight);
        // The pages keep a pointer to this one local entry, which is declared before them and so
        // outlives them.
        page->PackedEntry = &entry;
    }
    const auto rotatedPercent = static_cast<int>(state.range(0));
    // Created after the set-up, so that building the device and pages is not counted.
    const AllocationCounter allocations(state);
    for (auto _ : state) {
        GeometryBufferInstance::ClearInstances();
        MaterialBuffer::ClearInstances();
        batch.Begin();
        for (int i = 0; i < kSpritesPerFrame; i++) {
            // Runs of three sprites share a page: 0 to 2 use page 0, 3 to 5 page 1, and 12 returns
            // to page 0. Sprite 130 lands at (32, 16).
            batch.Draw(*pages[i / 3 % pages.size()], Vector2(i % 128 * 16, i / 128 * 16),
                       Rectangle(i % 16 * 18, 0, 16, 16), Color::White, i % 100 < rotatedPercent ? 0.5f : 0,
                       Vector2::Zero, 1.0f);
        }
        batch.End();
        batch.Flush();
        GeometryBufferInstance::FinaliseInstances();
        engine::Graphics::RenderFrame(1920, 1080);
    }
    state.SetItemsProcessed(state.iterations() * kSpritesPerFrame);
}
BENCHMARK(SpriteBatchFrame)->Arg(0)->Arg(25)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace sod
