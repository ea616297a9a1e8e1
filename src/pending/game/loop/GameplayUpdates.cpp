/*
 * The requested on or off value is not read.
 */
#include "game/loop/GameplayUpdates.h"

namespace sod {

void Main::ToggleGameplayUpdates(bool) {
    Pending();
}

} // namespace sod
