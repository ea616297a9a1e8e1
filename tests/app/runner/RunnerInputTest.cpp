/*
 * Feeds made-up mouse, key, wheel, pad and touch events to a running game, then checks which input
 * mode is in charge and what the game reads from the devices. An event is queued through Feed
 * first and takes effect when a frame is stepped, so the order of the two matters. The wheel test
 * advances the frame by hand instead. The fixture owns the game, and its helpers set up touch mode
 * and fixed camera sizes for the tests that need them.
 */
#include "content/assets/AssetInitializer.h"
#include "engine/input/Gamepads.h"
#include "engine/input/Input.h"
#include "framework/input/Keyboard.h"
#include "framework/input/Mouse.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/overlays/TextInput.h"
#include "support/RunningGame.h"

namespace sod {
namespace {

namespace Feed = engine::InputFeed;
using Runner = XNAEmberRunner;

class RunnerInput : public testing::Test {
protected:
    /// As the HUD's button does.
    void ReturnToTouch() {
        Runner::SetMobileKeyboardLocked(false);
        GUIInstance::Active->GUIKeyboardMappings->SetKeyboardEnabled(false);
        // A delay of 10 keeps the mouse out for eleven frames; it counts again from the twelfth.
        Runner::DelayInputSwitch = 10;
    }

    void SetCameraSizes() {
        // The interface is 620 wide in a virtual screen of 640 by 360 that starts at -20. The
        // world camera is 1280 wide, twice the virtual screen, and this factor of 2 runs through
        // the mappings tested below.
        XNAUICameraSettings& ui = *game.Runner().UICameraSettings;
        ui._cameraWidth = 620;
        ui._cameraHeight = ui.realVirtualScreenHeight = 360;
        ui.realVirtualScreenWidth = 640;
        ui.realVirtualScreenOffsetX = -20;
        ui.realVirtualScreenOffsetY = 0;
        game.Runner().WorldCameraSettings->_cameraWidth = 1280;
        game.Runner().WorldCameraSettings->_cameraHeight = 721;
    }

