#include "engine/Screen.h"
#include "framework/threading/ThreadManager.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/UnderWay.h"
#include "game/saves/Agreement.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Netplay.h"
#include "game/state/View.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "render/scene/SceneState.h"
#include "support/EnglishTexts.h"

#include <cstdlib>

#include <gmock/gmock.h>

namespace {

/// Per-user values work in any test, since each starts with a new user. What else a test leaves behind for those that
/// follow in the same process is put right here too.
class DefaultUser : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        EndWorkers();
        _state.emplace();
        sod::LocalUserGameState::Instance = &*_state;
        // A game that ends calls off what is still under way.
        sod::Netplay::Disconnect = false;
        sod::WorldGenerator::TerminateWorldGen = false;
        sod::Agreement::Reset();
        sod::UnderWay::Mine() = {};
        // Sounds are heard once a test or its game has loaded them.
        sod::SoundEngine::IsAudioSupported = false;
        sod::PlayerInput::CurrentInputMode = sod::InputMode::Keyboard;
        sod::PlayerInput::GamepadThumbstickLeft = sod::PlayerInput::GamepadThumbstickRight = {};
        sod::Main::SetCameraLerp(0, 0);
        sod::Main::ticksInFrame = 1;
        sod::engine::Screen::insetLeft = sod::engine::Screen::insetRight = 0;
        sod::Player::airLightDecay = sod::Player::solidLightDecay = 1;
    }

    /// What they use ends with the program.
    void OnTestProgramEnd(const testing::UnitTest&) override { EndWorkers(); }

    /// Those who draw wait for more work until they are told to stop.
    static void EndWorkers() {
        sod::ThreadManager::TerminateAll();
        sod::ThreadManager::WaitForAll(10);
    }

    std::optional<sod::LocalUserGameState> _state{std::in_place};
    const sod::UserStateScope _scope{*_state};
};

} // namespace

int main(int argc, char** argv) {
    // Tests need no display, GPU or sound card, and must not open a window where there is one.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 1);
    auto defaultUser = std::make_unique<DefaultUser>();
    testing::InitGoogleMock(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(defaultUser.release());
    testing::UnitTest::GetInstance()->listeners().Append(std::make_unique<sod::MissingTextListener>().release());
    return RUN_ALL_TESTS();
}
