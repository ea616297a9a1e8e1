#include "base/core/Clock.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/state/FrameState.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "support/RunningGame.h"

namespace sod {
namespace {

TimeSpan Milliseconds(double count) {
    return TimeSpan::FromMilliseconds(count);
}

TEST(GamePacing, EveryDisplayGetsSixtyUpdatesASecondAndNoFrameWithoutOne) {
    for (const int frameRate : {20, 30, 60, 65, 120}) {
        RunningGame game;
        const TimeSpan end = Clock::Now() + TimeSpan::FromSeconds(5);
        while (Clock::Now() < end) {
            game.Step(1, TimeSpan::FromSeconds(1.0 / frameRate));
        }
        EXPECT_NEAR(game.Probe().updates, 300, 3) << frameRate;
        EXPECT_NEAR(game.Probe().draws, Min(frameRate, 60) * 5, 3) << frameRate;
    }
}

TEST(GamePacing, JitterAtSixtyFramesNeverSkipsOrDoublesAnUpdate) {
    RunningGame game;
    game.Step(70);
    for (int i = 0; i < 200; i++) {
        game.Probe().updates = 0;
        game.Step(1, Milliseconds(i % 2 == 0 ? 10 : 23.3));
        ASSERT_EQ(game.Probe().updates, 1);
    }
}

TEST(GamePacing, ALateFrameCatchesUpFourTicksAndAStallNone) {
    RunningGame game;
    game.Step(1, Milliseconds(100));
    EXPECT_EQ(game.Probe().updates, 4);
    EXPECT_EQ(Game::RunGameTime.TotalGameTime.Ticks, 6 * Game::FrameTickTime.Ticks);
    game.Step(1, Milliseconds(300));
    EXPECT_EQ(game.Probe().updates, 5);
}

TEST(GameDraw, AFailureDoesNotSpoilTheNextFrame) {
    RunningGame game;
    SpriteBatch batch(&game.Probe().GraphicsDevice());
    const Log::Capture log;
    game.Probe().onDraw = [&] {
        Main::_isDrawingOrUpdating = true;
        XNAEmberRunner::SetupRenderingUI(true);
        batch.Begin();
        throw Exception("bad frame");
    };
    game.Step(2);

    EXPECT_THAT(log.Errors(), testing::ElementsAre("bad frame", "bad frame"));
    EXPECT_FALSE(Main::_isDrawingOrUpdating);
    EXPECT_FALSE(batch.IsBegun());
    EXPECT_FALSE(XNAEmberRunner::RenderingUI());
}

TEST(GameQuit, ASaveInProgressRunsToItsEnd) {
    RunningGame game;
    const ScopedValue restore(Main::_isAsyncLoadComplete, true);
    const ScopeGuard allowGeneration([] { WorldGenerator::TerminateWorldGen = false; });
    bool saved = false;
    ThreadManager::RunForUser([&] { MainThreadExecution::ExecuteOnMainThread([&] { saved = true; }); },
                              LocalUser::Active);

    EXPECT_FALSE(game.Runner().PrepareToQuit());
    game.Runner().OnQuit();
    EXPECT_TRUE(saved);
    EXPECT_TRUE(game.Runner().PrepareToQuit());
}

TEST(GamePause, IsIgnoredUntilTheGameHasLoaded) {
    RunningGame game;
    const ScopedValue restore(Main::_isAsyncLoadComplete, false);
    game.Runner().OnPause(true);
    EXPECT_TRUE(game.Probe().IsActive);
    Main::_isAsyncLoadComplete = true;
    game.Runner().OnPause(true);
    EXPECT_FALSE(game.Probe().IsActive);
}

} // namespace
} // namespace sod