    RunningGame game;
};

TEST_F(RunnerInput, TheMouseIsInChargeFromTheFirstFrame) {
    game.Step();
    EXPECT_EQ(Runner::PrimaryInputMode(), ForcedInputMode::KeyboardMouse);
    EXPECT_FALSE(engine::Input::IsSystemPointerVisible());
}

TEST_F(RunnerInput, ReturningToTouchIgnoresTheMouseForElevenFrames) {
    ReturnToTouch();
    for (int frame = 1; frame <= 12; frame++) {
        // The position differs in every frame, so the mouse really moves each time and nothing but
        // the delay holds it back.
        Feed::MouseMove({frame, frame});
        game.Step();
        EXPECT_EQ(Runner::PrimaryInputMode(), frame <= 11 ? ForcedInputMode::Touch : ForcedInputMode::KeyboardMouse);
    }
}

TEST_F(RunnerInput, TheTouchLockBeatsTheMouseAndShowsItsPointer) {
    game.Step();
    Runner::SetMobileTouchLocked(true);
    // The lock is set before this press, which would otherwise speak for the mouse.
    Feed::Key(KeyCode::Mouse0, true);
    game.Step();
    EXPECT_EQ(Runner::PrimaryInputMode(), ForcedInputMode::Touch);
    EXPECT_TRUE(engine::Input::IsSystemPointerVisible());
}

TEST_F(RunnerInput, OnAPhoneOnlyKeysOtherThanTheBackButtonRevealAKeyboard) {
    const ScopedValue phone(engine::Input::mousePresent, false);
    // Escape plays the back button. It goes first, while no other key has revealed a keyboard yet.
    for (const auto& [key, reveals] : {std::pair(KeyCode::Escape, false), std::pair(KeyCode::A, true)}) {
        game.Step();
        Feed::Key(key, true);
        game.Step();
        EXPECT_EQ(Keyboard::keyboardActive, reveals);
    }
}

TEST_F(RunnerInput, AKeyTakesOverFromAPadInTheFrameOfItsPress) {
    const auto pad = engine::Gamepads::Attach({});
    // Runs even when the ASSERT below returns early, so the pad is not left attached for later
    // tests.
    const ScopeGuard detach([&] { engine::Gamepads::Detach(pad); });
    pad->Button(engine::PadButton::South) = true;
    game.Step(4);
    pad->Button(engine::PadButton::South) = false;
    game.Step(4);
    // An ASSERT, because the rest proves nothing unless the pad was in charge before the key.
    ASSERT_EQ(Runner::PrimaryInputMode(), ForcedInputMode::Controller);

    Feed::Key(KeyCode::D, true);
    game.Step();
    EXPECT_EQ(Runner::PrimaryInputMode(), ForcedInputMode::KeyboardMouse);
}

TEST_F(RunnerInput, TheWheelCountsAtMostOneNotchAFrameAndKeepsFractions) {
    game.Step();
    // A notch is 120 units. Three notches are held to 120 and the excess is dropped, as the next
    // case adds just 0.25 * 120 = 30. Then 0.005 * 120 = 0.6 gives 0 but is kept, and the next 0.6
    // makes 1.2, which gives 1.
    for (const auto& [notches, units] : {std::pair(3.0f, 120), {0.25f, 30}, {0.005f, 0}, {0.005f, 1}}) {
        const int before = Mouse::GetState().ScrollWheelValue;
        Feed::Scroll({0, notches});
        engine::Input::BeginFrame();
        Runner::_frame++;
        // Asking again within a frame must not add the scroll a second time.
        for (int asked = 0; asked < 3; asked++) {
            EXPECT_EQ(Mouse::GetState().ScrollWheelValue - before, units);
        }
        engine::Input::BeginFrame();
        Runner::_frame++;
    }
}

TEST_F(RunnerInput, PositionsMapBetweenScreenInterfaceAndWorld) {
    SetCameraSizes();
    Main::screenPosition() = {1000, 2000};
    // The real screen counts y upwards and is twice the virtual one. So x is 101 / 2 - 20 = 30.5,
    // cut to 30, and y is (720 - 700) / 2 = 10. The way back gives (30 + 20) * 2 = 100, without
    // the half that was cut.
    EXPECT_EQ(Runner::AdjustRealScreenForUI({101, 700}), Vector2(30, 10));
    EXPECT_EQ(Runner::AdjustUIForRealScreen({30, 10}), Vector2(100, 700));
    // The same factor, plus the world position of the screen's corner: (30 + 20) * 2 + 1000 = 1100
    // and 10 * 2 + 2000 = 2020. Starting from 2021 also leads to 10, since the half is cut.
    EXPECT_EQ(Runner::AdjustScreenPositionForWorld({30, 10}), Vector2(1100, 2020));
    EXPECT_EQ(Runner::AdjustWorldPositionForUI({1100, 2021}), Vector2(30, 10));
}

TEST_F(RunnerInput, TheInterfaceHasAMouseAndAScreenOfItsOwn) {
    SetCameraSizes();
    Main::mouseX() = Main::worldMouseX() = 400;
    Main::mouseLeft() = true;

    Runner::SetupRenderingUI(true);
    EXPECT_EQ(Main::screenWidth(), 620);
    // The world's mouse is now given in interface units: 400 / 2 - 20 = 180.
    EXPECT_EQ(Main::worldMouseX(), 180);
    EXPECT_TRUE(Main::worldMouseLeft());
    EXPECT_FALSE(Main::mouseLeft());
    // Written while the interface's state is in place, so the world must get its own 400 back, and
    // the 7 must return with the interface.
    Main::mouseX() = 7;

    Runner::SetupRenderingUI(false);
    // The camera was set to 721, but an even 720 is expected here.
    EXPECT_EQ(Main::screenHeight(), 720);
    EXPECT_EQ(Main::mouseX(), 400);
    EXPECT_TRUE(Main::mouseLeft());

    Runner::SetupRenderingUI(true);
    EXPECT_EQ(Main::mouseX(), 7) << "the device is sampled once a frame";
}

TEST_F(RunnerInput, AClickElsewhereKeepsTheLettersTypedInTheSameSlowFrame) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    std::string name = "Al";
    bool accepted = false;
    game.Probe().onDraw = [&] {
        GUIInputRegionManager::Instance->RegisterInputRegion(-5000, 5000, -5000, 5000);
        // Once accepted, the text is no longer asked for, so later frames cannot alter the name.
        if (!accepted) {
            name = Main::GetInputText(name, {0, 0, 100, 100}, 5, false, true);
            accepted = Main::inputTextEnter;
        }
    };
    Feed::MouseMove({600, 10});
    game.Step(3);
    // Letters and click reach the game in one frame. The limit of 5 leaves room for three letters
    // after the two already there, so "dan" is kept and "ae" is dropped.
    Feed::Text("danae");
    Feed::Key(KeyCode::Mouse0, true);
    game.Step();
    EXPECT_TRUE(accepted);
    EXPECT_EQ(name, "Aldan");
}

TEST_F(RunnerInput, FingersOnTheOtherHalfOfASplitScreenAreForNobodyHere) {
    ReturnToTouch();
    game.Step();
    // The viewport covers the half from 0.5 up. With y counted upwards on a screen 720 high it
    // begins at 360, so a finger at 100 is outside and one at 600 is inside.
    game.Runner().UICameraSettings->UpdateViewport({0, 0.5f, 1, 0.5f});
    for (const auto& [y, isOurs] : {std::pair(100.0f, false), std::pair(600.0f, true)}) {
        Feed::Finger({.fingerId = 1, .position = {640, y}, .phase = TouchPhase::Began});
        game.Step();
        EXPECT_EQ(CursorManager::Instance->_cursors.Count(), isOurs ? 1 : 0);
        // Lifted again, so that the next round starts without a finger.
        Feed::Finger({.fingerId = 1, .position = {640, y}, .phase = TouchPhase::Ended});
        game.Step();
    }
}

TEST_F(RunnerInput, EnterPressedWithAltIsNoEnterUntilItIsLetGo) {
    const auto press = [this](KeyCode key, bool down) {
        // Each change gets a frame of its own, which makes the order of the keys plain to the
        // game.
        Feed::Key(key, down);
        game.Step();
    };
    press(KeyCode::LeftAlt, true);
    press(KeyCode::Return, true);
    EXPECT_TRUE(KeyboardInput::IsAltEnterHeld());
    press(KeyCode::LeftAlt, false);
    // Return is still down here, but its press belonged to the Alt combination, so letting go of
    // Alt must not turn it into Enter.
    EXPECT_FALSE(KeyboardInput::GetKey(KeyCode::Return));
    press(KeyCode::Return, false);
    // A full release came before this press, so it counts as a new one.
    press(KeyCode::Return, true);
    EXPECT_TRUE(KeyboardInput::GetKeyDown(KeyCode::Return));
}

} // namespace
} // namespace sod
