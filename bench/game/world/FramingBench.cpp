// Framing a whole small world has a budget of one second.

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/PropertyTables.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Tile.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// Sky over patches of soil, rock, ore and cave, with walls behind a third of them.
void BuildTerrain() {
    // Repeats act as weights: of the 17 patch values, four give stone, and 12 to 16 have no entry
    // and become caves.
    static constexpr Array kMaterials{TileID::Stone, TileID::Stone,     TileID::Stone, TileID::Stone,
                                      TileID::Dirt,  TileID::Dirt,      TileID::Mud,   TileID::Mud,
                                      TileID::Ash,   TileID::SnowBlock, TileID::Sand,  TileID::Copper};
    TileData::Allocate(Main::maxTilesX, Main::maxTilesY);
    for (int y = 0; y < Main::maxTilesY; ++y) {
        for (int x = 0; x < Main::maxTilesX; ++x) {
            // Tile is a handle, so the writes reach the store even though the handle is const.
            const Tile tile = Main::tile(x, y);
            tile.ClearEverything();
            if (y < Main::worldSurface) {
                continue;
            }
            // Whole-number division keeps the value constant over slanted patches. At (100, 300)
            // it is (13 * 31 + 25 * 7) % 17 = 578 % 17 = 0, which gives stone with a dirt wall.
            const int patch = ((x + y / 2) / 19 * 31 + (y + x / 3) / 13 * 7) % 17;
            if (patch < kMaterials.Length()) {
                tile.ResetToType(kMaterials[patch]);
            }
            tile.wall(patch % 3 == 0 ? WallID::DirtUnsafe : WallID::None);
        }
    }
}

void FrameWholeWorld(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    Main::Initialize_TileAndNPCData1();
    Main::Initialize_TileAndNPCData2();
    // The sizes and the surface row must be set before BuildTerrain, which allocates and fills by
    // them.
    Main::maxTilesX = WorldGen::WorldSizeSmallX;
    Main::maxTilesY = WorldGen::WorldSizeSmallY;
    Main::worldSurface = 280;
    Main::rockLayer = 420;
    for (auto _ : state) {
        // Framing alters the tiles, so fresh terrain is built for each pass, with the clock
        // stopped to keep that work out of the figure.
        state.PauseTiming();
        BuildTerrain();
        state.ResumeTiming();
        WorldGen::EveryTileFrame();
    }
}

BENCHMARK(FrameWholeWorld)->Unit(benchmark::kMillisecond)->Iterations(3);

} // namespace
} // namespace sod
