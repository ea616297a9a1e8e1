#pragma once

#include "game/state/GameRandom.h"

namespace sod {

/// One draw from the calling thread's generator. With one chance or fewer it is certain.
inline bool OneIn(int chances) {
    return Main::rand().Next(Max(chances, 0)) == 0;
}

} // namespace sod
