// Budgets: the tiles of a large world save in 1 s and load in 1.5 s; lighting a 1920 by 1080 view takes 1.5 ms a frame.

#include "base/random/FastRandom.h"
#include "content/ids/AllTiles.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/PropertyTables.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// Sky over ground whose columns change between dirt, stone and cave every ten cells or so.
void BuildWorld(int width, int height) {
    Main::Initialize_TileAndNPCData1();
    Main::Initialize_TileAndNPCData2();
    Main::maxTilesX = width;
    Main::maxTilesY = height;
    // The surface lies on the row where the ground begins: 2400 rows give 600, and the loop below
    // starts there.
    Main::worldSurface = height / 4;
    TileData::Allocate(width, height);
    FastRandom random(1);
    List<int> kinds(width);
    for (int y = height / 4; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // Each cell has one chance in seven to redraw its column's kind, and a third of the
            // draws repeat the old one, so a kind lasts 7 * 3 / 2, about ten cells. Kind 2 places
            // nothing and leaves a cave.
            kinds[x] = random.Next(7) == 0 ? random.Next(3) : kinds[x];
            if (kinds[x] < 2) {
                Main::tile(x, y).ResetToType(kinds[x] == 0 ? TileID::Dirt : TileID::Stone);
            }
        }
    }
}

List<bool> Importance() {
    return List<bool>(Main::tileFrameImportant.begin(), Main::tileFrameImportant.end());
}

void SaveAndValidateLargeWorld(benchmark::State& state) {
    BuildWorld(8400, 2400);
    for (auto _ : state) {
        BinaryWriter writer;
        WorldFile::SaveWorldTiles(writer);
        BinaryReader reader(writer.Bytes());
        // The flags are copied on every pass, so that copy is timed too. DoNotOptimize keeps the
        // result from being discarded as unused.
        benchmark::DoNotOptimize(WorldFile::SkipWorldTiles(reader, Importance(), 8400, 2400));
    }
}
BENCHMARK(SaveAndValidateLargeWorld)->Unit(benchmark::kMillisecond);

void LoadLargeWorld(benchmark::State& state) {
    BuildWorld(8400, 2400);
    BinaryWriter writer;
    WorldFile::SaveWorldTiles(writer);
    // The buffer holds only what SaveWorldTiles wrote, so the version is set by hand before the
    // tiles are read.
    WorldFile::_versionNumber = WorldFile::kCreativePowersVersion;
    for (auto _ : state) {
        // Each pass loads into newly allocated tiles, which puts the allocation inside the
        // measured time.
        TileData::Allocate(8400, 2400);
        BinaryReader reader(writer.Bytes());
        WorldFile::LoadWorldTiles(reader, Importance());
    }
}
BENCHMARK(LoadLargeWorld)->Unit(benchmark::kMillisecond);

void LightOneFrame(benchmark::State& state) {
    const auto user = std::make_unique<LocalUserGameState>();
    const UserStateScope asUser(*user);
    BuildWorld(400, 600);
    Main::gameMenu() = false;
    Lighting::Initialize();
    for (auto _ : state) {
        // Columns 100 to 223 and rows 115 to 186 straddle the surface, which is row 600 / 4 = 150.
        Lighting::LightTiles(100, 223, 115, 186);
    }
}
BENCHMARK(LightOneFrame)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace sod
