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

/// Changes each part of a vector by a share of its own, drawn from `-reach` to `reach` times `factor`.
inline Vector2 Scatter(Vector2 vector, int reach, float factor) {
    return vector + vector * RandomOffset(reach) * factor;
}

} // namespace sod::inline behaviour
