#include "game/state/LocalUserGameState.h"
#include "support/EnglishTexts.h"

#include <cstdlib>

#include <gmock/gmock.h>

int main(int argc, char** argv) {
    // Tests need no display, GPU or sound card, and must not open a window where there is one.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 1);
    // Per-user values work in any test; one that changes them makes a user of its own, as SmallWorld does.
    sod::LocalUserGameState defaultUser;
    const sod::UserStateScope scope(defaultUser);
    testing::InitGoogleMock(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(std::make_unique<sod::MissingTextListener>().release());
    return RUN_ALL_TESTS();
}
