/*
 * Load hook for player drawing data, which takes no arguments and returns no status.
 */
#include "render/player/PlayerDataInitializer.h"

namespace sod {

void PlayerDataInitializer::Load() {
    Pending();
}

} // namespace sod
