#include <cstdlib>

#include <gmock/gmock.h>

int main(int argc, char** argv) {
    // Tests need no display, GPU or sound card, and must not open a window where there is one.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 1);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
