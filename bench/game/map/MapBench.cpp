// The map of a fully explored large world: 0.5 ms a frame for its upkeep, 1 s to save it and 2 s to open it.
#include "game/map/MapFile.h"
#include "game/map/MapHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "interface/map/MapTextures.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// Patches of blocks and walls, as varied as a real world's, all of them seen.
class ExploredWorld {
public:
    ExploredWorld() {
        Main::maxTilesX = WorldGen::WorldSizeLargeX;
        Main::maxTilesY = WorldGen::WorldSizeLargeY;
        MapHelper::Initialize();
        WorldMap& map = Main::Map();
        map.Allocate(Main::maxTilesX, Main::maxTilesY);
        ChunkHold chunk;
        for (int y = WorldMap::BlackEdgeWidth; y < Main::maxTilesY - WorldMap::BlackEdgeWidth; ++y) {
            for (int x = WorldMap::BlackEdgeWidth; x < Main::maxTilesX - WorldMap::BlackEdgeWidth; ++x) {
                const int patch = ((x + y / 2) / 7 * 31 + (y + x / 3) / 5 * 7) % 97;
                const int light = 120 + (x / 3 + y / 2) % 9 * 15;
                map.GetChunkTile(x, y, chunk, true) =
                    MapTile::Create(static_cast<std::uint16_t>(1 + patch * 9), ToByte(light), 0);
                chunk->dirty = true;
            }
        }
    }

private:
    const std::unique_ptr<LocalUserGameState> _user = std::make_unique<LocalUserGameState>();
    const UserStateScope _scope{*_user};
};

void SaveExploredMap(benchmark::State& state) {
    const ExploredWorld world;
    std::size_t size = 0;
    for (auto _ : state) {
        size = MapHelper::InternalSaveMapCompressed().size();
    }
    state.counters["MB"] = static_cast<double>(size) / 1e6;
}
BENCHMARK(SaveExploredMap)->Unit(benchmark::kMillisecond)->Iterations(3);

/// Reads the file and draws every section, as entering a world does.
void OpenExploredMap(benchmark::State& state) {
    const ExploredWorld world;
    const std::vector<std::uint8_t> file = MapHelper::InternalSaveMapCompressed();
    MapTextures textures;
    for (auto _ : state) {
        MapHelper::LoadMapFile(file);
        textures.DrawToMap();
        for (int x = 0; x < Main::maxTilesX / 200; ++x) {
            for (int y = 0; y < Main::maxTilesY / 150; ++y) {
                const auto section = textures.DrawToMap_Section_Sliced(x, y);
                while (section()) {
                }
            }
        }
    }
}
BENCHMARK(OpenExploredMap)->Unit(benchmark::kMillisecond)->Iterations(3);

/// A frame in which everything in a wide view has changed.
void UpdateMapInView(benchmark::State& state) {
    const ExploredWorld world;
    MapTextures textures;
    textures.DrawToMap();
    Main::mapMinX() = 4000;
    Main::mapMaxX() = 4176;
    Main::mapMinY() = 1000;
    Main::mapMaxY() = 1124;
    for (auto _ : state) {
        state.PauseTiming();
        ChunkHold chunk;
        for (int y = 1000; y < 1124; ++y) {
            for (int x = 4000; x < 4176; ++x) {
                Main::Map().GetChunkTile(x, y, chunk).SetIsChanged(true);
            }
        }
        state.ResumeTiming();
        textures.DrawToMap();
    }
}
BENCHMARK(UpdateMapInView)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace sod
