/*
 * Feeds a virtual SDL controller with changes and checks which of them a Gamepad shows in which
 * frame. Turn and Pull stand for what the player does between frames. Update stands for one frame:
 * the waiting SDL events go to the reader, which is then polled once. The tests count these
 * frames, so one more call of Update would use up a state that a later expectation waits for.
 */
#include "engine/sdl/PadReader.h"

#include "engine/input/Gamepads.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace sod::engine {
namespace {

class PadReaderTest : public testing::Test {
protected:
    PadReaderTest()
        : _device(SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                            SDL_CONTROLLER_BUTTON_MAX, 0)) {
        // SDL finds a joystick by its instance ID only while it is open, so the reader has to take
        // the device before the handle is looked up.
        _reader.OnAdded(_device);
        _joystick = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(_device));
        Update();
    }

    ~PadReaderTest() override { SDL_JoystickDetachVirtual(_device); }

    void SetUp() override { ASSERT_EQ(Gamepads::All().size(), 1u) << SDL_GetError(); }

    void Turn(SDL_GameControllerButton button, bool down) {
        SDL_JoystickSetVirtualButton(_joystick, button, down);
        // A virtual button is reported only on an update. Without one after each change, a press
        // and its release would leave no event at all.
        SDL_JoystickUpdate();
    }

    void Pull(SDL_GameControllerAxis axis, Sint16 value) {
        SDL_JoystickSetVirtualAxis(_joystick, axis, value);
        SDL_JoystickUpdate();
    }

    const Gamepad& Update() {
        for (SDL_Event event; SDL_PollEvent(&event) != 0;) {
            _reader.OnChange(event);
        }
        _reader.Poll();
        return *Gamepads::All().front();
    }

    bool IsSeen(PadButton button = PadButton::South) {
        const Gamepad& pad = Update();
        EXPECT_EQ(pad.Button(PadButton::South), pad.rawButtons[SDL_CONTROLLER_BUTTON_A]);
        return pad.Button(button);
    }

private:
    PadReader _reader;
    int _device;
    SDL_Joystick* _joystick;
};

TEST_F(PadReaderTest, ATapBetweenTwoFramesIsSeenForOne) {
    Turn(SDL_CONTROLLER_BUTTON_A, true);
    Turn(SDL_CONTROLLER_BUTTON_A, false);
    EXPECT_TRUE(IsSeen());
    EXPECT_FALSE(IsSeen());
    Turn(SDL_CONTROLLER_BUTTON_A, true);
    EXPECT_TRUE(IsSeen());
    EXPECT_TRUE(IsSeen());
    Turn(SDL_CONTROLLER_BUTTON_A, false);
    Turn(SDL_CONTROLLER_BUTTON_A, true);
    EXPECT_FALSE(IsSeen()) << "letting go counts as well";
    EXPECT_TRUE(IsSeen());
}

TEST_F(PadReaderTest, TapsBetweenTwoFramesAreSeenOneAfterTheOther) {
    for (const auto button : {SDL_CONTROLLER_BUTTON_A, SDL_CONTROLLER_BUTTON_A, SDL_CONTROLLER_BUTTON_B}) {
        Turn(button, true);
        Turn(button, false);
    }
    // Six changes take six frames. B goes down right after A is let go for the second time, yet
    // shows up one frame later, in the fifth.
    for (const auto& [south, east] :
         {std::pair(true, false), {false, false}, {true, false}, {false, false}, {false, true}, {}}) {
        const Gamepad& pad = Update();
        EXPECT_EQ(pad.Button(PadButton::South), south);
        EXPECT_EQ(pad.Button(PadButton::East), east);
    }
}

TEST_F(PadReaderTest, ATriggerOrStickThatIsBackBeforeTheNextFrameIsSeenForOne) {
    // A trigger uses the whole signed range, so its rest is the lowest value. At 0 it would count
    // as half pulled.
    constexpr Sint16 kReleased = SDL_JOYSTICK_AXIS_MIN;
    Pull(SDL_CONTROLLER_AXIS_TRIGGERRIGHT, kReleased);
    EXPECT_EQ(Update().Axis(PadAxis::RightTrigger), 0);
    // Of the four values, the frame has to show the furthest, 32767, and not the last.
    for (const Sint16 value : {Sint16(9000), Sint16(32767), Sint16(20000), kReleased}) {
        Pull(SDL_CONTROLLER_AXIS_TRIGGERRIGHT, value);
    }
    EXPECT_EQ(Update().Axis(PadAxis::RightTrigger), 1);
    EXPECT_EQ(Update().Axis(PadAxis::RightTrigger), 0);
    Pull(SDL_CONTROLLER_AXIS_LEFTX, -32768);
    Pull(SDL_CONTROLLER_AXIS_LEFTX, 0);
    EXPECT_EQ(Update().Axis(PadAxis::LeftX), -1);
    EXPECT_EQ(Update().Axis(PadAxis::LeftX), 0);
}

} // namespace
} // namespace sod::engine
