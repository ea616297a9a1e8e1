// Random draws as behaviours need them.
#pragma once

#include "game/state/Chance.h"
#include "game/state/GameRandom.h"

namespace sod::inline behaviour {

/// Both ends are included.
inline int RandomBetween(int lowest, int highest) {
    return Main::rand().Next(lowest, highest + 1);
}

/// Two whole numbers from `-reach` to `reach`, the horizontal one drawn first.
inline Vector2 RandomOffset(int reach) {
    return Vector2{RandomBetween(-reach, reach), RandomBetween(-reach, reach)};
}

} // namespace sod::inline behaviour
