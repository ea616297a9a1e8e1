#include "engine/sdl/PadReader.h"

#include "engine/input/Gamepads.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace sod::engine {
namespace {

TEST(PadReaderTest, ATapBetweenTwoFramesIsSeenForOne) {
    PadReader reader;
    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    reader.OnAdded(device);
    ASSERT_EQ(Gamepads::All().size(), 1u);
    const Gamepad& pad = *Gamepads::All().front();
    SDL_Joystick* const joystick = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(device));

    const auto turn = [&](bool down) {
        SDL_JoystickSetVirtualButton(joystick, SDL_CONTROLLER_BUTTON_A, down);
        SDL_JoystickUpdate();
    };
    const auto isSeen = [&] {
        for (SDL_Event event; SDL_PollEvent(&event) != 0;) {
            if (event.type == SDL_JOYBUTTONDOWN || event.type == SDL_JOYBUTTONUP ||
                event.type == SDL_CONTROLLERBUTTONDOWN || event.type == SDL_CONTROLLERBUTTONUP) {
                reader.OnButton(event);
            }
        }
        reader.Poll();
        EXPECT_EQ(pad.Button(PadButton::South), pad.rawButtons[SDL_CONTROLLER_BUTTON_A]);
        return pad.Button(PadButton::South);
    };

    turn(true);
    turn(false);
    EXPECT_TRUE(isSeen());
    EXPECT_FALSE(isSeen());
    turn(true);
    EXPECT_TRUE(isSeen());
    EXPECT_TRUE(isSeen());
    turn(false);
    turn(true);
    EXPECT_FALSE(isSeen()) << "letting go counts as well";
    EXPECT_TRUE(isSeen());
}

} // namespace
} // namespace sod::engine
