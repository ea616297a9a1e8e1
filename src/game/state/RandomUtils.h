#pragma once

#include "base/math/Vector2D.h"
#include "base/random/UnifiedRandom.h"

namespace sod::Utils {

// The everyday draws (`NextFloat`, `NextFromList`, `NextVector2Circular` and their kin) are members of `UnifiedRandom`.

template <class T>
T SelectRandom(UnifiedRandom& random, std::initializer_list<T> choices) {
    return random.NextFromList(choices);
}

template <class Range>
auto SelectRandom(UnifiedRandom& random, const Range& choices) {
    return random.NextFromList(choices);
}

inline Vector2 RandomVector2(UnifiedRandom& random, float min, float max) {
    return random.NextVector2Square(min, max);
}

Vector2D RandomVector2D(UnifiedRandom& random, double min, double max);

/// Turns by up to `maxRadians` either way, small turns being likelier. Takes two draws from `Main::rand()`.
[[nodiscard]] Vector2 RotatedByRandom(Vector2 vector, double maxRadians);

[[nodiscard]] inline Vector2 RotateRandom(Vector2 vector, double maxRadians) {
    return RotatedByRandom(vector, maxRadians);
}

/// Turns a uniform value into the length of a run of events that each have one chance in `odds`.
int RandomConsecutive(double random, int odds);

} // namespace sod::Utils
