/*
 * Leaving a world raises the menu flag after calling Pending().
 */
#include "game/loop/LeaveWorld.h"

#include "game/state/LocalUserGameState.h"

namespace sod {

void Main::LeaveWorld() {
    Pending();
    gameMenu() = true;
}

} // namespace sod
