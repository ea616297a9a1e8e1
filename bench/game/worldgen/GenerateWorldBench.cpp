/*
 * Times the making of a world at three sizes, and the update tick of a large world in hard mode.
 * Both benchmarks first make a user state current and call Prepare, which fills the tables and
 * takes the world's size from the benchmark's arguments. Generate then builds the world in global
 * state: one benchmark times it, the other runs it once as set-up.
 */
#include "MemoryCounters.h"
#include "app/startup/Startup.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/items/ContentSamples.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/WorldUpdate.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"

#include <benchmark/benchmark.h>

namespace sod {

namespace {

void Prepare(const benchmark::State& state) {
    ContentSamples::Initialize();
    Main::Initialize_Entities();
    Main::Initialize_Registries();
    Main::Initialize_TypeTables();
    Minecart::Initialize();
    // The size has to be set before Generate, whose calls take only a seed and read no size from
    // their arguments.
    Main::maxTilesX = ToInt(state.range(0));
    Main::maxTilesY = ToInt(state.range(1));
}

/// Encodes the tiles as well, since a new world is saved at once and that is when most memory is held.
void Generate() {
    WorldGen::generatingWorld = true;
    // The flag stays up until the tiles are encoded, and comes down even if one of the calls
    // throws.
    const ScopeGuard done([] { WorldGen::generatingWorld = false; });
    WorldGen::clearWorld();
    WorldGen::GenerateWorld(2024);
    BinaryWriter file;
    WorldFile::SaveWorldTiles(file);
}

void GenerateWorld(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    Prepare(state);
    for ([[maybe_unused]] auto iteration : state) {
        Generate();
    }
    // Read after the loop, so that the encoding counts towards the peak.
    state.counters["peak_MB"] = PeakBytes() / (1024 * 1024);
}

/// One tick of a new world in hard mode, when most is growing.
void UpdateWorld(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    Prepare(state);
    Generate();
    const ScopedValue<bool> hardMode(Main::hardMode, true);
    for ([[maybe_unused]] auto iteration : state) {
        XNAEmberRunner::_frame++;
        WorldGen::UpdateWorld();
    }
}

// The fixed count ages the world by the same 5000 ticks in every run.
BENCHMARK(UpdateWorld)
    ->Args({WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(5000);

BENCHMARK(GenerateWorld)
    ->Args({WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY})
    ->Args({WorldGen::WorldSizeMediumX, WorldGen::WorldSizeMediumY})
    ->Args({WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY})
    ->Unit(benchmark::kSecond)
    ->Iterations(1);

} // namespace

} // namespace sod
