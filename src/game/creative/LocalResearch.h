// The research of the current user's character.
#pragma once

#include "game/player/PlayerPool.h"

namespace sod::Main {

inline CreativeUnlocksTracker& LocalPlayerCreativeTracker() {
    return LocalPlayer().creativeTracker;
}

} // namespace sod::Main
