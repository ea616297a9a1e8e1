// Short forms of the draws that generation makes from its own stream. Their order decides the world a seed gives.
#pragma once

#include "game/state/GenRandom.h"

namespace sod::GenDice {

/// 0 to bound - 1.
inline int Next(int bound) {
    return WorldGen::genRand().Next(bound);
}

/// low to bound - 1. Fractional limits are truncated.
inline int Next(Number auto low, Number auto bound) {
    return WorldGen::genRand().Next(ToInt(low), ToInt(bound));
}

/// low to high, both included.
inline int Between(Number auto low, Number auto high) {
    return WorldGen::genRand().Next(ToInt(low), ToInt(high) + 1);
}

inline bool OneIn(int odds) {
    return Next(odds) == 0;
}

inline double NextDouble() {
    return WorldGen::genRand().NextDouble();
}

/// Up to ten units either way, in whole units.
inline double Jitter(double unit) {
    return Next(-10, 11) * unit;
}

/// Where a search gives up that succeeds within a few tries in any ordinary world.
inline constexpr int kManyTries = 200000;

/// Repeats an attempt until it succeeds, at most `tries` times.
bool Retry(int tries, auto attempt) {
    for (int i = 0; i < tries; i++) {
        if (attempt()) {
            return true;
        }
    }
    return false;
}

} // namespace sod::GenDice
