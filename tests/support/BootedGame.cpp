#include "support/BootedGame.h"

#include "app/startup/Startup.h"
#include "base/core/Clock.h"
#include "content/assets/AssetRepository.h"
#include "engine/Application.h"
#include "framework/runner/Game.h"
#include "game/entities/Mount.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/world/tracks/MinecartTracks.h"
#include "support/EnglishTexts.h"
#include "support/Workers.h"

namespace sod {

void InitializeGameData() {
    static bool done = false;
    if (std::exchange(done, true)) {
        return;
    }
    // Start-up rolls dice, and only the first test of a process would see that in its streams.
    const ScopedValue gameStream(Main::rand(), UnifiedRandom(1));
    const ScopedValue worldStream(WorldGen::genRand(), UnifiedRandom(1));
    LoadEnglish();
    ContentSamples::Initialize();
    Main::Initialize_Registries();
    Main::Initialize_Databases();
    Mount::Initialize();
    Minecart::Initialize();
    Main::Initialize_TypeTables();
    Main::Initialize_Recipes();
}

BootedGame::BootedGame() {
    constexpr int kMostSplashFrames = 1000;
    Clock::UseFixedStep();
    _runner.emplace();
    _runner->OnStart();
    for (int frame = 0; Main::showSplash; frame++) {
        if (frame == kMostSplashFrames) {
            throw InvalidOperationException("The splash screen does not end");
        }
        Step();
    }
}

BootedGame::~BootedGame() {
    AwaitSaves();
    _runner.reset();
    // Start-up has put the same empty player into all slots but its own.
    Main::player.Reset();
    Main::player.ReleaseParked();
    // The next test finds every slot without its content, as it would in a process of its own.
    Main::Assets->SetSources({}, AssetRequestMode::DoNotLoad);
    Main::Assets = nullptr;
    Clock::UseRealTime();
}

void BootedGame::Step(int frames) {
    for (int frame = 0; frame < frames; frame++) {
        Clock::Advance(Game::FrameTickTime);
        engine::Application::RunFrame(*_runner, 1.0f / 60);
    }
}

} // namespace sod
