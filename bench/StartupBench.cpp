// All loading and initialisation must take under 2 s, so that the splash screen never waits for them.
#include <benchmark/benchmark.h>
#include <filesystem>

#include "app/startup/Program.h"
#include "base/core/Clock.h"
#include "engine/Application.h"
#include "engine/Folders.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/FrameState.h"

namespace sod {
namespace {

/// Start-up happens once in a process, hence the single iteration.
void StartUp(benchmark::State& state) {
    engine::Folders::OverrideUserData(std::filesystem::temp_directory_path() / "sodhaven-bench");
    Clock::UseFixedStep();
    for ([[maybe_unused]] auto iteration : state) {
        XNAEmberRunner runner;
        runner.OnStart();
        while (Main::showSplash && !Program::StartAbandoned) {
            Clock::Advance(Game::FrameTickTime);
            engine::Application::RunFrame(runner, 1.0f / 60);
        }
    }
    Clock::UseRealTime();
}
BENCHMARK(StartUp)->Iterations(1)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace sod
