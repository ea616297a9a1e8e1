/*
 * Starts a runner around a ProbeGame for a test and drives it frame by frame on a clock that Step
 * moves on. The game counts its updates and draws and passes them to the test's callbacks. Much of
 * what the runner and the input use is static and outlives the object, so the destructor puts it
 * back.
 */
#include "support/RunningGame.h"

#include "base/core/Clock.h"
#include "content/assets/AssetRepository.h"
#include "engine/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/input/Keyboard.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/DeviceVPPICalculator.h"
#include "support/Workers.h"

namespace sod {

void ProbeGame::Update(const GameTime&) {
    updates++;
    if (onUpdate) {
        onUpdate();
    }
}

void ProbeGame::Draw(const GameTime&) {
    draws++;
    if (onDraw) {
        onDraw();
    }
}

RunningGame::RunningGame() {
    Clock::UseFixedStep();
    _runner.emplace([] { return std::make_unique<ProbeGame>(); });
    _runner->OnStart();
    // Updates made while starting do not count for the test.
    Probe().updates = 0;
}

RunningGame::~RunningGame() {
    // Saves have to end first, as the runner goes below and userData right after this body.
    AwaitSaves();
    XNAEmberRunner::SetupRenderingUI(false);
    XNAEmberRunner::SetMobileTouchLocked(false);
    XNAEmberRunner::SetMobileKeyboardLocked(false);
    XNAEmberRunner::SetMobileControllerLocked(false);
    XNAEmberRunner::DelayInputSwitch = -1;
    _runner.reset();
    // If a test has made one, it has nothing to load from any more.
    Main::Assets = nullptr;
    // Starts at 1, which leaves the cameras of user 0 as they are.
    for (int user = 1; user < UserManagement::MaxLocalUsers; user++) {
        SceneCameras::World(user).active = false;
        SceneCameras::Interface(user).active = false;
    }
    DeviceVPPICalculator::SafeArea = {};
    engine::InputFeed::Reset();
    engine::ScreenKeyboard::leavesRealKeys = false;
    Keyboard::keyboardActive = false;
    Clock::UseRealTime();
}

void RunningGame::Step(int frames, TimeSpan interval) {
    for (int i = 0; i < frames; i++) {
        Clock::Advance(interval);
        engine::Application::RunFrame(*_runner, ToFloat(interval.TotalSeconds()));
    }
}

} // namespace sod
