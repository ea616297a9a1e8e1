/*
 * Times world generation at two sizes, and the update tick of a large world in hard mode. Both
 * benchmarks make a user state current, call Prepare for the tables and the size, and build the
 * world through Generate. The world lives in global state, so each Generate clears what the one
 * before it left.
 */
#include "features/mounts/MinecartTracks.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/startup/Startup.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "items/ContentSamples.h"
#include "world/growth/WorldUpdate.h"
#include "worldgen/WorldGenFlags.h"
#include "worldgen/pipeline/ClearWorld.h"
#include "worldgen/pipeline/GenerateWorld.h"

#include <benchmark/benchmark.h>

namespace sod {

namespace {

void Prepare(const benchmark::State& state) {
    ContentSamples::Initialize();
    Main::Initialize_Entities();
    Main::Initialize_Registries();
    Main::Initialize_TypeTables();
    Minecart::Initialize();
    // The size comes from the arguments given at registration, and must be set before the world is
    // cleared and generated.
    Main::maxTilesX = ToInt(state.range(0));
    Main::maxTilesY = ToInt(state.range(1));
}

void Generate() {
    WorldGen::generatingWorld = true;
    // The flag is raised before the clearing, so that both steps run under it.
    WorldGen::clearWorld();
    WorldGen::GenerateWorld(2024);
    WorldGen::generatingWorld = false;
}

void GenerateWorld(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    Prepare(state);
    for ([[maybe_unused]] auto iteration : state) {
        Generate();
    }
}

/// One tick of a new world in hard mode, when most is growing.
void UpdateWorld(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    Prepare(state);
    Generate();
    // Set only after the world is made, and restored when the benchmark returns.
    const ScopedValue<bool> hardMode(Main::hardMode, true);
    for ([[maybe_unused]] auto iteration : state) {
        // No runner loop turns here, so the frame number is moved on by hand before each tick.
        XNAEmberRunner::_frame++;
        WorldGen::UpdateWorld();
    }
}

BENCHMARK(UpdateWorld)
    ->Args({WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(5000);

BENCHMARK(GenerateWorld)
    ->Args({WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY})
    ->Args({WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY})
    ->Unit(benchmark::kSecond)
    ->Iterations(1);

} // namespace

} // namespace sod
