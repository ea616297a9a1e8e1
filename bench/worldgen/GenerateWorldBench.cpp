#include <benchmark/benchmark.h>

#include "features/mounts/MinecartTracks.h"
#include "game/startup/Startup.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "items/ContentSamples.h"
#include "worldgen/WorldGenFlags.h"
#include "worldgen/pipeline/ClearWorld.h"
#include "worldgen/pipeline/GenerateWorld.h"

namespace sod {

namespace {

void GenerateWorld(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    ContentSamples::Initialize();
    Main::Initialize_Entities();
    Main::Initialize_Registries();
    Main::Initialize_TypeTables();
    Minecart::Initialize();
    Main::maxTilesX = ToInt(state.range(0));
    Main::maxTilesY = ToInt(state.range(1));
    WorldGen::generatingWorld = true;
    for ([[maybe_unused]] auto iteration : state) {
        WorldGen::clearWorld();
        WorldGen::GenerateWorld(2024);
    }
    WorldGen::generatingWorld = false;
}

BENCHMARK(GenerateWorld)
    ->Args({WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY})
    ->Args({WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY})
    ->Unit(benchmark::kSecond)
    ->Iterations(1);

} // namespace

} // namespace sod
